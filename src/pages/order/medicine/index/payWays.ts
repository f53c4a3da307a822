import type { PaymentType, PayWay } from '@/server/types/buyHerb'

const payWayTable: readonly PayWay[] = [
  { id: 'wechat', title: '微信支付', channel: 'wx', orderChannel: '6' },
  { id: 'alipay', title: '支付宝支付', channel: 'alipay', orderChannel: '6' },
  { id: 'advance', title: '找人代付' },
]

export interface PayWays {
  ways: readonly PayWay[]
  /** id of the one that is proposed */
  proposed: string
}

export const usualWays: PayWays = { ways: payWayTable.filter(({ channel }) => channel), proposed: 'alipay' }

/** The ways that the clinic offers. A partner clinic's edition takes WeChat Pay alone. */
export function payWaysOf(types: readonly PaymentType[], isEdition: boolean): PayWays {
  const ways = types
    .map(type => ({ ...payWayTable.find(({ id }) => id === type.type), ...type }))
    .filter((way): way is PaymentType & PayWay => Boolean(way.channel && way.id && way.title))
    .filter(({ type }) => !isEdition || type === 'wechat')
  const proposed = ways.findLast(({ selected }) => selected) ?? ways[0]
  return { ways, proposed: proposed?.id ?? '' }
}
