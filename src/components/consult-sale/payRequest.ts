import { globalData } from '@/app/globalData'
import type { RouteInfo } from '@/app/routeInfo'
import type { BuyPageOrder } from '@/server/types/buyPage'
import type { Service } from './services'
import type { Wanted } from './useServices'

/** What is bought, as the patient saw it when they tapped. */
export interface Wish {
  service: Service
  /** empty when nobody was chosen */
  patientId: string
  /** The patient was asked for whom it is. */
  preBind: boolean
  payChannel: string | null
}

/** How the patient came to the page. */
export interface Arrival {
  wanted: Wanted
  route: RouteInfo
}

export const originOf = ({ route }: Pick<Arrival, 'route'>) => ({
  payConsultResultUrl: route.zh_url,
  payConsultResultReferrer: globalData.biz_source_terminal || route.zh_referrer || '外部入口',
  trackId: globalData._qh_trackId || undefined,
})

export function payRequest(wish: Wish, arrival: Arrival, isFestival: boolean): BuyPageOrder {
  const { offer, kind } = wish.service
  const { act = '', activityId, triageMsgId = '', triageDoctorId = '' } = arrival.wanted
  return {
    doctorId: offer.doctorId,
    orderType: kind,
    payChannel: wish.payChannel,
    orderSource: 1,
    volunteer: offer.volunteer,
    orderPrice: offer.finalPrice,
    version: '2.0',
    preBind: wish.preBind,
    bindPatientId: wish.preBind ? wish.patientId : '',
    triageMsgId,
    triageDoctorId,
    originalOrderPrice: offer.originalPrice,
    couponId: offer.couponId,
    freeOrder: Number(offer.finalPrice) === 0 && !offer.showCoupon,
    act,
    activityId,
    ...(isFestival ? undefined : originOf(arrival)),
  }
}
