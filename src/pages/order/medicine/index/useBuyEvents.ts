/*
 * Gathers what the analytics events about a medicine order have in common and sends them as the
 * page calls for them. Each event takes its fields from context(), which reads the plan anew at
 * every call, so an event describes the plan at that moment. Two values are kept between events:
 * the doctor relation, fetched once when the first plan arrives, and the pending order id, which
 * ordered() sets and answered() reports. With several prescriptions, viewing and ordering send a
 * summary event and then one event for each prescription.
 */
import { watch } from 'vue'
import { getTweetParams } from '@/analytics/arrival'
import { boughtAgreed } from '@/analytics/boughtAgreed'
import { sensorTrack, trackUnlessFromMessage } from '@/analytics/sensor'
import type { Routes } from '@/runtime/route'
import { doctorsApi } from '@/server/endpoints/doctors'
import { http } from '@/server/http'
import type { DoctorRelation } from '@/server/types/doctorRelation'
import { formateDate } from '@/utils/time'
import type { AlertDialog } from '../alertDialog'
import type { PlanItem } from './plan'
import type { BuyPlan } from './useBuyPlan'
import type { Receiver } from './useReceiver'

const VERSION = { buy_medicine_version: '新购药页' }
/**
 * An undefined flag counts as 否.
 */
const yesNo = (is?: boolean) => (is ? '是' : '否')

interface Surroundings {
  query: Routes['pages/order/medicine/index']
  /** where the patient came from, in words */
  referrer: string
  receiver: Receiver
  buyPlan: BuyPlan
}

/** What the page tells the analytics about the plan, what is tapped on it, and the order. */
export function useBuyEvents({ query, referrer, receiver, buyPlan: { plan } }: Surroundings) {
  const { diagnosisId = '', sensorSecretPrescId } = query
  // Empty until the request in viewed() settles; events sent earlier carry undefined for the
  // relation and the score.
  let relation: Partial<DoctorRelation> = {}
  /** what is being paid; another price makes another order */
  let pendingOrder = ''
  // A price that fails puts the former plan back with the same count, so the order id survives it;
  // only a new price clears it.
  watch(
    () => plan.value?.pricing,
    () => (pendingOrder = ''),
  )

  // The fields come in small groups, because the events need different selections and spread just
  // those. Before the first plan the defaults apply: one prescription, an empty list, no doctor.
  function context() {
    const {
      sensorsData = {},
      diagnosisList = [],
      doctorInfo,
      personId,
      multi = false,
      recommended,
    } = plan.value ?? {}
    // The recommendations date from the first price and are carried through later ones, so this
    // stays the clinic's first proposal whatever the patient picks since. It is undefined when the
    // page's prescription isn't in the plan.
    const first = recommended?.find(choice => choice.diagnosisId === diagnosisId)
    return {
      multi,
      personId,
      item: diagnosisList.find(item => item.diagnosisId === diagnosisId),
      sum: { sum_prescription_id: sensorsData.sumDiagnosisId },
      kind: { medicine_order_type: sensorsData.medicineOrderType },
      prescriptions: {
        if_multi_prescriptions: sensorsData.ifMultiPrescriptions,
        prescriptions_number: sensorsData.prescriptionsNumber,
      },
      available: {
        if_sub_prescriptions: sensorsData.ifSubPrescriptions,
        available_prescriptions_number: diagnosisList.length,
      },
      doctor: {
        doctor_id: doctorInfo?.doctorId,
        doctor_patient_relationship: relation.scanQrcodeRelation,
        doctor_patient_consult_relationship: relation.consultRelation,
      },
      score: { doctor_recommend_score: relation.doctorRecommendScore },
      consultation: { consultation_order_number: sensorsData.consultationOrderNumber },
      agreed: {
        fixedprescription_id: multi ? '' : (first?.secretPrescriptionId ?? ''),
        fixedprescription_vision: multi ? '' : (first?.secretPrescriptionVersion ?? ''),
      },
      proposal: {
        recommended_pharmacy: multi ? '' : first?.pharmacyName,
        recommended_express: multi ? '' : first?.postCompanyName,
      },
      change: { change_doctor_pharmacy: multi ? '' : first?.changeDoctorPharmacy },
    }
  }

  async function viewed(): Promise<void> {
    const doctorId = plan.value?.doctorInfo?.doctorId ?? ''
    // A failed request gives an empty relation, so the view is still reported, without the
    // relation's fields.
    relation = await http.get(doctorsApi.pdRelation, { doctorId }, { silent: true }).catch(() => ({}))
    // This has to follow the await: context() copies the relation's fields when called, and an
    // earlier call would miss them.
    const { multi, personId, sum, kind, prescriptions, available, doctor, score, ...rest } = context()
    trackUnlessFromMessage('view_medicine_order', {
      prescription_id: diagnosisId,
      ...score,
      ...doctor,
      ...rest.consultation,
      view_medicine_order_referrer: referrer,
      ...getTweetParams(),
      to_do_type: query.typeDes ?? '',
      to_do_remind_state: query.statusDisplay ?? '',
      ...kind,
      ...rest.proposal,
      ...rest.change,
      ...prescriptions,
      ...available,
      ...VERSION,
      patient_id: personId,
    })
    if (multi) {
      // Taken from the recommendations, not from the current choices, as the view is about what
      // was proposed.
      for (const choice of plan.value?.recommended ?? []) {
        sensorTrack('view_multi_medicine_order', {
          prescription_id: choice.diagnosisId,
          ...sum,
          recommended_pharmacy: choice.pharmacyName,
          recommended_express: choice.postCompanyName,
          change_doctor_pharmacy: choice.changeDoctorPharmacy,
        })
      }
    }
    if (plan.value?.medicalInsuranceSource) {
      const patientId = plan.value.diagnosisList[0]?.patientId
      // The undefined must come after the spread query to override the share key in it.
      sensorTrack('insurance_payment_page', { ...query, shareKey: undefined, personId, patientId })
    }
    if (sensorSecretPrescId)
      await boughtAgreed(sensorSecretPrescId, query.numberOfCopies, {
        ...doctor,
        medicine_order_buy_referrer: referrer,
        patientId: personId,
      })
  }

  // The plan is first set by the first successful price, so later prices don't count as further
  // views. The watcher isn't immediate: it has to be in place before that price arrives.
  watch(plan, viewed, { once: true })

  // With several prescriptions the tapped item's id is reported, and the page's id when no item is
  // given. On a page opened for A, a tap on B reports B; if the plan isn't multi, it reports A.
  function tapped(area: string, item?: PlanItem): void {
    const { multi, sum, prescriptions, doctor, score, proposal } = context()
    // Spreading false adds nothing, so with several prescriptions the recommended fields are
    // absent here, where other events send them as empty strings.
    sensorTrack('click_view_medicine_order', {
      prescription_id: (multi && item?.diagnosisId) || diagnosisId,
      sum_prescription_id: multi ? sum.sum_prescription_id : '',
      ...score,
      ...doctor,
      ...prescriptions,
      click_view_medicine_order_area: area,
      ...(!multi && proposal),
    })
  }

  // The item's diagnosisId shadows the page's. The courier code calls this before it checks the
  // address, so the tap counts even if the courier isn't taken in the end.
  function tookQuickExpress({ diagnosisId }: PlanItem, name: string): void {
    const { personId, sum, prescriptions } = context()
    sensorTrack('medicine_order_rapid_delivery_click', {
      prescription_id: diagnosisId,
      ...sum,
      select_popup_type: name,
      outpatient_id: personId,
      ...prescriptions,
      ...VERSION,
    })
  }

  function ordered(orderId: string | undefined, isOtherPayWay: boolean): void {
    // Without an order id the former one is cleared too, so a later alert isn't linked to it.
    pendingOrder = orderId ?? ''
    const { multi, personId, item, sum, kind, prescriptions, available, doctor, score, ...rest } = context()
    // Shared by the summary and the events for each prescription. The total is that of the whole
    // plan: with two prescriptions for 300 together, both events say 300, so they mustn't be added
    // up.
    const common = {
      total_fee: plan.value?.totalFee?.totalMoney,
      ...doctor,
      ...score,
      ...rest.consultation,
      click_buy_now_referrer: referrer,
      ...getTweetParams(),
      ...kind,
      if_change_payment: yesNo(isOtherPayWay),
    }
    sensorTrack('click_buy_now', {
      prescription_id: diagnosisId,
      patient_id: personId,
      ...rest.agreed,
      ...common,
      ...rest.proposal,
      ...prescriptions,
      ...available,
      if_coordinates: yesNo(receiver.addressInfo.value.hasGeographicCoordinate),
      if_change_pharmacy: multi ? '' : yesNo(item?._ifChangePharmacy),
      if_change_express: multi ? '' : yesNo(item?._ifChangeExpress),
      ...VERSION,
      medicineorder_id: orderId,
    })
    if (!multi) return
    // The defaults on each item also stem from the first price, and the change flags compare the
    // current choice with them.
    for (const each of plan.value?.diagnosisList ?? []) {
      sensorTrack('click_multi_buy_now', {
        prescription_id: each.diagnosisId,
        ...sum,
        ...common,
        recommended_pharmacy: each._defaultRecommendPharmacy,
        recommended_express: each._defaultRecommendExpress,
        if_change_pharmacy: yesNo(each._ifChangePharmacy),
        if_change_express: yesNo(each._ifChangeExpress),
      })
    }
  }

  // Takes the context from its caller and passes on the doctor's id alone, without the relation.
  const popup = ({ prescriptions, doctor, kind, agreed, personId }: ReturnType<typeof context>) => ({
    view_medicine_order_referrer: referrer,
    prescription_id: diagnosisId,
    outpatient_id: personId,
    ...agreed,
    doctor_id: doctor.doctor_id,
    ...kind,
    ...prescriptions,
  })

  const alerted = (name?: string) =>
    trackUnlessFromMessage('block_drug_popup_exposure', {
      ...popup(context()),
      block_exposure_popup_type: name,
      ...VERSION,
      popup_exposure_time: formateDate(Date.now(), 's'),
    })

  function answered({ name }: AlertDialog, button = ''): void {
    // An alert without a name leaves no click event.
    if (name === undefined) return
    // The order id is empty unless an order was placed at the current price.
    trackUnlessFromMessage('block_drug_popup_click', {
      ...popup(context()),
      block_drug_popup_type: name,
      block_drug_popup_click_name: button,
      Medicineorder_id: pendingOrder,
    })
  }

  return { tapped, tookQuickExpress, ordered, alerted, answered }
}

export type BuyEvents = ReturnType<typeof useBuyEvents>
