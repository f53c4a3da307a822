import { isDeepStrictEqual } from 'node:util'
import type { HerbChoice, TotalFee } from '@/server/types/buyHerb'
import { topicOf, type Conversations } from '../chat/conversations.ts'
import { withMedicine } from '../chat/followUps.ts'
import type { Clinic, State } from '../clinic.ts'
import { spend } from '../coupons/coupon.ts'
import type { Prescription } from './prescription.ts'

/** 林淑芬's order that has arrived. */
export const ARRIVED = '60001'

/** An order of medicine, from the pay button on. */
export interface HerbOrder {
  orderId: string
  /** whoever pays */
  personId: string
  /** for which the medicine is */
  diagnosisIds: string[]
  choices: HerbChoice[]
  addressId: string
  fee: TotalFee
  /** milliseconds */
  createdAt: number
  /** milliseconds; missing as long as nothing is paid */
  paidAt?: number
  /** How often the app still hears that the payment isn't known yet. */
  checksDue: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    herbOrders: Record<string, HerbOrder>
    /** how late the clinic learns of payments for medicine: so many checks fail first */
    lateHerbPayments: { checks: number }
  }
}

type Wish = Pick<HerbOrder, 'personId' | 'diagnosisIds' | 'choices' | 'addressId' | 'fee'>

/** The same wish at the same price, sent again because its answer was lost, gets the order that it already has. */
export function orderFor(state: State, wish: Wish): HerbOrder {
  const { herbOrders, lateHerbPayments } = state
  const same = Object.values(herbOrders).find(
    order =>
      !order.paidAt &&
      order.personId === wish.personId &&
      order.addressId === wish.addressId &&
      order.fee.totalMoney === wish.fee.totalMoney &&
      isDeepStrictEqual(order.choices, wish.choices),
  )
  if (same) return same
  const madeHere = Object.keys(herbOrders).filter(id => Number(id) > 70_000)
  const orderId = String(70_001 + madeHere.length)
  return (herbOrders[orderId] = {
    ...wish,
    orderId,
    checksDue: lateHerbPayments.checks,
    createdAt: Date.now(),
  })
}

/** The number of what is made and sent for one of the prescriptions that were paid together. */
export const parcelId = ({ orderId }: HerbOrder, index: number): string =>
  index > 0 ? `${orderId}-${index + 1}` : orderId

/** The order by which its prescriptions are paid: itself, or another one that the patient or a friend paid first. */
export function paidOrder({ herbOrders, prescriptions }: State, orderId = ''): HerbOrder | undefined {
  const order = herbOrders[orderId]
  if (!order || order.paidAt) return order
  return herbOrders[prescriptions[order.diagnosisIds[0]].orderId ?? '']
}

/** What a paid order is for can't be bought again. */
export function markPaid({ state, conversations }: Clinic, order: HerbOrder): void {
  order.paidAt = Date.now()
  for (const id of order.diagnosisIds) {
    const prescription = state.prescriptions[id]
    prescription.orderId = order.orderId
    delete prescription.payer
    Object.assign((state.questions[topicOf(prescription)] ??= {}), withMedicine)
    showPaid(conversations, prescription)
  }
  for (const { diagnosisId, noNeedCoupon, ticketIds = [] } of order.choices) {
    const parcel = parcelId(order, order.diagnosisIds.indexOf(diagnosisId))
    if (!noNeedCoupon) for (const id of ticketIds) spend(state.coupons[id], parcel)
  }
}

/** The card in the chat leads to the order from now on. */
function showPaid(conversations: Conversations, { planId, orderId, ...pair }: Prescription): void {
  const card = conversations.of(pair).messages.find(({ msgId }) => msgId === planId)
  if (!card) return
  const { msgPayload = {} } = card
  const prescMsgVo = { ...msgPayload.prescMsgVo, charged: 1 }
  const paid = { ...msgPayload, prescMsgVo, charged: 1, latestHerbOrderId: orderId }
  conversations.change(pair, planId, { msgPayload: paid })
}
