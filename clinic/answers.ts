/*
 * Plays the doctor in a text consultation. `beginTalk` opens it with a start message and a
 * greeting; after that `answer` counts what the patient has said since that start message and
 * picks the next step of `course`, worded for the first complaint that matches. Both need a paid
 * order that is under way, and both hand their replies to `saySoon`, which says them after
 * `state.answers.pause`. The last step ends the order, and with it the answers.
 */
import { notices } from './cards/notices.ts'
import { plan, plans, type Finding } from './cards/plans.ts'
import type { Sample } from './cards/sample.ts'
import { cardsFor } from './cards/scene.ts'
import { hasAnswered } from './chatPage.ts'
import type { Clinic } from './clinic.ts'
import { latestOrder, type ConsultOrder } from './consults.ts'
import type { Conversation, Saying } from './conversations.ts'
import { doctorOf } from './doctors/doctor.ts'
import { voiceAddress } from './sound.ts'

declare module './clinic.ts' {
  interface State {
    answers: {
      /** milliseconds until a doctor answers; 0: none of them does, and a test plays the doctor */
      pause: number
      /** ids of doctors who leave their patients waiting */
      late: string[]
    }
  }
}

const text = (msgDesc: string): Saying => ({ msgType: 'MsgText', msgDesc })

/**
 * The inherited disease and diagnosis go into the plan card and the spoken verdict; `words` only
 * decides which complaint applies.
 */
interface Complaint extends Finding {
  words: RegExp
  /** what a doctor wants to know first */
  question: string
}

/**
 * The order counts, because the first match wins: someone who writes of both 失眠 and 胃胀 is asked
 * about sleep. A new entry with broad words belongs further down.
 */
const complaints: Complaint[] = [
  {
    words: /睡|失眠|多梦/,
    question: '睡不好有多久了？是入睡难，还是半夜容易醒？白天会不会心慌、乏力？',
    disease: '失眠',
    diagnosis: '心脾两虚证',
  },
  {
    words: /胃|腹|消化|反酸|便/,
    question: '不舒服多在饭前还是饭后？大便是偏干还是偏稀？平时怕吃凉的吗？',
    disease: '胃脘不适',
    diagnosis: '脾胃虚寒证',
  },
  {
    words: /咳|痰|感冒|嗓|鼻/,
    question: '咳嗽几天了？痰是白的还是黄的？有没有发热、怕冷？',
    disease: '咳嗽',
    diagnosis: '风寒袭肺证',
  },
  {
    words: /头|晕/,
    question: '头痛是胀痛还是刺痛？多在什么时候发作？最近量过血压吗？',
    disease: '头痛',
    diagnosis: '肝阳上亢证',
  },
  {
    words: /月经|经期|痛经|更年/,
    question: '周期大概多少天？量多不多，有没有血块？经前会不会胸胀、烦躁？',
    disease: '月经不调',
    diagnosis: '肝郁血虚证',
  },
  {
    words: /腰|腿|颈|肩|膝|关节/,
    question: '疼了多久了？受凉或久坐会加重吗？手脚有没有发麻？',
    disease: '腰腿痛',
    diagnosis: '寒湿痹阻证',
  },
  {
    words: /皮|疹|痒|痘/,
    question: '长在哪些部位？遇热、吃辛辣会不会更痒？方便的话拍张照片给我看看。',
    disease: '湿疹',
    diagnosis: '脾虚湿蕴证',
  },
]

/**
 * Stands in when no complaint matches. It isn't in the list, so its pattern, which fits any text,
 * can't shadow an entry there.
 */
const unclear: Complaint = {
  words: /^/,
  question: '这种情况有多久了？之前看过医生、吃过什么药吗？',
  disease: '体虚乏力',
  diagnosis: '气血两虚证',
}

type Step = (complaint: Complaint) => (Saying | Sample)[]

/** How a consultation goes, by how often the patient has spoken. */
const course: Step[] = [
  ({ question }) => [text(question), notices.MsgInquiry2],
  () => [text('明白了。请在自然光下拍一张舌面照片发给我，我看看舌苔。')],
  ({ disease, diagnosis }) => [
    { msgType: 'MsgSound', msgDesc: voiceAddress(6), clientMeta: '6' },
    text(
      `从您说的来看，是${diagnosis}。先把作息调过来，晚上十一点前睡，少吃生冷油腻。药方开好了，您看一下。`,
    ),
    plan({ disease, diagnosis }),
  ],
  () => [text('平时怎么养护，可以看看这篇文章。还有其他想问的吗？'), notices.MsgArticle],
  () => [
    text('好的，那今天先到这里。过两周来复诊，看看调理的效果。'),
    { msgType: 'MsgEndOrder', msgDesc: '问诊已结束' },
    plans.MsgBuyFollowUp,
  ],
]

/**
 * Only the latest order counts. While its form is still due, when it is a video order, or once it
 * has ended, there is nothing under way and the simulated doctor keeps silent.
 */
const orderUnderWay = ({ state }: Clinic, conversation: Conversation): ConsultOrder | undefined => {
  const order = latestOrder(state, conversation)
  return order?.status === 'paid' && !order.formDue && order.orderType !== 'video' ? order : undefined
}

/** A consultation begins when the patient first comes to talk. */
export function beginTalk(clinic: Clinic, conversation: Conversation): void {
  const order = orderUnderWay(clinic, conversation)
  // A message that carries the order's id shows that this consultation has begun, so coming back
  // to the chat brings no second greeting.
  if (!order || conversation.messages.some(({ orderId }) => orderId === order.orderId)) return
  const { conversations, state } = clinic
  const { orderId } = order
  // This is the mark from which `answer` counts, so it is said at once, even when the doctor is
  // late or the pause is 0.
  conversations.say(conversation, { msgType: 'MsgStartOrder', msgDesc: '问诊开始', orderId })
  const { name } = doctorOf(state, conversation.doctorId)
  void saySoon(clinic, conversation, [text(`您好，我是${name}。请说说哪里不舒服，多久了？`)])
}

/** A simple doctor, so that nobody talks to themselves. */
export function answer(clinic: Clinic, conversation: Conversation): void {
  const order = orderUnderWay(clinic, conversation)
  if (!order) return
  const { messages, patientId } = conversation
  // Starting after the last start message keeps earlier consultations in the same conversation out
  // of the count. With no such message the index is -1, and the slice takes the whole
  // conversation.
  const begin = messages.findLastIndex(({ msgType }) => msgType === 'MsgStartOrder')
  const said = messages.slice(begin + 1).filter(({ from }) => from === patientId)
  // The report from the inquiry form is searched together with the chat, so a complaint named only
  // in the form is still found. A missing report joins as empty text.
  const told = [
    clinic.state.inquiries[order.orderId]?.answers.conditionReport,
    ...said.map(({ msgDesc }) => msgDesc),
  ]
  const complaint = complaints.find(({ words }) => words.test(told.join())) ?? unclear
  // The patient's message must already be in the conversation: the first one gives index 0, the
  // fifth gives 4, and none at all would give -1. A sixth, sent before the ending has been said,
  // gets the last step again.
  void saySoon(clinic, conversation, course[Math.min(said.length, course.length) - 1](complaint))
}

/**
 * Callers don't wait for this: the patient's own request is done before the doctor speaks.
 */
async function saySoon(clinic: Clinic, conversation: Conversation, answers: (Saying | Sample)[]) {
  const { state, conversations } = clinic
  const { pause, late } = state.answers
  if (!pause || late.includes(conversation.doctorId)) return
  const order = latestOrder(state, conversation)
  if (order?.endsAt) conversations.signal(conversation, { msgType: 'MsgInputIng', msgDesc: String(pause) })
  const samples = answers.map(each => (typeof each === 'function' ? each : () => each))
  // Cards are made before the timer starts, so that all sayings of a step come out in one go and
  // in their order.
  const sayings = await cardsFor(state, conversation, samples)
  setTimeout(() => {
    // A reset has made another world.
    if (state.conversations[conversation.topicId] !== conversation) return
    // Must be worked out before the loop, which adds the doctor's own sayings to the conversation.
    const isFirst = order && !hasAnswered(conversation, order)
    for (const saying of sayings) {
      // The order ends before its closing message goes out; from here on `orderUnderWay` finds
      // nothing, and further messages get no answer.
      if (order && saying.msgType === 'MsgEndOrder') order.status = 'ended'
      conversations.say(conversation, saying)
    }
    // Money goes back only to those who wait in vain.
    if (isFirst) conversations.signal(conversation, { msgType: 'MsgUpdateChatButton' })
  }, pause).unref()
}
