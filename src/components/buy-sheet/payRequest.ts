import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import type { ConsultPayRequest, VideoPayRequest } from '@/server/types/consult'
import { pageOf, type Occasion } from './events'
import type { Offer } from './offer'
import { enterFromOf } from './requests'

/** Whom the order is for: a patient whom the clinic knows (`preBind`), or a person of whom it has no record yet. */
export interface Buyer {
  patientId: string
  preBind: boolean
}

/** What is bought, as the patient saw it when they tapped. */
export interface Purchase {
  occasion: Occasion
  offer: Offer
  buyer: Buyer
  /** null while no cashier has shown the channels */
  payChannel: string | null
}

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
