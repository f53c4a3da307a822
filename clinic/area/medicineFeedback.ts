import { codesOf } from '@/server/endpoint'
import { medicineFeedbackApi } from '@/server/endpoints/medicineFeedback'
import type { FeedbackQuestion } from '@/server/types/patientStep'
import { area, refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'

const { ANSWERED } = codesOf(medicineFeedbackApi.getFeedBackContent)

declare module '../clinic.ts' {
  interface State {
    /** by the message that asks how the medicine does; `answer` once the patient has told */
    medicineFeedbacks: Record<string, { doctorId: string; patientId: string; answer?: string }>
  }
}

const WORSE = 3

const questionList: FeedbackQuestion[] = [
  {
    idx: 1,
    type: 1,
    label: '用药以后，您感觉怎么样？',
    options: [
      { idx: 1, option: '明显好转' },
      { idx: 2, option: '有些好转' },
      { idx: 4, option: '没有变化' },
      { idx: WORSE, option: '有不适', linkage: true, choose: [2] },
    ],
  },
  { idx: 2, type: 5, required: true, placeholder: '请说说哪里不舒服，医生会看到', tip: '请说说哪里不舒服' },
]

/** What is still to be answered by one of the person's patients. */
function openFeedback(state: State, { personId }: Account, smsId = '') {
  const feedback = state.medicineFeedbacks[smsId]
  const isOwn = feedback && state.patients[feedback.patientId]?.personId === personId
  return isOwn && feedback.answer === undefined ? feedback : refuse(ANSWERED, '用药反馈已经填写过')
}

/** Some days after the medicine has come, a message asks how it does. */
export default area(clinic => {
  // @force a message asks how the medicine does, once: pages/doctorDetail/thumbs?source=feedback&smsId=s1&doctorId=d1&patientId=p1001
  clinic.seed('medicineFeedbacks', () => ({ s1: { doctorId: 'd1', patientId: 'p1001' } }))

  clinic.get(medicineFeedbackApi.getFeedBackContent, ({ account, query, state }) => {
    openFeedback(state, account, query.smsId)
    return { questionList, version: 1, smsId: query.smsId }
  })

  clinic.get(medicineFeedbackApi.checkNeedEvaluate, ({ query, state }) => {
    const { doctorId, patientId } = state.medicineFeedbacks[query.smsId ?? ''] ?? {}
    const order = Object.values(state.consultOrders).findLast(
      order => order.doctorId === doctorId && order.patientId === patientId && order.status === 'ended',
    )
    return order && !state.reviews[order.orderId] ? order.orderId : ''
  })

  clinic.post(medicineFeedbackApi.submitFeedback, ({ account, body, state }) => {
    const feedback = openFeedback(state, account, body.smsId)
    feedback.answer = body.answer
    clinic.conversations.hear(feedback, { msgType: 'MsgFullFeedBack' })
  })
})
