/*
 * Sends the analytics events of a purchase at three moments: a price is seen, a patient is chosen,
 * an order is made. Each report reads an Occasion, and two of them build their events on the same
 * properties from about. Those two also ask the clinic about the doctor; if that request fails,
 * the event that needs its answer is left out and the failure doesn't reach the caller.
 */
import { popularityOf, trackServiceTap, trackPayment } from '@/analytics/consultEvents'
import { SERVICE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { getRouteInfo, type RouteInfo } from '@/app/routeInfo'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { OrderIds } from './nextPage'
import type { Offer } from './offer'
import type { BuyerInfo, SheetSettings } from './props'

/** Where and by whom a sheet was opened, as events tell it. */
export interface Occasion extends BuyerInfo {
  sheet: SheetSettings
  route: RouteInfo
  /** of a person whom the clinic only knows to be there; empty when there is none */
  unnamedPatientId: string
}

/** The page's name, in events and with the order. */
export const pageOf = ({ sheet, route }: Occasion): string => sheet.sensorPageTitle || route.zh_url

/**
 * Shared by the price and order events, so a property added here shows up in both. The doctor is
 * the sheet's.
 */
const about = (occasion: Occasion) => ({
  doctor_id: occasion.sheet.doctorId,
  pages_pay_consult_type: SERVICE_TYPE[occasion.sheet.serviceType],
  if_new_consult_confirm_referrer: occasion.isNewPatient,
  to_pay_consult_url: pageOf(occasion),
  consult_type_list: occasion.typeList,
})

/**
 * An additional place wins over the mode: mode 2 gives 模式2 without a liveNo, but 视频加号 with one.
 * Other services give an empty text.
 */
function videoModeOf({ serviceType, videoData }: SheetSettings): string {
  if (serviceType !== 'video') return ''
  return videoData.liveNo ? '视频加号' : `模式${videoData.mode}`
}

/** The patient sees a price. */
export async function reportOffer(occasion: Occasion, offer: Offer): Promise<void> {
  const { sheet, route } = occasion
  const { doctorId, serviceType: type } = sheet
  // Not awaited, so the events below don't wait for this one.
  void trackServiceTap(doctorId, {
    type,
    isNewPatient: occasion.isNewPatient,
    price: offer.originalPrice,
    time: offer.video?.videoDuration,
    videoMode: videoModeOf(sheet),
    im_split_testing: sheet.chatAB,
  })
  // Built once before the request, so both events below carry the same values. The first goes out
  // even when the doctor's relation can't be fetched.
  const properties = about(occasion)
  sensorTrack(SENSOR_EVENT.PAGES_PURCHASE_CONSULTATION_PATIENT, properties)
  const relation = await http.get(doctorsApi.pdRelation, { doctorId }).catch(() => undefined)
  if (!relation) return
  sensorTrack(SENSOR_EVENT.PAGES_PAY_CONSULT, {
    ...properties,
    ...popularityOf(relation),
    if_all: false,
    pages_pay_consult_referrer: route.zh_referrer,
    if_famous_doctor_studio: offer.famousDoctor ?? false,
    biz_source_terminal: globalData.biz_source_terminal,
  })
}

/** The patient has chosen whom the consultation is for. */
export function reportPatientChosen({ sheet, isNewPatient }: Occasion): void {
  // The address is that of the route at this moment, not the one kept in the occasion.
  void trackPayment(SENSOR_EVENT.PAGES_PURCHASE_CONSULTATION_ORDERINFO, {
    doctor_id: sheet.doctorId,
    if_new_consult_confirm_referrer: isNewPatient,
    to_pay_consult_url: getRouteInfo().zh_url,
    pages_pay_consult_type: SERVICE_TYPE[sheet.serviceType],
  })
}

/** The clinic has made the order. */
export async function reportOrder(occasion: Occasion, { doctorId, patientId, orderId }: OrderIds) {
  // Both requests run side by side under one catch: if either fails, answers is undefined and no
  // order event is sent.
  const answers = await Promise.all([
    http.get(doctorsApi.pdRelation, { doctorId }),
    http.get(doctorsApi.doctorServiceTypes, { doctorId }),
  ]).catch(() => undefined)
  if (!answers) return
  const [relation, { online }] = answers
  sensorTrack(SENSOR_EVENT.TO_PAY_CONSULT, {
    ...about(occasion),
    ...popularityOf(relation),
    outpatient_id: patientId,
    order_id: orderId,
    if_online: online,
    if_good_doctor: Boolean(relation.specialtyGoodDoctor),
    good_doctor_disease: relation.specialtyGoodDoctor,
    biz_source_terminal: globalData.biz_source_terminal,
  })
}
