/*
 * Checks the wording of `visitTime` for the combinations of limit and order, and that empty parts
 * leave no gap.
 */
import { expect, test } from 'vitest'
import type { RegistrationBase } from '@/server/types/registration'
import { visitTime } from './visitTime'

const baseInfoVO: RegistrationBase = {
  orderId: 'g1',
  doctorId: 'd1',
  patientId: 'p1',
  status: 1,
  patientName: '周明远',
  doctorName: '陈静怡',
  appointmentDutyDate: '2026-12-24',
  appointmentChineseByDayOfWeek: '周四',
  appointmentDutyTime: '上午',
  appointmentStartTime: '09:30',
  appointmentNumber: 4,
}

// Limits and orders come as numbers or strings and must read alike. With limit 1 and no order the
// lookup key becomes '1-NaN', which finds no text, so only the weekday and date remain.
test.each([
  [0, 1, '周四 2026-12-24 09:30起4 号'],
  [0, 2, '周四 2026-12-24 09:30起 加号4 号'],
  ['1', '1', '周四 2026-12-24 4 号约09:30'],
  ['1', '2', '周四 2026-12-24 上午加号4 号'],
  [2, undefined, '周四 2026-12-24 09:30'],
  [1, undefined, '周四 2026-12-24'],
])('limit %s and order %s say: %s', (limitType, sortType, text) => {
  const order = { organName: '杏林堂', baseInfoVO: { ...baseInfoVO, limitType, sortType } }
  expect(visitTime({ ...order, customerOrgan: true })).toBe(text)
  // Without the partner clinic's mark the same order goes by the clock, whatever its limit says.
  expect(visitTime(order)).toBe('周四 2026-12-24 09:30')
})

test('a day of which the clinic leaves something out still has its time', () => {
  const rest = { ...baseInfoVO, appointmentChineseByDayOfWeek: undefined }
  expect(visitTime({ baseInfoVO: rest })).toBe('2026-12-24 09:30')
})
