/*
 * Sells text consultations at a lower price during the season of herbal pastes and serves the
 * pages around that. `priceOf` is the one source of the price, for the page as well as for the
 * payment, and depends on the places left in the shared state. A sale takes one of these places,
 * so the price goes back to normal when none are left. `pasteConsultJudge2024` decides beforehand
 * whether the patient goes to a consultation under way, is refused or may buy. Reservations of
 * packages are left to the page builders, which get the doctor and the free-consultation flag from
 * `linkOf`.
 */
import { codesOf } from '@/server/endpoint'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import type { BuyPageInfo } from '@/server/types/buyPage'
import { area, refuse } from '../clinic.ts'
import { aroundPrices } from '../consultations/buyPage.ts'
import type { ConsultPrice } from '../consultations/consultPrice.ts'
import { checkPrice, checkSale, patientFor, sell } from '../consultations/sale.ts'
import { cardOf, servicePrice } from '../doctors/onSale.ts'
import { hasPackage, reservationStatus } from '../pasteFestival/packages.ts'
import { reservationPage, successPage } from '../pasteFestival/page.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { goodsNamed } from '../shop/goods.ts'

const { OVER, ORDERS_SAY_MORE } = codesOf(pasteFestivalApi.pasteConsultJudge2024)

declare module '../clinic.ts' {
  interface State {
    /** the season of herbal pastes: how many consultations are still to be had for less, and by how many yuan */
    pasteFestival: { placesLeft: number; off: number }
  }
}

/**
 * The reduction holds for this one kind of order, so price, check and sale all have to use the
 * same value.
 */
const orderType = 'charge'

/** During the festival of herbal pastes a consultation by text costs less. No coupon goes with that. */
export default area(clinic => {
  clinic.seed('pasteFestival', () => ({ placesLeft: 36, off: 30 }))
  clinic.seed('pastePackages', () => ({ stage: 'sale', left: 200 }))
  clinic.seed('pasteReservations', () => ({}))
  clinic.seed('qrCodes', () => ({ pastes: 'doctorId=d1&sourceType=5&freeConsultation=1' }))

  const priceOf = (doctorId: string): ConsultPrice => {
    const { placesLeft, off } = clinic.state.pasteFestival
    const listPrice = servicePrice(clinic.state, doctorId, orderType) ?? 0
    // With no places left `placesLeft && off` is 0 and the list price stands. With places left and
    // 30 off, a list price of 50 becomes 20, and one of 20 becomes 0 instead of falling below it.
    // A doctor without a price counts as 0.
    return { listPrice, price: Math.max(0, listPrice - (placesLeft && off)), status: 0, off: 0 }
  }

  // The price fields come after the two spreads, so they win over fields of the same name in them.
  // The phone is switched off, with its amounts at 0.
  clinic.get(pasteFestivalApi.getActivityBuyConsultPageInfo, ({ query, state, visitor }): BuyPageInfo => {
    const { doctorId = '' } = query
    const { placesLeft, off } = state.pasteFestival
    const { price, listPrice } = priceOf(doctorId)
    return {
      ...cardOf(state, doctorId),
      ...aroundPrices(state, doctorId, visitor),
      phoneStatus: false,
      consultFee: price,
      chargeOriginalOrderPrice: listPrice,
      chargeTicketStatus: 0,
      phoneFee: 0,
      chargePhoneOriginalOrderPrice: 0,
      chargePhoneTicketStatus: 0,
      pasteConsultPayPage: { activityNum: placesLeft, discountMoney: off },
    }
  })

  // Uses `doctorFor` before its declaration, which works because it's called only when a request
  // comes in, after both constants are set.
  const linkOf = (query: { doctorId?: string; sendFreeConsult?: string }) => ({
    doctorId: doctorFor(query),
    isFree: query.sendFreeConsult === 'true',
  })
  /** Without a doctor of their own the patient gets one who knows herbal pastes. */
  const doctorFor = ({ doctorId }: { doctorId?: string }) =>
    doctorId || (Object.values(clinic.state.doctors).find(({ pasteCoupon }) => pasteCoupon)?.doctorId ?? '')

  clinic.get(pasteFestivalApi.gaofangjie2024, ({ query, state, visitor }) =>
    reservationPage(state, visitor, linkOf(query)),
  )
  clinic.get(pasteFestivalApi.gaofangjieFinishReserve2024, ({ account, query, state }) => {
    const link = linkOf(query)
    // Without a package for this doctor there is no success page, and the answer is null.
    return hasPackage(state, account, link.doctorId) ? successPage(state, account, link) : null
  })
  clinic.get(pasteFestivalApi.pasteConsultJudge2024, ({ account, query, state }) => {
    const { doctorId = '' } = query
    // With a doctor in the query only a consultation with that doctor counts; without one, any
    // paid one with a doctor who has a paste coupon does.
    const underWay = Object.values(state.consultOrders).find(
      order =>
        order.personId === account.personId &&
        order.status === 'paid' &&
        order.orderType === 'charge' &&
        (doctorId ? order.doctorId === doctorId : state.doctors[order.doctorId]?.pasteCoupon),
    )
    // Comes before the check of the season, so that patients still get to a consultation they have
    // paid for after the festival is over.
    if (underWay) return { jumpToChatPage: true, doctorId: underWay.doctorId, patientId: underWay.patientId }
    if (state.pastePackages.stage === 'over') refuse(OVER, '膏方节活动已结束')
    // Asks with the doctor as sent, which is empty if none was named, and not with the one
    // `doctorFor` would pick.
    const hasUsedAll = [3, 6].includes(reservationStatus(state, account, doctorId))
    if (hasUsedAll) refuse(ORDERS_SAY_MORE, '您的膏方抵扣券已全部使用，膏方的进度可在购药订单中查看')
    return { jumpToChatPage: false, doctorId: doctorFor(query) }
  })

  clinic.get(pasteFestivalApi.getCommodity, () => {
    const { id, title, image, price, virtualPrice } = goodsNamed('酸枣仁百合茶')
    return {
      youzan: {
        id,
        onSale: true,
        image,
        price,
        virtualPrice,
        commodityLabels: [{ text: '药食同源' }],
        recommendedDesc: '睡前一杯，温和安神',
      },
      config: {
        goods_title: title,
        price_tag: '膏方节价',
        title_img: pictureOf('heading', '搭配推荐'),
        sub_title: '与膏方搭配，早晚都合适',
      },
    }
  })

  clinic.get(pasteFestivalApi.canBuyPasteInquiry, ({ account, query, state }) => {
    const { doctorId = '', bindPatientId: patientId = '' } = query
    // The same check as before paying, without selling: it answers with nothing if the
    // consultation may be bought.
    checkSale(state, account, { orderType, doctorId, patientId })
  })

  clinic.post(pasteFestivalApi.consultActivityPay, ({ account, body, state }) => {
    const { doctorId, payChannel: channel } = body
    const { patientId } = patientFor(state, account, body.bindPatientId)
    const wish = { orderType, doctorId, patientId } as const
    // Checked again here because things may have changed since `canBuyPasteInquiry` was asked.
    checkSale(state, account, wish)
    const price = priceOf(doctorId)
    // The price is worked out afresh and compared with what the app showed, since the last place
    // may have gone in the meantime.
    checkPrice(price, body.orderPrice)
    // The callback takes a place off the festival. Once it brings `placesLeft` from 1 to 0,
    // `priceOf` gives the next buyer the list price.
    return sell(clinic, account, { ...wish, channel }, price, () => state.pasteFestival.placesLeft--)
  })
})
