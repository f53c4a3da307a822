import type { ConsultDoctor, ConsultType } from '@/server/types/consult'
import type { State } from './clinic.ts'
import { portraitOf } from './pictures/addresses.ts'

const prices = { charge: 80, chargePhone: 120, video: 260 }

/** Yuan; nothing where the doctor doesn't offer the service. */
export const servicePrice: (state: State, doctorId: string, kind: ConsultType) => number | undefined = (
  ...[, , kind]
) => prices[kind]

/** The doctor as the buy sheet shows them. */
export const cardOf: (state: State, doctorId: string) => ConsultDoctor & { headerUrl: string } = () => ({
  doctorName: '陈静怡',
  headerUrl: portraitOf({ name: '陈静怡', sex: 'female', age: 46, role: 'doctor' }),
  departmentName: '中医妇科',
  doctorTitle: '主任医师',
  organName: '青禾国医馆',
})
