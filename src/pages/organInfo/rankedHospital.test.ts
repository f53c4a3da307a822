/*
 * Follows a ranking's codes through to the tags shown: 0 suppresses them all, even beside 15, and
 * a grade's text counts only with 13 or 14.
 */
import { expect, it } from 'vitest'
import { hospitalTags } from '@/components/hospital/hospitalTags'
import { rankedHospital } from './rankedHospital'

it.each([
  [['15', '14'], ['三甲'], ['公立', '三甲', '中医医院']],
  [['13'], ['二甲'], ['二甲', '中医医院']],
  [['15'], [''], ['公立', '中医医院']],
  [['0', '15'], ['三甲'], []],
  [undefined, undefined, []],
])('reads the codes %j as tags', (label, labelStr, tags) => {
  const row = { organId: 'o1', organName: '中医院', organClassification: '中医医院', label, labelStr }
  expect(hospitalTags(rankedHospital(row))).toEqual(tags)
})
