/*
 * Checks which day is shown first, how a place is labelled and where a visit is booked. The last
 * two lay a few fields over one shared period, so a row names only what makes its result differ.
 */
import { expect, it } from 'vitest'
import type { DutyDay, DutyPeriod } from '@/server/types/doctorProfile'
import { bookingAddress, firstDay, placeLabels } from './dutyPeriods'

const period: DutyPeriod = {
  dutyId: 'u1',
  doctorId: 'd1',
  periodStr: '上午',
  period: '1',
  organName: '青禾国医馆',
  organGrade: false,
  publicOrgan: false,
  meet: false,
  dutyStatus: 1,
  limitType: 1,
}

// In the first row, index 4 wins over the earlier 3 and 2 because only state 1 means free places.
it.each([
  ['the first day with free places', [0, 3, 2, 0, 1, 1], 4],
  ['else one on which the doctor is there', [0, 0, 3, 2], 2],
  ['none while the doctor is away', [0, 0, 0], -1],
])('begins with %s', (_, states, day) => {
  const days = states.map(dutyStatus => ({ dutyStatus }) as DutyDay)
  expect(firstDay(days)).toBe(day)
})

it.each([
  [{ organGrade: true, publicOrgan: true }, ['三甲']],
  [{ organGrade: true }, ['三甲', '非公立']],
  [{ publicOrgan: true }, ['公立']],
  [{ meet: true }, ['工作室']],
  [{}, ['非公立']],
])('says what kind of place %o is', (place, labels) => {
  expect(placeLabels({ ...period, ...place })).toEqual(labels)
})

// The last row keeps `limitType` 1 and so reaches the confirmation page, where `appointKey` joins
// the day and the period: 2026-03-02-1.
it.each([
  [{ meet: true, meetId: 'm1' }, '/pages/meet/detail?meetId=m1&doctorId=d1&appointKey=2026-03-02'],
  [{ limitType: 2 }, '/pages/order/appointment/appointmentInfo?doctorId=d1&dutyId=u1&expectDay=2026-03-02'],
  [
    { customerOrgan: true },
    '/pages/appointment/confirm?limitType=1&customerOrgan=true&officialOrgan=false&doctorId=d1&dutyId=u1' +
      '&periodStr=%E4%B8%8A%E5%8D%88&appointNum=0&appointTime=&patientId=&appointKey=2026-03-02-1',
  ],
])('books %o on its own page', (kind, address) => {
  expect(bookingAddress('d1', '2026-03-02', { ...period, ...kind })).toBe(address)
})
