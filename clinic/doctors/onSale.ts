import type { ConsultDoctor, ConsultType } from '@/server/types/consult'
import type { State } from '../clinic.ts'
import { briefOf } from './cards.ts'
import { doctorOf, hospitalOf, hospitalRank, priceOf } from './doctor.ts'

/** Yuan; nothing where the doctor doesn't offer the service. */
export const servicePrice = (state: State, doctorId: string, kind: ConsultType): number | undefined =>
  priceOf(doctorOf(state, doctorId), kind)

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
