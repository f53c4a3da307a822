/*
 * Checks where a tap on a service leads, given its type, what the clinic has open and whether the
 * patient wants an appointment.
 */
import { expect, it } from 'vitest'
import { serviceStep } from './serviceStep'

const all = { openAppointment: true, openInquiry: true }
/**
 * `switchStatus` is true throughout because `serviceStep` doesn't read it: `openService` turns
 * closed services away before.
 */
const service = (type: number, externalJumpUrl?: string) => ({
  type,
  label: '',
  price: 50,
  switchStatus: true,
  externalJumpUrl,
})

// The registration elsewhere shows that an external address wins even when `openAppointment` is
// false, and the studio visit that a closed `openInquiry` doesn't stop type 4.
it.each([
  ['a consultation by text', service(1), all, false, { buy: 'charge' }],
  ['a consultation by video', service(5), all, false, { buy: 'video' }],
  ['a consultation by phone', service(6), all, false, { buy: 'chargePhone' }],
  ['a consultation while looking for appointments', service(1), all, true, 'profile'],
  ['a consultation that the clinic has closed', service(1), { ...all, openInquiry: false }, false, 'closed'],
  ['a registration', service(3), all, false, 'appointment'],
  [
    'a registration that the clinic has closed',
    service(3),
    { ...all, openAppointment: false },
    false,
    'closed',
  ],
  [
    'a registration elsewhere',
    service(3, 'https://x'),
    { ...all, openAppointment: false },
    false,
    'appointment',
  ],
  ['a visit to the studio', service(4), { ...all, openInquiry: false }, false, 'studioVisit'],
])('%s', (_, tapped, open, wantsVisit, step) => {
  expect(serviceStep(tapped, open, wantsVisit)).toEqual(step)
})
