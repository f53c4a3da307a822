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

/** A consultation costs less for whoever comes through a campaign. */
const campaignPrice = (state: State, price: number, campaign: string): number =>
  Math.round(price * (1 - (state.campaignDiscounts[campaign] ?? 0)))

/** Yuan; nothing where the doctor doesn't offer the service. */
export function servicePrice(
  state: State,
  doctorId: string,
  kind: ConsultType,
  campaign?: string,
): number | undefined {
  const price = priceOf(doctorOf(state, doctorId), kind)
  return price && campaign ? campaignPrice(state, price, campaign) : price
}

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
