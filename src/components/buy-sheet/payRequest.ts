/*
 * Turns a Purchase into the body of a payment request, one shape for text and phone and another
 * for video. Both start from common, which holds the doctor, the coupon and the tracking fields.
 */
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import type { ConsultPayRequest, VideoPayRequest } from '@/server/types/consult'
import { pageOf } from './events'
import type { Offer } from './offer'
import type { Purchase } from './purchase'
import { enterFromOf } from './requests'

const common = ({ occasion, offer, buyer, payChannel }: Purchase) => ({
  doctorId: offer.doctorId,
  couponId: offer.couponId,
  volunteer: offer.volunteer,
  preBind: buyer.preBind,
  payChannel,
  consultProcess: 'V4_0_1' as const,
  trackId: globalData._qh_trackId ?? '',
  payConsultResultUrl: pageOf(occasion),
  payConsultResultReferrer: globalData.biz_source_terminal || sensorUtilFactory.getStoredPreClickArea(),
})

/**
 * freeOrder needs a price of 0 and no coupon row: a price that a visible coupon brings down to 0
 * is not flagged. The price goes through Number first, so a text of 0 counts too.
 */
export function consultPayRequest(purchase: Purchase): ConsultPayRequest {
  const { occasion, offer, buyer } = purchase
  const { sheet } = occasion
  return {
    ...common(purchase),
    enterFrom: enterFromOf(sheet),
    orderType: sheet.serviceType,
    orderSource: 1,
    orderPrice: offer.finalPrice,
    originalOrderPrice: offer.originalPrice,
    version: '2.0',
    bindPatientId: buyer.patientId,
    freeOrder: !offer.showCoupon && Number(offer.finalPrice) === 0,
    sourceOrderId: sheet.taoBaoOrderId,
    act: sheet.serviceType === 'charge' && sheet.act ? sheet.act : undefined,
  }
}

/**
 * The caller hands over video separately because an Offer has it only for video. Here orderPrice
 * is the price before the coupon and payPrice the one after it, say 260 and 230.
 */
export function videoPayRequest(purchase: Purchase, video: NonNullable<Offer['video']>): VideoPayRequest {
  const { sheet } = purchase.occasion
  const { time, liveNo, mode } = sheet.videoData
  return {
    ...common(purchase),
    patientId: purchase.buyer.patientId,
    act: globalData.act,
    startTime: time,
    liveNo,
    mode,
    orderPrice: purchase.offer.originalPrice,
    payPrice: video.needPay,
    duration: video.videoDuration,
    videoVolunteer: video.videoVolunteer,
    shareSource: sheet.videoShareSource,
  }
}
