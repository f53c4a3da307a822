/*
 * Runs the form in which a patient rates a consultation, answers questions about a medicine, or
 * does both. The source in the query picks askReview or askFeedback, and the form they load
 * decides which parts findFault checks and submit sends. What the patient enters lives in told and
 * is kept as a draft until it has been sent or the clinic says that it has it already. Submitting
 * checks first, then sends the parts side by side, and only then forgets the draft and leaves.
 */
import { reactive, ref } from 'vue'
import { countHit } from '@/analytics/clicks'
import { navigateBackOrReLaunch } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import {
  answerText,
  missingAnswer,
  noAnswers,
  type FeedbackAnswers,
} from '@/components/medicine-feedback/answers'
import { createDrafts } from '@/runtime/drafts'
import { hideToast, showToast } from '@/runtime/feedback'
import { onLoginHere, usePage } from '@/runtime/hooks'
import { hideKeyboard } from '@/runtime/keyboard'
import { useEdits } from '@/runtime/use/useEdits'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { medicineFeedbackApi } from '@/server/endpoints/medicineFeedback'
import { reviewsApi } from '@/server/endpoints/reviews'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { sendsAgain } from '@/server/sendsOnce'
import type { DoctorBrief } from '@/server/types/doctorProfile'
import type { Feedback } from '@/server/types/patientStep'
import type { ReviewContent, ReviewStatus } from '@/server/types/review'
import { praiseFor } from './praise'

export interface Told {
  /** 0: none yet */
  stars: number
  tags: string[]
  text: string
  /** how the last medicine did */
  answers: FeedbackAnswers
}

/** What the page asks for. */
interface Form extends ReviewStatus {
  doctor?: DoctorBrief
  /** the consultation to be reviewed; empty when only the medicine is asked about */
  orderId: string
  feedback?: Feedback
}

const LEAST = 10
const QUICK = 0

/** The clinic takes each but once. */
const alreadyThere = {
  ANSWERED: '当前用药反馈已经填写过，不可重复填写',
  REVIEWED: '评论已存在',
}

const drafts = createDrafts<Told>('review')

/** A patient reviews a consultation, or tells how the medicine did, and goes back to the talk with the doctor. */
export function useReview() {
  const { query } = usePage('pages/doctorDetail/thumbs')
  const { source, entryType, doctorId = '', patientId = '', herbOrderId = '', smsId = '' } = query
  const asksMedicine = source === 'feedback'
  // A review's draft lies under its order; without an order in the address, the smsId names it.
  const draftName = query.orderId || smsId

  const told = reactive<Told>({ stars: 0, tags: [], text: '', answers: noAnswers() })
  const show = useEdits(told, () => drafts.keep(draftName, told))
  // The draft is copied into told instead of taking its place, because useEdits and the caller
  // hold that very object.
  const goOn = () => show(() => Object.assign(told, drafts.of(draftName)))
  goOn()
  onLoginHere(goOn)

  const nameOf = (reason: unknown) =>
    refusal(reason, medicineFeedbackApi.getFeedBackContent, reviewsApi.getCommentStatus).name

  /** why there is nothing to write any more */
  const closed = ref('')
  // Serves as a catch handler. A refusal with a name closes the form, and the chain goes on with
  // undefined; any other reason is thrown again for the caller to deal with.
  function close(reason: unknown): undefined {
    const name = nameOf(reason)
    if (!name) throw reason
    hideToast()
    closed.value = alreadyThere[name]
    drafts.forget(draftName)
  }

  async function askReview(): Promise<Form> {
    const { orderId = '' } = query
    // The doctor is only an extra here: when that request fails, the form still loads without one.
    // A failed status request passes through close, which may throw and so fail the whole form.
    const [status, doctor] = await Promise.all([
      http.get(reviewsApi.getCommentStatus, { orderId, herbOrderId, patientId, entryType }).catch(close),
      http.get(doctorProfilesApi.getCommonDoctorInfo, { doctorId, entryType }).catch(() => undefined),
    ])
    return { ...status, orderId, doctor }
  }

  async function askFeedback(): Promise<Form | undefined> {
    const [orderId, feedback] = await Promise.all([
      // Nobody is told that there is nothing to review.
      http.get(medicineFeedbackApi.checkNeedEvaluate, { smsId, entryType }).catch(() => (hideToast(), '')),
      http.get(medicineFeedbackApi.getFeedBackContent, { smsId, patientId, entryType }).catch(close),
    ])
    // With neither an order nor questions the form is undefined, and submit then does nothing.
    if (orderId || feedback) return { orderId: orderId ? String(orderId) : '', feedback }
  }

  const form = useRecord<Form | undefined>(asksMedicine ? askFeedback : askReview)

  function findFault({ orderId, feedback }: Form): string | undefined {
    if (orderId) {
      if (!told.stars) return '请先完成评分'
      if (!told.tags.length) return '请选择评分对应的标签'
      // Spaces at either end don't count: nine characters and a space are still too few.
      if (told.text.trim().length < LEAST) return `给医生点赞至少${LEAST}个字`
    }
    const missing = missingAnswer(feedback?.questionList ?? [], told.answers)
    return (
      missing && (missing.type === 1 ? `请选择：${missing.label ?? ''}` : missing.tip || '请填写用药反馈')
    )
  }

  function sendReview({ orderId }: Form): Promise<unknown> {
    // Needs findFault to have passed: for 0 stars praiseFor gives the same entry as for 5. Tags
    // that belong to another number of stars are left out, and the rest go in the order of the
    // praise list, not of the taps.
    const content: ReviewContent = {
      server: String(told.stars),
      type: praiseFor(told.stars).type,
      desc: told.text,
      desc_tags: praiseFor(told.stars)
        .tags.filter(tag => told.tags.includes(tag))
        .join(),
    }
    return http.post(reviewsApi.commitComment, {
      commentResultUrl: getRouteInfo().referrer || '外部入口',
      orderId,
      herbOrderId,
      patientId,
      doctorId,
      commentContent: JSON.stringify(content),
    })
  }

  function sendFeedback({ feedback }: Form): Promise<unknown> {
    const answer = answerText(feedback?.questionList ?? [], told.answers)
    // A version in the address goes before the one that came with the questions.
    const version = query.version ?? feedback?.version
    return http.post(medicineFeedbackApi.submitFeedback, { smsId, patientId, answer, version })
  }

  const isThere = (reason: unknown) => nameOf(reason) && true
  const parts = { feedback: sendsAgain(sendFeedback, isThere), review: sendsAgain(sendReview, isThere) }
  /** What the clinic has got: whoever tries again after a failure sends only the rest. */
  const sent = new Set<keyof typeof parts>()
  async function sendOnce(part: keyof typeof parts, form: Form): Promise<void> {
    if (sent.has(part)) return
    await parts[part](form).catch(close)
    // Reached also when close accepted the refusal, since the clinic has that part then. Any other
    // failure throws before this line, so the part goes out again at the next try.
    sent.add(part)
  }

  const { submit, busy } = useSubmit(async () => {
    hideKeyboard()
    const { data } = form
    if (!data) return
    const title = findFault(data)
    if (title) return showToast({ title, duration: 2000 })
    countHit(asksMedicine ? 'feedbackPageSubmit' : 'commendPageSubmit')
    try {
      // The first failure ends the wait, but the other part runs on and may still be marked as
      // sent.
      await Promise.all([
        data.feedback && sendOnce('feedback', data),
        data.orderId && sendOnce('review', data),
      ])
    } catch (reason) {
      return showRefusal(reason)
    }
    // A part that was there already has set closed and dropped the draft, so no success is
    // announced and the page stays until leave is called.
    if (closed.value) return
    drafts.forget(draftName)
    showToast({ title: '评价成功', duration: 2000 })
    await leave()
  })

  const { isHere, returnTo } = useWayOn()
  async function leave(): Promise<void> {
    closed.value = ''
    const { orderId, topicId = '' } = query
    // A quick order returns to its own room only with the matching quickType. With another type,
    // or when the form hasn't loaded, a doctorId leads to the ordinary chat; without one the
    // patient goes back, if still here.
    if (source === 'quickOrder' && form.data?.quickType === QUICK) {
      const room = { topicId, doctorId, orderId, patientId }
      await returnTo('pages/inquiry/quickOrder/quickOrderChat', room)
    } else if (doctorId) await returnTo('pages/inquiry/chat', { patientId, doctorId })
    else if (await isHere()) await navigateBackOrReLaunch()
  }

  return { told, form, closed, submit, busy, leave }
}
