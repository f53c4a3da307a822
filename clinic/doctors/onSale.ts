import type { ConsultDoctor, ConsultType } from '@/server/types/consult'
import type { State } from '../clinic.ts'
import { doctorOf, hospitalOf, hospitalRank, portrait, priceOf } from './doctor.ts'

/** Yuan; nothing where the doctor doesn't offer the service. */
export const servicePrice = (state: State, doctorId: string, kind: ConsultType): number | undefined =>
  priceOf(doctorOf(state, doctorId), kind)

/** The doctor as the buy sheet shows them. */
export function cardOf(state: State, doctorId: string): ConsultDoctor & { headerUrl: string } {
  const doctor = doctorOf(state, doctorId)
  const hospital = hospitalOf(state, doctor)
  return {
    doctorName: doctor.name,
    headerUrl: portrait(doctor),
    departmentName: doctor.fields[0],
    doctorTitle: doctor.title,
    organName: hospital.name,
    photoFacade: hospital.grade === '三甲' ? 1 : 0,
    organRank: { name: hospitalRank(hospital) },
    famousDoctor: Boolean(doctor.studio),
  }
}
