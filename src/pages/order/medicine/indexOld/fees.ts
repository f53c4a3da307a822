import type { BuyHerbFee, PharmacyVO } from '@/server/types/singlePurchase'

const FREE_CLINIC = '义诊立减20%'

/** At a free clinic the price of the medicine is a fifth lower than usual: the patient sees both. */
export function withUsualPrice(fee: BuyHerbFee, pharmacy?: PharmacyVO): BuyHerbFee {
  const isFree = pharmacy?.feeLabelData?.some(({ content }) => content === FREE_CLINIC)
  if (!isFree || !fee.feeList) return fee
  const lowered = fee.feeList.findLast(({ feeId }) => feeId === 'fee')?.content ?? '0'
  const [first, ...others] = fee.feeList.map(line =>
    line.feeId === 'fee'
      ? { ...line, through: true, feeLabel: '原费用', content: (Number(line.content) / 0.8).toFixed(2) }
      : line,
  )
  const free = { feeId: 'clinic', feeLabel: '义诊活动价', content: lowered }
  return { ...fee, feeList: first ? [first, free, ...others] : [free] }
}

/** Whoever pays for somebody else has no coupons for the return visit. */
export function withoutVisitCoupons(fee: BuyHerbFee): BuyHerbFee {
  const feeList = fee.feeList?.map(line =>
    line.feeId === 'ticketConsultReserve'
      ? { ...line, ticketVO: { ...line.ticketVO, ticketChoseStatus: 0 as const } }
      : line,
  )
  return { ...fee, feeList }
}
