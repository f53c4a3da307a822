import { extraFeesApi } from '@/server/endpoints/extraFees'
import type { ExtraFeeOrder } from '@/server/types/herbOrder'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'

/** Something more that a patient owes the pharmacy. */
interface ExtraFee {
  reason: string
  /** yuan */
  money: number
  doctorId: string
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

const feeOf = (state: State, id = ''): ExtraFee => state.extraFees[id] ?? refuse(40010, '订单不存在')

/** Fees that turn up after the medicine was paid. */
export default area(clinic => {
  const base = { doctorId: 'd1', patientId: 'p1001', checksDue: 0 }
  clinic.seed('extraFees', () => ({
    x1: { ...base, reason: '代煎费', money: 36, paid: false },
    x2: { ...base, reason: '运费', money: 12, paid: true },
  }))

  function describe(id?: string): ExtraFeeOrder {
    const { state } = clinic
    const { reason, money, doctorId, patientId } = feeOf(state, id)
    return {
      orderType: reason,
      money: money.toFixed(2),
      pharmacyName: '青禾大药房',
      doctorName: doctorOf(state, doctorId).name,
      patientName: state.patients[patientId]?.nickName,
    }
  }

  clinic.get(extraFeesApi.payExtraStatus, ({ query, state }) => {
    const fee = feeOf(state, query.extraOrderId)
    return { payed: fee.paid && fee.checksDue-- <= 0 }
  })
  clinic.get(extraFeesApi.payOrderDetail, ({ query }) => describe(query.extraOrderId))
  clinic.get(extraFeesApi.unPayOrderInfo, ({ query }) => describe(query.extraOrderId))

  clinic.post(extraFeesApi.payExtra, ({ body, state }) => {
    const fee = feeOf(state, body.orderId)
    if (fee.paid) refuse(40026, '该费用已支付')
    const { reason: title, money: amount } = fee
    const { orderId, channel } = body
    const payInfo = clinic.payments.create({ title, amount, channel, orderId }, () => {
      fee.paid = true
    })
    return { payInfo }
  })
})
