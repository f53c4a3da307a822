import type { State } from '../clinic.ts'
import type { Account } from './accounts.ts'

export const consulted = (state: State, account?: Account): string[] =>
  Object.values(state.consultOrders)
    .filter(({ personId, status }) => personId === account?.personId && status !== 'unpaid')
    .map(({ doctorId }) => doctorId)

/** The doctors whom a patient has consulted, the latest first, and then those whom they follow. */
export function doctorsOfPatient(state: State, account?: Account): Map<string, string> {
  const known = new Map(
    consulted(state, account)
      .toReversed()
      .map(doctorId => [doctorId, '问诊过']),
  )
  for (const doctorId of state.follows[account?.personId ?? ''] ?? []) {
    if (!known.has(doctorId)) known.set(doctorId, '已关注')
  }
  return known
}
