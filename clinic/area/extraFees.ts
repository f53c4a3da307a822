/*
 * Lets patients look up and pay a fee that is owed on top of their medicine. Each handler gets the
 * fee through feeOf, which ties it to the account, and paying marks that same object in the shared
 * state, where the status request finds it.
 */
import { extraFeesApi } from '@/server/endpoints/extraFees'
import type { ExtraFeeOrder } from '@/server/types/herbOrder'
import type { Account } from '../people/accounts.ts'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'

/** Something more that a patient owes the pharmacy. */
interface ExtraFee {
  /**
   * Doubles as the order type on the page and the title of the payment.
   */
  reason: string
  /** yuan */
  money: number
  doctorId: string
  /**
   * Decides who may see the fee: feeOf compares this patient's personId with the account's.
   */
  patientId: string
  paid: boolean
  /** How often the app still hears that the payment isn't known yet. */
  checksDue: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    extraFees: Record<string, ExtraFee>
  }
}

/** Others don't learn that there is one. */
function feeOf(state: State, { personId }: Account, id = ''): ExtraFee {
  // An unknown id and a fee of somebody else's patient get the same refusal, so the answer doesn't
  // reveal which it was.
  const fee = state.extraFees[id]
  return fee && state.patients[fee.patientId]?.personId === personId ? fee : refuse(40010, '订单不存在')
}

/** Fees that turn up after the medicine was paid. */
export default area(clinic => {
  const base = { doctorId: 'd1', patientId: 'p1001', checksDue: 0 }
  clinic.seed('extraFees', () => ({
    x1: { ...base, reason: '代煎费', money: 36, paid: false },
    x2: { ...base, reason: '运费', money: 12, paid: true },
  }))

  function describe(account: Account, id?: string): ExtraFeeOrder {
    const { state } = clinic
    const { reason, money, doctorId, patientId } = feeOf(state, account, id)
    return {
      orderType: reason,
      money: money.toFixed(2),
      pharmacyName: '青禾大药房',
      doctorName: doctorOf(state, doctorId).name,
      patientName: state.patients[patientId]?.nickName,
    }
  }

  clinic.get(extraFeesApi.payExtraStatus, ({ account, query, state }) => {
    const fee = feeOf(state, account, query.extraOrderId)
    // Counts down only once the fee is paid, because && stops before the decrement otherwise. With
    // checksDue at 2, two requests after payment still hear false and the third hears true, as do
    // later ones.
    return { payed: fee.paid && fee.checksDue-- <= 0 }
  })
  clinic.get(extraFeesApi.payOrderDetail, ({ account, query }) => describe(account, query.extraOrderId))
  clinic.get(extraFeesApi.unPayOrderInfo, ({ account, query }) => describe(account, query.extraOrderId))

  clinic.post(extraFeesApi.payExtra, ({ account, body, state }) => {
    const fee = feeOf(state, account, body.orderId)
    if (fee.paid) refuse(40026, '该费用已支付')
    const { reason: title, money: amount } = fee
    const { orderId, channel } = body
    // The fee becomes paid only in the callback, so creating a payment that is never completed
    // leaves it open.
    const payInfo = clinic.payments.create({ title, amount, channel, orderId }, () => {
      fee.paid = true
    })
    return { payInfo }
  })
})
