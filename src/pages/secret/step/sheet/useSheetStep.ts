/*
 * Loads the clinic's questions, keeps the answers under the consultation's name, and sends or
 * skips them. A refusal is often not an error but a code for the next page, so failures of
 * loading, sending and skipping are all searched for one. Kept answers are settled once the clinic
 * has taken them or the refusal leads elsewhere; otherwise they stay for another attempt.
 */
import { computed } from 'vue'
import { countHit } from '@/analytics/clicks'
import { answersTo } from '@/components/question/questions'
import { useSheet } from '@/components/question/useSheet'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { olderIntakeApi } from '@/server/endpoints/olderIntake'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal, showRefusal } from '@/server/reply'
import type { FormerSheet, QuestionStep } from '@/server/types/inquiry'
import { sheetName } from '../sheetName'
import { isSettled, pageAfter, pageInstead, photoPage } from './nextPage'

/** The older form's questions. Its clinic says by codes which page comes next. */
export function useSheetStep() {
  const { query } = usePage('pages/secret/step/sheet')
  const { patientId = '', doctorId = '', msgId = '', orderId = '', source, isVideoOrder, from } = query
  const isQuick = source === 'quickOrder'
  const { returnTo } = useWayOn()
  const { questions, faulty, open, takeOver, settle, isComplete } = useSheet(sheetName(query))

  async function load(): Promise<QuestionStep> {
    try {
      const step = await http.get(olderIntakeApi.getInquirySheet, query)
      open(step.subject)
      return step
    } catch (reason) {
      const { name, code, message = '' } = refusal(reason, olderIntakeApi.getInquirySheet)
      // Only the codes that end this consultation drop the answers; after other failures they are
      // kept.
      if (isSettled(name)) settle()
      // A failure without a code, or a lost login, leaves the patient on this page. Another code
      // leads away, to the chat if it names no step.
      if (code !== undefined && code !== LOGGED_OUT) {
        if (isQuick) showToast({ title: message })
        await returnTo(pageInstead(name, query))
      }
      // Thrown even after leaving, so that no record is taken as loaded.
      throw reason
    } finally {
      countHit('inquiryPageAdd')
      http.form(olderIntakeApi.chooseNewInquiry, { doctorId, patientId }).catch(() => undefined)
    }
  }
  const step = useRecord(load)

  // The clinic's wish to hide skipping counts only for video orders: with hideJumpInquiry set, a
  // text consultation can still be skipped.
  const canSkip = computed(
    () =>
      from !== 'chat' &&
      !isQuick &&
      source !== 'chatOrder' &&
      !(step.data?.hideJumpInquiry && isVideoOrder === 'true'),
  )

  /** A refusal may name the page that comes next. */
  async function follow(reason: unknown): Promise<void> {
    const { name, data } = refusal(reason, olderIntakeApi.submitInquiry)
    const told = { orderMode: step.data?.orderMode, orderId: name && data?.orderId }
    const next = pageAfter(name, query, told)
    // Without a next page the patient stays and reads the refusal, and the answers aren't settled.
    if (!next) return showRefusal(reason)
    settle()
    await returnTo(next)
  }

  async function send(): Promise<void> {
    countHit('inquiryPageSubmit')
    // True or undefined, never false. The body sends false only for order mode 2, even when the
    // patient came from the chat.
    const isButton = from === 'chat' || undefined
    const reply = await http
      .form(olderIntakeApi.submitInquiry, {
        msgId,
        patientId,
        inquiryAnswerStr: JSON.stringify(answersTo(questions.value)),
        fromButton: step.data?.orderMode === 2 ? false : isButton,
        isVideoOrder: isVideoOrder || undefined,
      })
      .finally(() => countHit('newChatInquirySubmit'))
    // Reached only if the post succeeded; a refusal jumps to follow, which decides for itself
    // whether to settle.
    settle()
    if (reply) await returnTo(photoPage(query, { isVideoOrder }))
  }

  async function skip(): Promise<void> {
    countHit('inquiryPageJump')
    await http.get(olderIntakeApi.jumpInquiry, { doctorId, patientId, msgId })
    settle()
    await returnTo(photoPage(query, { orderId, isVideoOrder }))
  }
  // Sending and skipping both run through here, so they share one busy state and one handling of
  // refusals.
  const { submit, busy } = useSubmit((work: () => Promise<void>) => work().catch(follow))

  const askFormer = (page: { pageNo: number; pageSize: number }) =>
    http.get(olderIntakeApi.inquiryRecordList, { msgId, patientId, ...page })

  async function readFormer({ inquiryId }: FormerSheet) {
    const { topicId } = query
    const road = isQuick ? { source, orderId, topicId } : { source: 'chargeFurther', isVideoOrder }
    const chosen = { from: true, msgId, doctorId, patientId, inquiryId, ...road }
    // The same endpoint as in load, but with an inquiryId it is asked for a former sheet. An alert
    // in the reply means that no questions are handed back.
    const { alert, subject } = await http.get(olderIntakeApi.getInquirySheet, chosen)
    return alert ? undefined : subject
  }

  return {
    step,
    questions,
    faulty,
    canSkip,
    busy,
    /** Without a question there is nothing to send, and nothing that would keep the patient here. */
    send() {
      // An empty list that passes the check is skipped rather than sent, which still tells the
      // clinic and leads on to the pictures.
      if (isComplete((_, at) => at + 1)) void submit(questions.value.length ? send : skip)
    },
    skip: () => submit(skip),
    askFormer,
    readFormer,
    takeOver,
  }
}
