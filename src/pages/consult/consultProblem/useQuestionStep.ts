/*
 * Loads the inquiry, opens its questions in a sheet and commits the answers, then goes on to the
 * photos or straight to the confirmation. Sending and skipping share commit and its busy state;
 * they differ in the check for completeness and in the flag that tells the clinic the questions
 * were passed over. Former sheets are listed by askFormer and read one by one by readFormer.
 */
import { watch } from 'vue'
import { openPage } from '@/app/openPage'
import { answersTo } from '@/components/question/questions'
import { useSheet } from '@/components/question/useSheet'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { FormerSheet } from '@/server/types/inquiry'
import { formName, handedOn, inquiryOf } from '../consultQuery'
import { formEvents } from '../formEvents'
import { useAcceptance } from '../useAcceptance'

/** The doctor's own questions, between what hurts and the pictures. */
export function useQuestionStep() {
  const { query } = usePage('pages/consult/consultProblem')
  const inquiry = inquiryOf(query)
  const { orderId } = inquiry
  const record = useRecord(() => http.get(consultFormApi.getPatientInquiryInfo, inquiry))
  const { questions, faulty, open, takeOver, settle, isComplete } = useSheet(formName(query))
  const report = formEvents(query, () => record.data)
  const { isHere } = useWayOn()
  const accepted = useAcceptance(query)

  watch(
    () => record.data,
    info => {
      // An inquiry without questions is opened too, with undefined, and its page is reported like
      // the others.
      if (!info) return
      open(info.selfInquiryPageVo?.subject)
      report('pages_form_details')
    },
  )

  async function commit(button: string, jumpSelfInquiry: boolean): Promise<void> {
    report('click_pages_form', {
      pages_form: '问诊问题',
      click_pages_form_button: button,
      type: record.data?.inquiryType,
    })
    // The answers go along even when the patient skips: what was filled in so far is sent together
    // with the flag.
    const answered = { answers: answersTo(questions.value), jumpSelfInquiry }
    const body = { ...inquiry, commitType: 'INQUIRY_INFO', selfInquiryAnswerVo: answered } as const
    await accepted(http.post(consultFormApi.updatePatientInquiryInfo, body))
    // Only after the clinic has accepted the answers, but before the check below, so that it also
    // happens when the patient has already left the page.
    settle()
    if (!(await isHere())) return
    if (record.data?.consultPicVO?.needStep) {
      // A skipStep from the query is handed on, even 0; without one it is 1.
      await openPage('pages/consult/photos', { ...handedOn(query), skipStep: query.skipStep ?? 1 })
    } else {
      await openPage('pages/consult/confirmPage', handedOn(query))
    }
  }
  const { submit, busy } = useSubmit(commit)

  /** Without a question there is nothing to answer, and nothing that would keep the patient here. */
  function send(button: string): void {
    // While answers are missing, nothing is sent. An empty sheet goes out with the flag set, just
    // as if it were skipped.
    if (isComplete(({ idx }) => idx)) submit(button, !questions.value.length).catch(showRefusal)
  }

  const askFormer = (page: { pageNo: number; pageSize: number }) => {
    // Before the record is there, both go out as empty strings.
    const { inquirySubjectId = '', inquiryVersion = '' } = record.data ?? {}
    return http.get(consultFormApi.getInquiryRecordList, {
      inquirySubjectId,
      inquiryVersion,
      orderId,
      ...page,
    })
  }

  // The sheet is found by its own inquiryId, while orderId remains that of the present order.
  const readFormer = async ({ inquiryId }: FormerSheet) =>
    (await http.get(consultFormApi.getInquiryQuestionnaire, { inquiryId, orderId })).subject

  return {
    record,
    questions,
    faulty,
    busy,
    send,
    // Goes past isComplete, so open questions don't hold it up.
    skip: () => submit('跳过', true).catch(showRefusal),
    askFormer,
    readFormer,
    takeOver,
  }
}
