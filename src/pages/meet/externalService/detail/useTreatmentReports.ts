/*
 * Sends the events of the treatment page: the view, the booking, and the opening and confirming of
 * the time chooser. View and booking go through `report`, which waits for the relation between
 * doctor and patient and adds the details of the treatment; the extra fields of a booking are
 * spread last. The chooser's events are sent at once with a fixed label.
 */
import { getDoctorPatientRelation } from '@/analytics/consultEvents'
import { SENSOR_EVENT, sensorTrack } from '@/analytics/sensor'
import { getRouteInfo } from '@/app/routeInfo'
import { quiet } from '@/runtime/result'
import type { TreatmentPageInfo } from '@/server/types/externalService'

const aboutTime = { select_treatment_time_type: '外治服务' }

/** Counts who looks at a treatment and who books it. */
export function useTreatmentReports(serviceId = '') {
  // Read once at setup, so the events of this page name the same referrer.
  const { zh_referrer } = getRouteInfo()

  /** Without the clinic's answer the event isn't sent. */
  const report = (event: string, info: TreatmentPageInfo, more = {}): void =>
    void quiet(
      getDoctorPatientRelation(info.doctorId).then(relation =>
        sensorTrack(event, {
          doctor_id: info.doctorId,
          external_treatment_service_id: serviceId,
          external_treatment_service_name: info.serviceName,
          external_treatment_service_model: info.meetMode,
          external_treatment_service_time: info.duration,
          external_treatment_service_place: info.address,
          external_treatment_service_price: info.orderPrice,
          doctor_patient_relationship: relation.doctor_patient_relationship,
          doctor_patient_consult_relationship: relation.doctor_patient_consult_relationship,
          external_treatment_service_view_referrer: zh_referrer || '外部入口',
          ...more,
        }),
      ),
    )

  return {
    countView: (info: TreatmentPageInfo) => report(SENSOR_EVENT.EXTERNAL_TREATMENT_SERVICE_VIEW, info),
    // Called at two moments: after the order, with its id, where the doctor sets the time, and
    // otherwise on the tap, where the id is sent as an empty string.
    countBooking: (
      info: TreatmentPageInfo,
      { patientId = '', payChannel, orderId = '' }: BookingReport,
    ): void =>
      report(SENSOR_EVENT.SERVICE_VIEW_CLICK_CONFIRM, info, {
        external_treatment_service_pay_type: payChannel,
        external_treatment_service_paid_price: info.actualPrice,
        external_treatment_service_order_id: orderId,
        outpatient_id: patientId,
      }),
    countChooser: () => sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME, aboutTime),
    countTime: () => sensorTrack(SENSOR_EVENT.SELECT_TREATMENT_TIME_CONFIRM, aboutTime),
  }
}

/**
 * `payChannel` has no default and may be null, so a caller has to state it even when no channel is
 * chosen.
 */
interface BookingReport {
  patientId?: string
  payChannel: string | null
  orderId?: string
}

export type TreatmentReports = ReturnType<typeof useTreatmentReports>
