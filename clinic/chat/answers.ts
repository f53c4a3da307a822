import type { Sample } from '../cards/sample.ts'
import { cardsFor } from '../cards/scene.ts'
import type { Clinic, State } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import { beginClock, latestOrder, type ConsultOrder } from '../consultations/consults.ts'
import { wordsOf } from '../consultations/inquiries.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { answerVisitor } from '../visits/charges.ts'
import { hasAnswered } from './chatPage.ts'
import { adviceOn, ASKING, course, phoneCourse, quickCourse, text } from './consultCourse.ts'
import type { Conversation, Saying } from './conversations.ts'

declare module '../clinic.ts' {
  interface State {
    answers: {
      /** milliseconds until a doctor answers; 0: none of them does, and a test plays the doctor */
      // @force no doctor answers, and a test speaks in their place: {"answers": {"pause": 0}}
      pause: number
      /** ids of doctors who leave their patients waiting */
      // @force one doctor never answers: talk with away
      late: string[]
    }
  }
}

const orderUnderWay = ({ state }: Clinic, conversation: Conversation): ConsultOrder | undefined => {
  const order = latestOrder(state, conversation)
  const isTalk = order?.orderType === 'charge' || order?.orderType === 'chargePhone'
  return isTalk && order.status === 'paid' && !order.formDue ? order : undefined
}

/** in milliseconds: so long the doctor waits for a word before the call */
const TIME_TO_CALL = 20_000

/** A consultation begins when the patient first comes to talk, perhaps with a complaint that was told before. */
export function beginTalk(clinic: Clinic, conversation: Conversation, complaint?: string): void {
  const order = orderUnderWay(clinic, conversation)
  if (!order || conversation.messages.some(({ orderId }) => orderId === order.orderId)) return
  const { conversations, state } = clinic
  const { orderId } = order
  conversations.say(conversation, { msgType: 'MsgStartOrder', msgDesc: '问诊开始', orderId })
  if (complaint) return hearPatient(clinic, conversation, text(complaint))
  const { name } = doctorOf(state, conversation.doctorId)
  const question = sheetOf(state, order)
    ? '您填的资料我看过了，还有什么要补充的吗？'
    : '请说说哪里不舒服，多久了？'
  void saySoon(clinic, conversation, [text(`您好，我是${name}。${question}${callOf(state, order)}`)], order)
  if (order.orderType !== 'chargePhone') return
  setTimeout(() => {
    // The patient may have spoken first, and a reset has made another world.
    if (!order.step && orderUnderWay(clinic, conversation) === order) answerPatient(clinic, conversation)
  }, TIME_TO_CALL).unref()
}

/** Who has bought a call learns when it comes, and on which phone. */
function callOf({ accounts }: State, { orderType, personId }: ConsultOrder): string {
  if (orderType !== 'chargePhone') return ''
  const phone = Object.values(accounts).find(account => account.personId === personId)?.phoneNumber
  return `我会在10分钟内打您的手机${phone}，请留意接听。`
}

/** What the patient has told by the form, once the doctor has it. */
const sheetOf = ({ inquiries }: State, { orderId }: ConsultOrder) =>
  inquiries[orderId]?.sentAt ? inquiries[orderId] : undefined

/** What a patient says, or sends. A doctor answers it. */
export function hearPatient(clinic: Clinic, talk: Conversation, saying: Saying): void {
  // What comes a second time has been answered.
  const isNew = !talk.messages.some(({ msgId }) => msgId === saying.msgId)
  clinic.conversations.hear(talk, saying)
  if (isNew) answerPatient(clinic, talk)
}

/** A simple doctor, so that nobody talks to themselves. */
export function answerPatient(clinic: Clinic, conversation: Conversation): void {
  const order = orderUnderWay(clinic, conversation)
  if (!order) return answerVisitor(clinic, conversation)
  const sheet = sheetOf(clinic.state, order)
  const complaint = complaintIn(wordsOf(clinic.state, conversation))
  const steps = order.isQuick ? quickCourse : order.orderType === 'chargePhone' ? phoneCourse : course
  // The form has asked what the first steps ask.
  const step = Math.max(order.step ?? 0, sheet && steps === course ? ASKING : 0)
  order.step = step + 1
  const take = steps[Math.min(step, steps.length - 1)]
  void saySoon(clinic, conversation, take(complaint, doctorOf(clinic.state, conversation.doctorId)), order)
}

/** Between consultations a question gets one answer. */
export const answerQuestion = (clinic: Clinic, talk: Conversation, question: string): Promise<void> =>
  saySoon(clinic, talk, [text(`您的问题我看到了。${adviceOn(question, talk.messages)}`)])

async function saySoon(
  clinic: Clinic,
  conversation: Conversation,
  answers: (Saying | Sample)[],
  order?: ConsultOrder,
): Promise<void> {
  const { state, conversations } = clinic
  const { pause, late } = state.answers
  if (!pause || late.includes(conversation.doctorId)) return
  if (order?.endsAt) conversations.signal(conversation, { msgType: 'MsgInputIng', msgDesc: String(pause) })
  const samples = answers.map(each => (typeof each === 'function' ? each : () => each))
  const sayings = await cardsFor(state, conversation, samples)
  setTimeout(() => {
    // A reset has made another world.
    if (state.conversations[conversation.topicId] !== conversation || order?.status === 'ended') return
    const isFirst = order && !hasAnswered(conversation, order)
    for (const saying of sayings) {
      if (order && saying.msgType === 'MsgEndOrder') order.status = 'ended'
      conversations.say(conversation, { ...saying, orderSurplusTime: order && beginClock(order) })
    }
    // Money goes back only to those who wait in vain.
    if (isFirst) conversations.signal(conversation, { msgType: 'MsgUpdateChatButton' })
  }, pause).unref()
}
