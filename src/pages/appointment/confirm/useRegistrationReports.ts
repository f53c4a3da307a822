/*
 * Reports a registration to analytics while the patient is still confirming it. Setting it up
 * counts the page's hits and the purchase page, the first change of the offer's loading flag sends
 * the details seen, and the returned function sends each tap. Both later events take their facts
 * from visit and pass through report, which adds the patient's relation to the doctor.
 */
import { watch } from 'vue'
import { countHit } from '@/analytics/clicks'
import { getDoctorPatientRelation, getPayType, trackPurchasePage } from '@/analytics/consultEvents'
import { AFIRM_APPOINTMENT_INFORMATION, CLICK_AFIRM_APPOINTMENT, PAGES_PAY_CONSULT } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import type { Registration } from '@/components/registration/useRegistration'
import { usePaymentStore } from '@/payment/channels'
import { quiet } from '@/runtime/result'
import type { RegistrationPayPage } from '@/server/types/registration'
import { formateDate } from '@/utils/time'

/** Tells of a registration before it is booked: that it was seen, and each tap on the button that books it. */
export function useRegistrationReports({ offer, patientId, time, fee, place }: Registration) {
  const { doctorId } = place
  const payments = usePaymentStore()
  // Read once at set-up, so the view and every tap carry the same area.
  const area = sensorUtilFactory.getPreClickArea()

  // Reads the offer at the moment of the call, so it also works without data. The price is the
  // first amount that isn't zero or unreadable: a consultFee of 0 and an extraMoney of 15 give 15.
  function visit() {
    const data: Partial<RegistrationPayPage> = offer.data ?? {}
    const { appointmentDutyDate = '', appointmentChineseByDayOfWeek = '', grade } = data
    return {
      visiting_time: `${appointmentDutyDate}(${appointmentChineseByDayOfWeek}) ${time.value}`,
      appointment_department: data.doctorDepartment,
      visiting_institution_name: data.organName,
      visiting_institution_label_list: grade ? [grade] : [],
      doctor_id: doctorId,
      visiting_type: data.outPatientType,
      visiting_price: Number(data.consultFee) || Number(data.extraMoney) || 0,
    }
  }

  // The caller has built the properties before the relation is fetched, so they show the state at
  // the tap and not at the answer. If the relation can't be fetched, the event isn't sent.
  async function report(event: string, properties: object): Promise<void> {
    sensorTrack(event, { ...properties, ...(await getDoctorPatientRelation(doctorId)) })
  }

  countHit('appointmentConfirmPageAccess')
  countHit('appointmentConfirmAccess')
  void trackPurchasePage(PAGES_PAY_CONSULT, {
    doctor_id: doctorId,
    pages_pay_consult_type: '预约挂号',
    if_all: true,
    needReffer: true,
  })
  // It watches loading and not data, and stops after the first change: loading the offer again
  // reports nothing more.
  watch(
    () => offer.loading,
    () =>
      quiet(
        report(AFIRM_APPOINTMENT_INFORMATION, { afirm_appointment_information_click_area: area, ...visit() }),
      ),
    { once: true },
  )

  function tapped(): void {
    const tap = {
      afirm_appointment_click_area: area,
      ...visit(),
      outpatient_id: patientId.value,
      appointment_pay_time: formateDate(Date.now(), 's'),
      appointment_pay_type: getPayType(payments.currentChannel, fee.value.isDue),
    }
    // Not awaited, so the tap goes on without waiting for the report.
    void quiet(report(CLICK_AFIRM_APPOINTMENT, tap))
  }
  return { tapped }
}
