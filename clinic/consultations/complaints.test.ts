/*
 * Runs two tables of cases: sentences through complaintIn for the disease it settles on, and
 * prescriptions through priceOf for the forms on sale and their order.
 */
import { expect, it } from 'vitest'
import { recipes, type MadeAs } from '../herbs/prescription.ts'
import { priceOf } from '../herbs/price.ts'
import { complaintIn } from './complaints.ts'

// The earliest match wins: in "一洗头就一大把头发" the hair pattern starts at index 1, with 洗, and the head
// pattern only at 2.
it.each([
  ['感冒好了，夜里咳得睡不着', '咳嗽'],
  ['睡不好，最近胃口也差', '失眠'],
  ['温经止痛丸，经行腹痛', '月经不调'],
  ['一洗头就一大把头发', '脱发'],
  ['起床时头发晕', '头痛'],
  ['头顶一直掉发', '脱发'],
  ['睡眠还可以，就是头痛', '头痛'],
  ['体检一切正常', '体虚乏力'],
])('understands what somebody comes with who says "%s"', (words, disease) => {
  expect(complaintIn(words).disease).toBe(disease)
})

it.each<[MadeAs | undefined, string[]]>([
  [undefined, ['饮片·自煎', '饮片·代煎', '颗粒']],
  ['granules', ['颗粒', '饮片·自煎', '饮片·代煎']],
  ['paste', ['膏方']],
  ['pills', ['丸剂']],
])('sells what was prescribed as %s in that form first', (madeAs, forms) => {
  const ids = { diagnosisId: '', planId: '', doctorId: '', patientId: '', createdAt: 0 }
  const prescription = { ...recipes[0], ...ids, madeAs }
  const { drugTypeTabs } = priceOf({ prescription, areaId: '', hasPlace: false, coupons: [] })
  const offered = drugTypeTabs.filter(({ pharmacies }) => pharmacies?.length)
  // The sort is stable, so the selected form comes first and the others keep their order.
  offered.sort((a, b) => Number(b.selected) - Number(a.selected))
  expect(offered.map(({ drugTypeName }) => drugTypeName)).toEqual(forms)
})
