import type { GuidanceOrder } from '@/server/types/personal'
import type { State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { patientsOf } from '../people/patients.ts'

declare module '../clinic.ts' {
  interface State {
    /** what doctors recommend from the mall, by id */
    guidanceOrders: Record<string, GuidanceOrder>
  }
}

/** What doctors have advised the patients of an account to buy, the latest first. */
export function guidanceOf(state: State, account: Account): GuidanceOrder[] {
  const patients = patientsOf(state, account).map(({ patientId }) => patientId)
  return Object.values(state.guidanceOrders).filter(({ patientId }) => patients.includes(patientId))
}
