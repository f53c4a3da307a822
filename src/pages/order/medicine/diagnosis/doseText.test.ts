/*
 * Checks the sentence that `doseText` makes of a prescription's kind and its amounts, including
 * amounts that are zero or absent.
 */
import { expect, it } from 'vitest'
import { doseText } from './doseText'

const desc = { totalNum: 7, dailyNum: 1, times: 2, gramNum: 9 }

// Zero and absent differ for honeyed pills: 0 times is written out as '分0次服用', while undefined
// drops the phrase.
it.each([
  [{ prescType: 'herbPresc', desc }, '【汤剂用量】共7剂，1日1剂，1剂分 2次服用。'],
  [
    { prescType: 'customGranulePresc', useMethod: 'orally', specialUse: true, desc },
    '【汤剂用量】共7剂，共服1日，每日分2次服用。',
  ],
  [{ prescType: 'externalPresc', desc: { ...desc, times: 0 } }, '【用药说明】共7剂，1日1剂 。'],
  [
    { prescType: 'honeyedPresc', desc: { ...desc, times: 0 } },
    '【蜜丸用量】每日1丸，每丸9克，分0次服用。温开水送服。',
  ],
  [
    { prescType: 'honeyedPresc', desc: { ...desc, times: undefined } },
    '【蜜丸用量】每日1丸，每丸9克。温开水送服。',
  ],
  [{ prescType: 'herbPresc', desc: { totalNum: 7 } }, '【汤剂用量】共7剂。'],
  [{ prescType: 'powderPresc', makingMethod: 'SpicePackage', desc }, ''],
])('says how %j is taken', (detail, text) => {
  expect(doseText(detail).text).toBe(text)
})
