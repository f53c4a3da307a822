/*
 * Holds the optional questions beside the form and sends their answers. Loading fills the feedback
 * questions and, if an order may be praised, its id; the paste question is asked for separately.
 * The fault finders read the same state before the form goes out. The sending methods return at
 * once and swallow failures, so a caller can't learn from them whether anything arrived.
 */
import { reactive } from 'vue'
import { firstFault, type Fault } from '@/components/form/useFault'
import { answerText, missingAnswer, noAnswers } from '@/components/medicine-feedback/answers'
import { hideToast } from '@/runtime/feedback'
import { medicineFeedbackApi } from '@/server/endpoints/medicineFeedback'
import { olderPatientStepApi } from '@/server/endpoints/olderPatientStep'
import { reviewsApi } from '@/server/endpoints/reviews'
import { http } from '@/server/http'
import type { Feedback, PasteDays, PasteQuestion } from '@/server/types/patientStep'

/**
 * Counted after trimming: nine characters and a space are still too few.
 */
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
    answers: noAnswers(),
    /** the order that may be praised */
    evaluateId: '',
    praise: '',
    paste: {} as PasteQuestion,
    days: undefined as PasteDays | undefined,
  })

  const questions = () => state.feedback.questionList ?? []

  async function load(ids: Ids): Promise<void> {
    // Cleared before the request, so that answers meant for one patient aren't left for the next
    // if loading fails. The paste question and the chosen days stay, since they belong to the
    // doctor.
    Object.assign(state, { feedback: {}, answers: noAnswers(), evaluateId: '', praise: '' })
    const feedback = (await http.get(olderPatientStepApi.feedBackContent, ids)) ?? {}
    // Stored before the second request, so the questions can be shown while it runs and even if it
    // fails.
    state.feedback = feedback
    const { smsId } = feedback
    if (!smsId) return
    // Nobody is told that there is nothing to praise.
    state.evaluateId = await http
      .get(medicineFeedbackApi.checkNeedEvaluate, { smsId, source: 'inquery' })
      .catch(() => (hideToast(), ''))
  }

  async function askPaste(doctorId: string): Promise<void> {
    state.paste = (await http.get(olderPatientStepApi.getPasteAskInfo, { doctorId })) ?? {}
  }

  // Praise is required only while evaluateId is set: an empty id makes the condition falsy, and
  // the text may then be of any length.
  const findPraiseFault = (): Fault<string> | undefined =>
    firstFault<string>([
      state.evaluateId && state.praise.trim().length < LEAST_PRAISE,
      `点赞医生至少${LEAST_PRAISE}个字`,
      undefined,
      2000,
    ])

  function findFault(): Fault<string> | undefined {
    return firstFault<string>([missingAnswer(questions(), state.answers), '请选择用药反馈'])
  }

  /** None of it keeps the patient from going on. */
  function send({ doctorId, patientId }: Ids): void {
    const { feedback, evaluateId: orderId, praise } = state
    const { smsId = '', version } = feedback
    // Without questions there is no answer to send, though praise may still go out below.
    if (questions().length) {
      const answer = answerText(questions(), state.answers)
      const source = 'inquery'
      http
        .post(medicineFeedbackApi.submitFeedback, { smsId, patientId, answer, source, version })
        .catch(() => undefined)
    }
    if (orderId) {
      const words = { type: '3', desc: praise.trim(), server: -1, effect: null, desc_tags: '' }
      // The comment travels as a JSON string inside the body, not as a nested object.
      const commentContent = JSON.stringify(words)
      http
        .post(reviewsApi.commitComment, { orderId, patientId, doctorId, commentContent })
        .catch(() => undefined)
    }
  }

  function sendDays(ids: Ids): void {
    // Both are needed: days are sent only if the question was shown and one of its choices was
    // taken.
    if (state.paste.showPasteQuestion && state.days) {
      http.post(olderPatientStepApi.submitPasteAskInfo, { ...ids, ...state.days }).catch(() => undefined)
    }
  }

  return { state, load, askPaste, findFault, findPraiseFault, send, sendDays }
}

export type DoctorFeedback = ReturnType<typeof useFeedback>
