import type { ConsultDoctor, ConsultType } from '@/server/types/consult'
import type { State } from '../clinic.ts'
import { briefOf } from './cards.ts'
import { doctorOf, hospitalOf, hospitalRank, priceOf } from './doctor.ts'

declare module '../clinic.ts' {
  interface State {
    /** by a campaign's number: by which part consultations cost less there */
    campaignDiscounts: Partial<Record<string, number>>
  }
}

export const campaignPrice = <Price extends number | undefined>(
  { campaignDiscounts }: State,
  price: Price,
  campaign = '',
): Price | number => price && Math.round(price * (1 - (campaignDiscounts[campaign] ?? 0)))

/** Yuan; nothing where the doctor doesn't offer the service. */
export const servicePrice = (
  state: State,
  doctorId: string,
  kind: ConsultType,
  campaign?: string,
): number | undefined => campaignPrice(state, priceOf(doctorOf(state, doctorId), kind), campaign)

/** The doctor as the buy sheet shows them. */
export function cardOf(state: State, doctorId: string): ConsultDoctor & { headerUrl: string } {
  const doctor = doctorOf(state, doctorId)
  const { doctorHeadUrl: headerUrl, ...brief } = briefOf(state, doctor)
  return {
    ...brief,
    headerUrl,
    organRank: { name: hospitalRank(hospitalOf(state, doctor)) },
    famousDoctor: Boolean(doctor.studio),
  }
}
