/*
 * Checks that a fee without the clinic's label comes back as the very same object, and that with
 * it 80.00 / 0.8 gives 100.00 as the former price.
 */
import { expect, it } from 'vitest'
import { withUsualPrice } from './fees'

it('shows the usual price beside that of a free clinic', () => {
  const fee = { feeList: [{ feeId: 'fee', feeLabel: '费用', content: '80.00' }] }
  const pharmacy = { pharmacyId: '1', pharmacyName: '' }
  expect(withUsualPrice(fee, pharmacy)).toBe(fee)
  const feeLabelData = [{ content: '义诊立减20%', color: '' }]
  expect(withUsualPrice(fee, { ...pharmacy, feeLabelData }).feeList).toEqual([
    { feeId: 'fee', feeLabel: '原费用', content: '100.00', through: true },
    { feeId: 'clinic', feeLabel: '义诊活动价', content: '80.00' },
  ])
})
