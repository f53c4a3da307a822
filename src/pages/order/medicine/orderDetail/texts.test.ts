/*
 * Checks the small text helpers and the freight rule of the order page, with one table or example
 * for each.
 */
import { expect, it } from 'vitest'
import { hasFreightRules } from '../hasFreightRules'
import { feeText } from './feeText'
import { phoneParts } from './phoneParts'

// A ticket keeps its own spacing and sign whatever decreasing says; the numeric rightType 0 must
// match the text '0'.
it.each([
  [{ feeId: 'fee', content: '80.00' }, '￥80.00'],
  [{ feeId: 'process', content: '5.00', decreasing: true }, '-￥5.00'],
  [{ feeId: 'ticket', content: '20.00', decreasing: true }, '- ¥ 20.00'],
  [{ feeId: 'right', content: '9.00', rightType: 0 }, '-￥9.00'],
  [{ feeId: 'right', content: '免费', rightType: 2 }, '免费'],
])('writes %j as %s', (fee, text) => {
  expect(feeText({ feeLabel: '', ...fee })).toBe(text)
})

it.each([
  [{ areaId: '110105', postCompanyId: 'shunfeng' }, true],
  [{ areaId: '110105', postCompanyId: 'shansong' }, false],
  [{ areaId: '810001' }, false],
  [{ areaId: '44190012' }, false],
  [{}, false],
])('knows whether freight has conditions: %j', (track, has) => {
  expect(hasFreightRules(track)).toBe(has)
})

// 12345678901 has eleven digits too, but its second is 2, outside 3 to 9, so it stays in the text.
it('finds the mobile numbers in a text', () => {
  expect(phoneParts('李师傅（13700001234）派送，或致电12345678901')).toEqual([
    '李师傅（',
    '13700001234',
    '）派送，或致电12345678901',
  ])
})
