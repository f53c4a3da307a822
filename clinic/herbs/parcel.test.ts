/*
 * Checks when proposalFor divides a paid order into weekly batches, and how many doses each batch
 * gets.
 */
import { expect, it } from 'vitest'
import type { HerbChoice } from '@/server/types/buyHerb'
import { proposalFor } from './parcel.ts'
import { recipeFor } from './prescription.ts'

// recipeFor({}) gives 7 doses a copy: three copies make 21 doses and three batches of 7, while one
// copy fills a single batch and yields no proposal.
it.each<[HerbChoice['drugTypeId'], number, number[] | undefined]>([
  ['decocted', 3, [7, 7, 7]],
  ['decocted', 1, undefined],
  ['self', 3, undefined],
  ['paste', 3, undefined],
  ['plaster', 3, undefined],
])('makes %s in %i copies in batches of %o doses', (drugTypeId, numberOfCopies, doses) => {
  const issued = { diagnosisId: 'dx', planId: 'dx', doctorId: '', patientId: '', createdAt: 0 }
  const choice = { diagnosisId: 'dx', drugTypeId, numberOfCopies, rightId: '' as const }
  const order = {
    ...{ orderId: '1', personId: '1', diagnosisIds: ['dx'], addressId: '', fee: {} },
    ...{ createdAt: 0, paidAt: 0, checksDue: 0, choices: [{ ...choice, packageType: '', remark: '' }] },
  }
  const parcel = { herbOrderId: '1', order, prescription: { ...recipeFor({}), ...issued }, facts: {} }
  // Without a proposal the chain gives undefined, which the last four rows expect.
  expect(proposalFor(parcel)?.herbBatchShipInfoList.map(({ doseNum }) => doseNum)).toEqual(doses)
})
