/*
 * Reports three steps of a purchase to analytics: arrival by a marked link, the view of the
 * prices, and the order once it exists. The first two are sent without waiting for them; the
 * order's report first asks the server about the doctor, because its event carries the doctor's
 * specialty.
 */
import { countHitWith } from '@/analytics/clicks'
import { trackPurchasePage, trackPayment } from '@/analytics/consultEvents'
import { SERVICE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT } from '@/analytics/sensor'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { Arrival } from './payRequest'
import type { ServiceKind } from './services'
import type { Wanted } from './useServices'

/** The patient came by a link that says where it stood. */
export function reportArrival({ doctorId, trackEntryType }: Wanted): void {
  if (!trackEntryType) return
  countHitWith({
    projectId: 'buyServicePageAccess',
    bigDataTrackPath: trackEntryType,
    targetId: doctorId,
  })
}

/** The patient is about to see the prices. */
export const reportVisit = (doctorId: string, kind: ServiceKind = 'charge'): void =>
  void trackPurchasePage(SENSOR_EVENT.PAGES_PAY_CONSULT, {
    doctor_id: doctorId,
    pages_pay_consult_type: SERVICE_TYPE[kind],
    if_all: true,
    needReffer: true,
    test_type: '',
  })

interface Order {
  doctorId: string
  patientId?: string
  orderId: string
  /** a key of `SERVICE_TYPE` */
  kind: ServiceKind | 'ask'
}

/** The clinic has made the order. */
export async function reportOrder({ doctorId, patientId, orderId, kind }: Order, { route, wanted }: Arrival) {
  // A failed request counts as no answer: the order then goes unreported, and the caller gets no
  // error from it.
  const relation = await http.get(doctorsApi.pdRelation, { doctorId }).catch(() => undefined)
  if (!relation) return
  const { specialtyGoodDoctor } = relation
  // Awaited outside the catch above, so a rejection here does reach whoever awaits reportOrder. A
  // missing or empty specialty is sent as if_good_doctor false.
  await trackPayment(SENSOR_EVENT.TO_PAY_CONSULT, {
    outpatient_id: patientId,
    to_pay_consult_type: SERVICE_TYPE[kind],
    doctor_id: doctorId,
    if_all: !wanted.isSheet,
    order_id: orderId,
    to_pay_consult_url: route.zh_url,
    to_pay_consult_referrer: route.zh_referrer,
    test_type: '',
    if_good_doctor: Boolean(specialtyGoodDoctor),
    good_doctor_disease: specialtyGoodDoctor,
  })
}
