/*
 * Pins the title, price and struck-through price that servicesOf gives its first service, in and
 * out of the festival.
 */
import { expect, it } from 'vitest'
import { sampleInfo } from './sampleInfo'
import { servicesOf } from './services'

const festival = { activityNum: 3, discountMoney: 30 }

// Each row's facts are spread over sampleInfo. With activityNum 0, placesLeft is 0, so formerPrice
// becomes 0; 0 > 80 fails and nothing is struck through.
it.each([
  ['outside the festival', { chargeVirtualPrice: 100 }, false, ['图文问诊', 80, 100]],
  ['without a higher price elsewhere', { chargeVirtualPrice: 80 }, false, ['图文问诊', 80, undefined]],
  ['during the festival', { consultFee: 50, pasteConsultPayPage: festival }, true, ['膏方门诊', 50, 80]],
  [
    'when its places are taken',
    { pasteConsultPayPage: { ...festival, activityNum: 0 }, chargeVirtualPrice: 100 },
    true,
    ['膏方门诊', 80, undefined],
  ],
  ['of a doctor who only calls', { consultStatus: false }, false, ['电话问诊', 120, undefined]],
  [
    'of a call during the festival',
    { consultStatus: false, phoneFee: 100, pasteConsultPayPage: festival },
    true,
    ['电话问诊', 120, undefined],
  ],
] as const)('shows the price %s', (_, facts, isFestival, expected) => {
  // Just the first service is read, so the phone rows switch consultStatus off.
  const [{ title, price, formerPrice }] = servicesOf({ ...sampleInfo, ...facts }, 'd1', isFestival)
  expect([title, price, formerPrice]).toEqual(expected)
})
