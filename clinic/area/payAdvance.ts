/*
 * Turns an order into a summary of what, how much, when and whether it can still be paid, and lets
 * a friend pay on the strength of it. Medicine is looked up among the herb orders, while
 * consultations, questions and pennants come from the bills held by the clinic's payments. Both
 * lookups give the same shape, so one payment step serves them all. Each paying route builds the
 * summary afresh from the request, so the status is judged at the moment of paying.
 */
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import type { AdvancePayment, PayAdvanceInfo } from '@/server/types/payAdvance'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { area, refuse } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { paidOrder } from '../herbs/order.ts'

declare module '../clinic.ts' {
  interface State {
    /** by which code friends find a medicine order, by the order's id */
    payAdvances: Record<string, string>
  }
}

const PAYABLE = 0
const PAID = 1
const TOO_LATE = 3

/**
 * Being paid outweighs age, so a paid order never turns too late. An unpaid one stays payable up
 * to and including exactly one day after its creation.
 */
const statusOf = (isPaid: boolean, createdAt: number) =>
  isPaid ? PAID : Date.now() - createdAt > ONE_DAY_TIMESTAMP ? TOO_LATE : PAYABLE

/** Friends pay what a patient has ordered. */
export default area(clinic => {
  clinic.seed('payAdvances', () => ({}))

  // Leaving out access skips the comparison of codes, while an empty string still takes part in
  // it. An unknown order and a wrong code get the same refusal.
  function medicine(orderId = '', access?: string): PayAdvanceInfo {
    const { herbOrders, payAdvances, prescriptions } = clinic.state
    const order = herbOrders[orderId]
    if (!order || (access !== undefined && access !== payAdvances[orderId])) refuse(40050, '订单不存在')
    // Several diagnoses may share a doctor; the Set below then names that doctor once.
    const doctors = order.diagnosisIds.map(id => doctorOf(clinic.state, prescriptions[id].doctorId).name)
    return {
      payingDesc: `${[...new Set(doctors)].join('、')}医生的处方`,
      paidMoney: order.fee.totalMoney,
      createTime: formateDate(order.createdAt, 'm'),
      status: statusOf(Boolean(paidOrder(clinic.state, orderId)), order.createdAt),
    }
  }

  /** A consultation, a question or a pennant. */
  function chatOrder(orderId = ''): PayAdvanceInfo {
    const { title, amount, createdAt, paid } = clinic.payments.billOf(orderId) ?? refuse(40050, '订单不存在')
    return {
      payingDesc: title,
      paidMoney: amount.toFixed(2),
      createTime: formateDate(createdAt, 'm'),
      status: statusOf(paid, createdAt),
    }
  }

  function pay({ status }: PayAdvanceInfo, { orderId, payChannel }: AdvancePayment) {
    if (status !== PAYABLE) refuse(40054, status === PAID ? '订单已支付' : '订单已失效，请重新发起代付')
    return { payInfo: clinic.payments.forFriend(orderId, payChannel) ?? refuse(40050, '订单不存在') }
  }

  clinic.get(payAdvanceApi.applyAdvance, ({ account, query, state }) => {
    const { orderId = '' } = query
    if (state.herbOrders[orderId]?.personId !== account.personId) refuse(40050, '订单不存在')
    // A second request returns the code made by the first, so one already passed on to a friend
    // keeps working.
    return { access: (state.payAdvances[orderId] ??= crypto.randomUUID()) }
  })

  // A missing code becomes an empty string here, since undefined would make medicine skip the
  // check.
  clinic.get(payAdvanceApi.payAdvanceInfo, ({ query }) => medicine(query.orderId, query.access ?? ''))
  clinic.post(payAdvanceApi.payAdvance, ({ body }) => pay(medicine(body.orderId, body.access ?? ''), body))
  clinic.get(payAdvanceApi.herbOrderPayAdvanceInfo, ({ query }) => medicine(query.orderId))
  clinic.post(payAdvanceApi.herbOrderPayAdvance, ({ body }) => pay(medicine(body.orderId), body))

  clinic.get(payAdvanceApi.chatOrderPayAdvanceInfo, ({ query }) => chatOrder(query.orderId))
  for (const path of [
    payAdvanceApi.consultPayAdvance,
    payAdvanceApi.tipPayAdvance,
    payAdvanceApi.followUpPayAdvance,
  ])
    clinic.post(path, ({ body }) => pay(chatOrder(body.orderId), body))
})
