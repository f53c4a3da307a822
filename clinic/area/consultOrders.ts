/*
 * Answers the requests around buying a consultation: what it costs, whether it may be bought, the
 * payment itself and where to go once it is paid. The price pages and the two payments get their
 * figures from priceFor, so what a page shows and what a sale charges are worked out in the same
 * way. A payment finds the patient, checks the sale, compares the computed price with the one the
 * client sent, and calls sell last. The cards in state.consultCards link these steps: priceFor
 * reads them, and consultPay uses them up.
 */
import { codesOf } from '@/server/endpoint'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import type { ConsultType } from '@/server/types/consult'
import { NO_COUPON } from '@/server/types/coupon'
import { area, refuse } from '../clinic.ts'
import { aroundPrices } from '../consultations/buyPage.ts'
import { consultPrice, type ConsultPrice } from '../consultations/consultPrice.ts'
import { afterPayment } from '../consultations/consults.ts'
import { checkSale, patientFor, sell, checkPrice } from '../consultations/sale.ts'
import { offeredFor } from '../coupons/coupon.ts'
import { doctorOf, offersServices } from '../doctors/doctor.ts'
import { cardOf, servicePrice } from '../doctors/onSale.ts'
import { introductionOf } from '../doctors/writings.ts'
import type { Account } from '../people/accounts.ts'
import { isVideoTimeFree, videoNotice } from '../video/videoHours.ts'
import { roomOf } from '../visits/rooms.ts'
import { checkStudioSale } from '../visits/visit.ts'

const { NOTICE } = codesOf(consultOrdersApi.getVideoOrderBuyInfo)

declare module '../clinic.ts' {
  interface State {
    /** cards of a partner's shop that pay for one consultation by text, by their order there */
    consultCards: Record<string, { used: boolean; doctorId?: string; patientId?: string }>
  }
}

/** Consultations by text, phone and video: their prices, their sale, and where a paid one goes on. */
export default area(clinic => {
  clinic.seed('consultOrders', () => ({}))
  // @force a card of a partner's shop pays for a consultation: pages/goodDoctorService/index?productId=1&taoBaoOrderId=880001
  // @force the same with a choice by disease: productId=disease; used, the card leads to its conversation
  clinic.seed('consultCards', () => ({ '880001': { used: false } }))

  /** A partner's card has paid for the consultation by text. */
  const priceFor = (
    account: Account | undefined,
    order: {
      orderType: ConsultType
      doctorId: string
      couponId?: string
      cardId?: string
      activityId?: string
    },
  ): ConsultPrice => {
    const { state } = clinic
    const { orderType, doctorId, cardId, activityId } = order
    // The strict comparison with false matters: an unknown card yields undefined and a used one
    // yields true, so neither counts as payment. Card 880001 pays as seeded, and no longer once
    // consultPay has marked it used.
    const isPaid = Boolean(cardId && state.consultCards[cardId]?.used === false)
    // A paying card skips the doctor's price and makes the list price 0. A price that servicePrice
    // does not give also ends as 0 here, so a zero from priceFor is no proof that the doctor
    // offers the service.
    const listPrice = (!isPaid && servicePrice(state, doctorId, orderType, activityId)) || 0
    // Coupons belong to an account, so a visitor who is not signed in gets a price with no coupons
    // to choose from.
    return consultPrice(listPrice, order, account ? offeredFor(state, account, orderType) : [])
  }

  clinic.get(consultOrdersApi.getBuyConsultPageInfo, ({ query, state, visitor }) => {
    const { doctorId = '', couponId, sourceOrderId: cardId, activityId } = query
    const charge = priceFor(visitor, { orderType: 'charge', doctorId, couponId, cardId, activityId })
    // The card is left out on purpose of the phone price: it covers text only, so the same page
    // can show text at 0 and phone at the doctor's price.
    const phone = priceFor(visitor, { orderType: 'chargePhone', doctorId, couponId, activityId })
    // consultVolunteer asks for the plain text price, without card or activity. A fee that drops
    // to 0 through a card or coupon therefore doesn't make the doctor a volunteer.
    return {
      ...cardOf(state, doctorId),
      ...aroundPrices(state, doctorId, visitor),
      newInquiryFlow: !doctorOf(state, doctorId).olderForm,
      consultVolunteer: servicePrice(state, doctorId, 'charge') === 0,
      consultFee: charge.price,
      chargeOriginalOrderPrice: charge.listPrice,
      chargeTicketStatus: charge.status,
      chargeTicketId: charge.coupon?.couponId,
      chargeTicketPrice: charge.off,
      chargeTicketLabel: charge.coupon?.name,
      phoneFee: phone.price,
      chargePhoneOriginalOrderPrice: phone.listPrice,
      chargePhoneTicketStatus: phone.status,
      chargePhoneTicketId: phone.coupon?.couponId,
      chargePhoneTicketPrice: phone.off,
      chargePhoneTicketLabel: phone.coupon?.name,
    }
  })

  clinic.get(consultOrdersApi.getDoctorInfo, ({ query, state }) => {
    // The portrait is taken out of the card because this answer carries it under another key,
    // doctorHeadUrl; the remaining fields are spread unchanged.
    const { headerUrl: doctorHeadUrl, ...card } = cardOf(state, query.doctorId ?? '')
    const doctor = doctorOf(state, query.doctorId)
    return {
      ...card,
      doctorId: doctor.doctorId,
      doctorHeadUrl,
      selfDoctor: Boolean(doctor.isOwn),
      status: 2,
      skills: doctor.diseases,
      fromSpider: 0,
      doctorIntroduction: introductionOf(state, doctor),
      showService: offersServices(doctor),
    }
  })

  clinic.get(consultOrdersApi.getVideoOrderBuyInfo, ({ account, query }) => {
    const { doctorId = '', couponId } = query
    const notice = videoNotice(clinic.state, doctorId)
    // A notice ends the request before a price is worked out. It goes out under the endpoint's own
    // code, so the client can tell it from other refusals.
    if (notice) refuse(NOTICE, notice)
    const { price, listPrice, status, coupon, off } = priceFor(account, {
      orderType: 'video',
      doctorId,
      couponId,
    })
    // needPay and newProcessNeedPay must stay equal: both carry the price after the coupon, while
    // money carries the list price.
    return {
      needPay: price,
      money: listPrice,
      newProcessNeedPay: price,
      videoDuration: 15,
      newInquiryFlow: !doctorOf(clinic.state, doctorId).olderForm,
      reduce: {
        couponStatus: status,
        couponId: coupon?.couponId,
        couponPrice: off,
        couponLabel: coupon?.name,
      },
    }
  })

  clinic.get(consultOrdersApi.canBuyInquiry, ({ account, query, state }) => {
    const { doctorId = '', bindPatientId: patientId = '', type } = query
    // The results of both calls are dropped, so they matter only through a refusal they raise. The
    // meeting then leaves at the next test and does not reach checkSale.
    if (type === 'meet') {
      roomOf(state, query.meetId)
      checkStudioSale(state, { doctorId, patientId })
    }
    if (type !== 'charge' && type !== 'chargePhone') return
    checkSale(state, account, { orderType: type, doctorId, patientId })
  })

  clinic.get(consultOrdersApi.canBuyVideoOrder, ({ account, query, state }) => {
    const { doctorId = '', patientId = '' } = query
    checkSale(state, account, { orderType: 'video', doctorId, patientId })
  })

  clinic.post(consultOrdersApi.consultPay, ({ account, body, state }) => {
    const { doctorId, couponId, activityId } = body
    // Whatever is not chargePhone is sold as a consultation by text, including a missing type.
    const orderType = body.orderType === 'chargePhone' ? 'chargePhone' : 'charge'
    // A shop's card pays for a consultation by text alone.
    const cardId = (orderType === 'charge' && body.sourceOrderId) || ''
    // From here on the id that patientFor returns is used, not the one in the body, so the check,
    // the card and the order all name the same patient.
    const { patientId } = patientFor(state, account, body.bindPatientId)
    checkSale(state, account, { orderType, doctorId, patientId })
    // The price is worked out anew from state. A request without a coupon says so with NO_COUPON,
    // whereas the price pages pass a missing couponId on as it is.
    const price = priceFor(account, {
      orderType,
      doctorId,
      couponId: couponId || NO_COUPON,
      cardId,
      activityId,
    })
    // This has to come before the card is marked and before sell: a refusal over the price must
    // leave the card unused and no order behind.
    checkPrice(price, body.orderPrice, couponId)
    const card = state.consultCards[cardId]
    // Doctor and patient are stored with the card, so that a used card can still lead to its
    // conversation. The price was taken above, while the card was still unused; marking it earlier
    // would bring back the doctor's full price.
    if (card) Object.assign(card, { used: true, doctorId, patientId })
    return sell(clinic, account, { orderType, doctorId, patientId, channel: body.payChannel }, price)
  })

  clinic.post(consultOrdersApi.videoPay, ({ account, body, state }) => {
    const { doctorId, couponId, startTime } = body
    // A start time is optional here, but one that is given must still be free, and it is tested
    // before anything else is looked up.
    if (startTime && !isVideoTimeFree(state, doctorId, startTime)) refuse(-4, '该时段已约满，请重新选择')
    const { patientId } = patientFor(state, account, body.patientId)
    // The same wish goes to checkSale and to sell, so what was checked is what is sold. The const
    // assertion keeps orderType as the literal 'video' instead of a plain string.
    const wish = { orderType: 'video', doctorId, patientId } as const
    checkSale(state, account, wish)
    const price = priceFor(account, { orderType: 'video', doctorId, couponId: couponId || NO_COUPON })
    checkPrice(price, body.payPrice, couponId)
    return sell(clinic, account, { ...wish, channel: body.payChannel, startTime }, price)
  })

  // An unknown id and an unpaid order get the same refusal; an order in any other status passes,
  // however far it has gone.
  const paidOrder = (id = '') => {
    const order = clinic.state.consultOrders[id]
    return order && order.status !== 'unpaid' ? order : refuse(40050, '订单尚未支付')
  }

  clinic.get(consultOrdersApi.getJumpParamPostPayInquiry, ({ query, state }) =>
    afterPayment(state, paidOrder(query.orderId)),
  )
})
