import { reactive } from 'vue'
import { firstFault, type Fault } from '@/components/form/useFault'
import { hideToast } from '@/runtime/feedback'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import { http } from '@/server/http'
import type { Feedback, FeedbackQuestion, PasteDays, PasteQuestion } from '@/server/types/patientStep'

const LEAST_PRAISE = 10

/** Whose answers they are. */
interface Ids {
  doctorId: string
  patientId: string
}

/** What the doctor would also like to know: how the last medicine did, a word of thanks, how much paste is wanted. */
export function useFeedback() {
  const state = reactive({
    feedback: {} as Feedback,
    /** the chosen option of each question */
    chosen: {} as Partial<Record<number, number>>,
    texts: {} as Record<number, string>,
    /** the order that may be praised */
    evaluateId: '',
    praise: '',
    paste: {} as PasteQuestion,
    days: undefined as PasteDays | undefined,
  })

  const questions = () => state.feedback.questionList ?? []

  /** A text question shows as long as the option that asks for it is chosen. */
  const isShown = ({ type, idx }: FeedbackQuestion) =>
    type === 1 ||
    questions().some(question =>
      question.options?.some(
        option => option.linkage && option.choose?.[0] === idx && state.chosen[question.idx] === option.idx,
      ),
    )

  async function load(ids: Ids): Promise<void> {
    Object.assign(state, { feedback: {}, chosen: {}, texts: {}, evaluateId: '', praise: '' })
    const feedback = await http.get(inquirySheetApi.feedBackContent, ids)
    for (const { type, idx } of feedback.questionList ?? []) if (type === 5) state.texts[idx] = ''
    state.feedback = feedback
    const { smsId } = feedback
    if (!smsId) return
    // Nobody is told that there is nothing to praise.
    state.evaluateId = await http
      .get(doctorConsultApi.checkNeedEvaluate, { smsId, source: 'inquery' })
      .catch(() => (hideToast(), ''))
  }

  async function askPaste(doctorId: string): Promise<void> {
    state.paste = await http.get(inquirySheetApi.getPasteAskInfo, { doctorId })
  }

  const findPraiseFault = (): Fault<string> | undefined =>
    firstFault<string>([
      state.evaluateId && state.praise.trim().length < LEAST_PRAISE,
      `点赞医生至少${LEAST_PRAISE}个字`,
      undefined,
      2000,
    ])

  function findFault(): Fault<string> | undefined {
    const isMissing = questions()
      .filter(isShown)
      .some(({ type, idx, required }) =>
        type === 1 ? state.chosen[idx] === undefined : required && !state.texts[idx].trim(),
      )
    return firstFault<string>([isMissing, '请选择用药反馈'])
  }

  const answers = () =>
    questions()
      .filter(isShown)
      .map(({ type, idx }) => ({
        idx,
        answer: type === 1 ? `[${state.chosen[idx]}]` : state.texts[idx].trim(),
      }))
      .filter(({ answer }) => answer)

  /** None of it keeps the patient from going on. */
  function send({ doctorId, patientId }: Ids): void {
    const { feedback, evaluateId: orderId, praise } = state
    const { smsId = '', version } = feedback
    if (questions().length) {
      const answer = JSON.stringify(answers())
      const source = 'inquery'
      http
        .post(doctorConsultApi.submitFeedback, { smsId, patientId, answer, source, version })
        .catch(() => undefined)
    }
    if (orderId) {
      const words = { type: '3', desc: praise.trim(), server: -1, effect: null, desc_tags: '' }
      const commentContent = JSON.stringify(words)
      http
        .post(doctorConsultApi.commitComment, { orderId, patientId, doctorId, commentContent })
        .catch(() => undefined)
    }
  }

  function sendDays(ids: Ids): void {
    if (state.paste.showPasteQuestion && state.days) {
      http.post(inquirySheetApi.submitPasteAskInfo, { ...ids, ...state.days }).catch(() => undefined)
    }
  }

  return { state, isShown, load, askPaste, findFault, findPraiseFault, send, sendDays }
}

export type DoctorFeedback = ReturnType<typeof useFeedback>
