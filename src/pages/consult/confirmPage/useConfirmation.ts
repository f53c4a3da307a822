/*
 * Loads the preview of an inquiry, and submits that inquiry when the patient agrees. The same
 * request data serves both calls, so what is sent is what was previewed. The relation to the
 * doctor is fetched once the preview is there and shared by the reports. After the submission is
 * accepted, the type of order decides between the video order and the chat.
 */
import { watch } from 'vue'
import { getDoctorPatientRelation, trackPayment } from '@/analytics/consultEvents'
import { SENSOR_EVENT } from '@/analytics/sensor'
import { pageAddress } from '@/runtime/address'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultConfirmApi } from '@/server/endpoints/consultConfirm'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { InquiryPreview } from '@/server/types/inquiry'
import { inquiryFillType, inquiryOf } from '../consultQuery'
import { leaveForm } from '../leaveForm'
import { useAcceptance } from '../useAcceptance'

const VIDEO = '视频问诊'

/**
 * Whole seconds, rounded down: 2500 milliseconds give 2. A missing time comes in as NaN and stays
 * NaN.
 */
const secondsSince = (time: number) => Math.floor((Date.now() - time) / 1000)

/** What follows once the doctor has everything. */
function nextPage({ doctorId, patientId, orderTypeLabel }: InquiryPreview, orderId?: string) {
  // Any other label, or none, leads to the chat.
  return orderTypeLabel === VIDEO
    ? pageAddress('pages/videoChat/order/status', { doctorId, orderId })
    : pageAddress('pages/inquiry/chat', { doctorId, patientId })
}

/** The patient reads what the doctor will read, and sends it. */
export function useConfirmation() {
  const { query } = usePage('pages/consult/confirmPage')
  // Where both have a field of the same name, that of inquiryOf counts.
  const asked = { ...query, ...inquiryOf(query) }
  const record = useRecord(() => http.get(consultConfirmApi.previewInquiry, asked))
  const { isHere } = useWayOn()
  const accepted = useAcceptance(query)
  // Empty until the watcher below has fetched it; a report sent earlier goes without these two
  // fields.
  let relation: Partial<Awaited<ReturnType<typeof getDoctorPatientRelation>>> = {}

  function report(
    event: string,
    { doctorId = '', patientId, orderTypeLabel }: InquiryPreview,
    more = {},
  ): void {
    const { doctor_patient_relationship, doctor_patient_consult_relationship } = relation
    void trackPayment(event, {
      doctor_id: doctorId,
      doctor_patient_relationship,
      doctor_patient_consult_relationship,
      pages_pay_consult_type: orderTypeLabel,
      Consultationorder_id: query.orderId,
      outpatient_id: patientId,
      if_form_complete: inquiryFillType(query),
      ...more,
    })
  }

  watch(
    () => record.data,
    async preview => {
      if (!preview?.doctorId) return
      // A failed request leaves the relation empty, and the view is then not reported. A tap on
      // the button is reported either way.
      relation = await getDoctorPatientRelation(preview.doctorId).catch(() => ({}))
      if (relation.doctor_patient_relationship !== undefined) {
        report(SENSOR_EVENT.PAGES_FORM_CONFIRM, preview)
      }
    },
  )

  const { submit, busy } = useSubmit(async (preview: InquiryPreview) => {
    report(SENSOR_EVENT.CLICK_PAGES_FORM_CONFIRM, preview, {
      gap_betwee_start_and_confirm: secondsSince(preview.buyTime ?? NaN),
      gap_betwee_pay_and_confirm: secondsSince(Number(query.startTime)),
      if_form_completed: preview.formCompleted,
    })
    // If this fails, the patient stays on the page and send shows the refusal.
    await accepted(http.post(consultConfirmApi.submitPatientInquiry, asked))
    // Asked after the request, since the patient may have left the page meanwhile and shouldn't be
    // moved from elsewhere.
    if (await isHere()) await leaveForm(nextPage(preview, query.orderId))
  })

  return { record, busy, send: (preview: InquiryPreview) => submit(preview).catch(showRefusal) }
}
