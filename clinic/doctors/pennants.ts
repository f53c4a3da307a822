import type { DoctorTip } from '@/server/types/doctorProfile'
import type { State } from '../clinic.ts'
import type { Doctor } from './doctor.ts'
import { formerPennantsOf } from './patientVoices.ts'

declare module '../clinic.ts' {
  interface State {
    /** those that patients have given here, the newest first */
    pennants: (DoctorTip & { orderId: string; doctorId: string })[]
  }
}

/** All that a doctor has been given, the newest first. */
export const pennantsOf = (state: State, doctor: Doctor): DoctorTip[] => [
  ...state.pennants.filter(({ doctorId }) => doctorId === doctor.doctorId),
  ...formerPennantsOf(doctor),
]
