/*
 * Sends the usage events of the studio visit page, from arrival to the choice of a time. The
 * events about the price and the booking pass through `report`, which waits for the relation
 * between doctor and patient and spreads it last, so its fields win over others of the same name.
 * The events of the time chooser go out directly and need no doctor.
 */
import { getDoctorPatientRelation, getPayType, trackPurchasePage } from '@/analytics/consultEvents'
import { SERVICE_TYPE } from '@/analytics/labels'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { quiet } from '@/runtime/result'
import type { StudioPageInfo } from '@/server/types/visit'
import { formateDate } from '@/utils/time'

/** Without the clinic's answer an event isn't sent, and nobody is told. */
const report = (event: string, doctorId: string, properties: object): void =>
  void quiet(
    getDoctorPatientRelation(doctorId).then(relation =>
      sensorTrack(event, { doctor_id: doctorId, ...properties, ...relation }),
    ),
  )

export const reportArrival = (doctorId: string): void =>
  void trackPurchasePage(SENSOR_EVENT.PAGES_PAY_CONSULT, {
    doctor_id: doctorId,
    pages_pay_consult_type: SERVICE_TYPE.meetAppointment,
    if_all: true,
    needReffer: true,
    test_type: '',
  })

/** The patient sees the price. */
export const reportInfo = (doctorId: string, { money }: StudioPageInfo): void =>
  report(SENSOR_EVENT.RESERVATION_SERVICE_PURCHASE_PAGE, doctorId, {
    reservation_service_purchase_click_area: sensorUtilFactory.getPreClickArea(),
    appointment_price: Number(money),
  })

export function reportBooking(
  doctorId: string,
  { money, address, meetMode }: StudioPageInfo,
  { patientId, payChannel, isDue }: { patientId: string; payChannel: string | null; isDue: boolean },
): void {
  // The properties are built before the relation is asked for, so the click time is that of the
  // tap and not of the later sending. A `meetMode` other than 1, also a missing one, is reported
  // as having no fixed time.
  report(SENSOR_EVENT.CLICK_APPOINTMENT_RESERVATION_SERVICE, doctorId, {
    outpatient_id: patientId,
    appointment_price: money,
    appointment_pay_type: getPayType(payChannel, isDue),
    doctor_studio_name: address,
    studio_booking_mode: meetMode === 1 ? '固定时间' : '非固定时间',
    click_appointment_reservation_service_time: formateDate(Date.now(), 's'),
  })
}

/**
 * Opening the chooser and confirming a time share this label.
 */
const aboutTime = { select_treatment_time_type: '工作室预约' }
export const reportChooser = () => sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME, aboutTime)
export const reportTime = () => sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME_CONFIRM, aboutTime)
