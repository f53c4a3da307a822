/*
 * Answers what the chat page asks about services, refunds and treatment plans. Both refund
 * requests go through `ownOrder`, so what is shown and what is given back obey the same rule. A
 * refund ends the order in the shared state, gives its coupons back and says so in the
 * conversation.
 */
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { hasAnswered } from '../chat/chatPage.ts'
import { area, refuse } from '../clinic.ts'
import { consultNames } from '../consultations/consults.ts'
import { giveBackCoupons } from '../coupons/coupon.ts'
import { canConsult, doctorOf } from '../doctors/doctor.ts'
import { belongsTo, prescriptionOf } from '../herbs/prescription.ts'
import type { Account } from '../people/accounts.ts'

/** What the chat sells, and takes back. */
export default area(clinic => {
  // An order that doesn't exist, belongs to somebody else or isn't in the state "paid" gets the
  // same refusal, so the callers can rely on a paid order of this person.
  const ownOrder = ({ personId }: Account, orderId: string) => {
    const order = clinic.state.consultOrders[orderId]
    return order?.personId === personId && order.status === 'paid' ? order : refuse(40010, '订单已结束')
  }

  // Success carries no value: the app learns from the refusal alone that the doctor can't be
  // consulted.
  clinic.get(chatServicesApi.autumnMoonCanBuyChargeOrQuestion, ({ query, state }) => {
    if (!canConsult(doctorOf(state, query.doctorId))) refuse(140041, '医生暂未开通该服务')
  })

  clinic.get(chatServicesApi.refundInfo, ({ account, query }) => {
    const { orderType, price } = ownOrder(account, query.orderId ?? '')
    return { serviceType: consultNames[orderType], price: `¥${price}` }
  })

  clinic.get(chatServicesApi.refund, ({ account, query }) => {
    const order = ownOrder(account, query.orderId ?? '')
    const conversation = clinic.conversations.of(order)
    // This has to come before any change: once the doctor has answered, order and coupons stay as
    // they are.
    if (hasAnswered(conversation, order)) refuse(140042, '医生已接诊，不能退款')
    // From here on `ownOrder` refuses this order, so a repeated request can't give the coupons
    // back or announce the refund twice.
    order.status = 'ended'
    giveBackCoupons(clinic.state, order.orderId)
    const msgDesc = `退款¥${order.price}将在1-5个工作日内到账`
    clinic.conversations.say(order, { msgType: 'MsgRefund', msgDesc, orderId: order.orderId })
  })

  clinic.get(chatServicesApi.getDiagnosisStatus, ({ account, query, state }) => {
    const prescription = prescriptionOf(state, query.diagnosisId)
    if (!belongsTo(state, account, prescription)) refuse(40010, '治疗方案不存在')
    const { withdrawn, expired, orderId, isAdvice } = prescription
    // The first state that applies wins: a plan that is both withdrawn and expired gives 5, and
    // one that expired after it was ordered gives 3, not 7.
    if (withdrawn) return 5
    if (expired) return 3
    if (isAdvice) return 2
    // Each can be bought once: afterwards there is its order to see.
    return orderId ? 7 : 0
  })

  clinic.get(chatServicesApi.jumpToQuestionPage, () => undefined)
  clinic.get(chatServicesApi.systemMsgStatus, () => undefined)
  clinic.post(chatServicesApi.sendSubscribeWechat, () => undefined)
  // Nobody here has a phone to call with.
  clinic.get(chatServicesApi.canAnswerThePhone, () => undefined)
})
