/*
 * Gathers what is known about the prescription, the doctor and the order, and sends it to the
 * analytics. A new baseInfo triggers the view event by itself; the others are sent when the
 * payment, the couriers or the alerts call for them. Their fields come from context, read at the
 * moment of sending. The order id is shared state that the payment fills in.
 */
import { ref, watch, type Ref } from 'vue'
import { getTweetParams } from '@/analytics/arrival'
import { boughtAgreed } from '@/analytics/boughtAgreed'
import { sensorTrack, trackUnlessFromMessage } from '@/analytics/sensor'
import type { Routes } from '@/runtime/route'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { DoctorRelation } from '@/server/types/doctorRelation'
import type { ExpressVO } from '@/server/types/singlePurchase'
import { formateDate } from '@/utils/time'
import type { Notice } from './conditions'
import type { SinglePurchase } from './useSinglePurchase'

/**
 * The consent step sends the same label with its own event, so the two have to change together.
 */
const VERSION = { buy_medicine_version: '历史购药页' }

/** What is told about an alert. */
type Told = Pick<Notice, 'name' | 'missing'>

interface Surroundings {
  query: Routes['pages/order/medicine/indexOld']
  /** where the patient came from, in words */
  referrer: string
  purchase: SinglePurchase
}

/** What the page tells the analytics about the prescription, its alerts and the order. */
export function useSingleEvents({ query, referrer, purchase: { baseInfo, sale } }: Surroundings) {
  const { diagnosisId = '', sensorSecretPrescId, sensorEntry } = query
  // Empty until the payment has made an order; useSinglePayment writes it, and the events here
  // read it.
  const orderId = ref('')

  // A failed request gives an empty object, so the event is still sent, with the relationship
  // fields undefined. The request is silent because the patient has no part in it.
  const relation = (): Promise<Partial<DoctorRelation>> =>
    http
      .get(doctorsApi.pdRelation, { doctorId: baseInfo.value?.doctorId ?? '' }, { silent: true })
      .catch(() => ({}))

  // Split into groups because the events need different ones: each spreads the groups it wants.
  // Before baseInfo has come the fields are undefined, except for the prescription id and the two
  // that fall back to an empty string.
  function context() {
    const { doctorId, patientId, medicineOrderType, secretPrescriptionInfo } = baseInfo.value ?? {}
    return {
      doctor: { doctor_id: doctorId, prescription_id: diagnosisId },
      kind: { medicine_order_type: medicineOrderType },
      patient: { outpatient_id: patientId },
      agreed: { fixedprescription_id: secretPrescriptionInfo?.secretPrescriptionId ?? '' },
      version: secretPrescriptionInfo?.version ?? '',
    }
  }

  // The order number comes from baseInfo and the rest of the relationship from the doctor's reply,
  // so a failed reply still leaves the number in the event.
  const relations = ({
    doctorRecommendScore,
    scanQrcodeRelation,
    consultRelation,
  }: Partial<DoctorRelation>) => ({
    doctor_recommend_score: doctorRecommendScore,
    consultation_order_number: baseInfo.value?.consultationOrderNumber,
    doctor_patient_relationship: scanQrcodeRelation,
    doctor_patient_consult_relationship: consultRelation,
    ...getTweetParams(),
  })

  async function viewed(): Promise<void> {
    const known = await relation()
    // Read after the wait, so the event carries the baseInfo that is current when the reply
    // arrives.
    const { doctor, kind } = context()
    trackUnlessFromMessage('view_medicine_order', {
      ...doctor,
      ...kind,
      ...relations(known),
      ...VERSION,
      view_medicine_order_referrer: referrer,
    })
    // A patient who came by an agreed prescription gives a second event, which reuses the
    // relationship already fetched.
    if (sensorEntry === 'secretPresc' && sensorSecretPrescId)
      await boughtAgreed(sensorSecretPrescId, query.numberOfCopies, {
        doctor_id: doctor.doctor_id,
        medicine_order_buy_referrer: referrer,
        doctor_patient_relationship: known.scanQrcodeRelation,
        doctor_patient_consult_relationship: known.consultRelation,
      })
  }
  // Each replaced baseInfo counts as a view, a reload of the page included.
  watch(baseInfo, () => void viewed())

  // Sent for each tap that isn't on an order already paid, even if something is still missing. The
  // payment doesn't wait for it, so a slow relationship request holds nobody up.
  async function tappedPay(): Promise<void> {
    const known = await relation()
    const { doctor, kind, agreed, version } = context()
    sensorTrack('click_buy_now', {
      ...doctor,
      ...kind,
      ...agreed,
      ...relations(known),
      ...VERSION,
      fixedprescription_vision: version,
      click_buy_now_referrer: referrer,
      total_fee: Number(sale.value.fee?.realPay),
    })
  }

  // Sent when the patient confirms, before the payment channel is chosen, so on a first attempt
  // the order id is still empty.
  function confirmed(): void {
    const { doctor, patient, agreed, version } = context()
    sensorTrack('click_buy_confirm', {
      ...doctor,
      ...patient,
      ...agreed,
      fixed_prescription_version: version,
      Medicineorder_id: orderId.value,
    })
  }

  function tookQuickExpress({ postCompanyName, needConfirmShansongAddress }: ExpressVO): void {
    sensorTrack('medicine_order_rapid_delivery_click', {
      prescription_id: diagnosisId,
      sum_prescription_id: '',
      prescriptions_number: '',
      select_popup_type: postCompanyName,
      if_select_address: needConfirmShansongAddress,
      ...context().patient,
      ...VERSION,
    })
  }

  // What the sight of an alert and the answer to it have in common, so that the two events can be
  // matched.
  function popup() {
    const { doctor, kind, patient, agreed, version } = context()
    return { ...doctor, ...kind, ...patient, ...agreed, fixed_prescription_version: version }
  }

  /** Tells of each alert that comes into sight. */
  function follow(alert: Readonly<Ref<Told | undefined>>): void {
    // The watcher compares objects: a new notice is told again even if its name is the same, while
    // going back to undefined tells nothing.
    watch(alert, told => {
      if (!told?.name) return
      sensorTrack('block_drug_popup_exposure', {
        ...popup(),
        block_exposure_popup_type: told.name,
        popup_exposure_time: formateDate(Date.now(), 's'),
        ...(told.missing && {
          missing_medicine_name: told.missing,
          missing_medicine_number: told.missing.length,
        }),
      })
    })
  }

  function answered({ name }: Told, button = ''): void {
    // An alert without a name isn't counted here, just as follow skips it.
    if (!name) return
    sensorTrack('block_drug_popup_click', {
      ...popup(),
      ...VERSION,
      block_drug_popup_type: name,
      block_drug_popup_click_name: button,
      Medicineorder_id: orderId.value,
    })
  }

  return { orderId, tappedPay, confirmed, tookQuickExpress, follow, answered }
}

export type SingleEvents = ReturnType<typeof useSingleEvents>
