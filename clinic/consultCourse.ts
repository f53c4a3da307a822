/*
 * Holds what a doctor says in a consultation, at the usual pace or against the clock. The
 * patient's words are matched to a complaint, and each step of a course turns that complaint, and
 * the doctor where needed, into messages and cards. Nothing here sends them or counts the steps:
 * the caller has to keep its place and take them in order.
 */
import { articleCard, notices } from './cards/notices.ts'
import { plan, plans, quickSummary, type Finding } from './cards/plans.ts'
import { withMeta, type Sample } from './cards/sample.ts'
import type { Saying } from './conversations.ts'
import type { Doctor } from './doctors/doctor.ts'
import { articleAbout } from './doctors/writings.ts'
import { voiceAddress } from './sound.ts'

/**
 * Names no sender: `Conversations.say` fills in the doctor, and whoever speaks for the patient
 * must set `from`.
 */
export const text = (msgDesc: string): Saying => ({ msgType: 'MsgText', msgDesc })

export interface Complaint extends Finding {
  /**
   * Keep the `g` flag off: with it `test` would remember its position, and the next patient's
   * words could be missed.
   */
  words: RegExp
  /** what a doctor wants to know first */
  question: string
}

/**
 * The order decides, as the first match wins: 头晕，睡不好 fits both 睡 and 头, and becomes 失眠 because
 * that entry comes first.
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

const unclear: Complaint = {
  words: /^/,
  question: '这种情况有多久了？之前看过医生、吃过什么药吗？',
  disease: '体虚乏力',
  diagnosis: '气血两虚证',
}

/**
 * There is a complaint for any words, even for none: what fits no entry gets the general question
 * and 体虚乏力.
 */
export const complaintIn = (words: string): Complaint =>
  complaints.find(complaint => complaint.words.test(words)) ?? unclear

/** What a doctor says next, and sends. */
export type Step = (complaint: Complaint, doctor: Doctor) => (Saying | Sample)[]

/** how many steps of `course` ask what patients tell by the form, too */
export const ASKING = 2

/** How a consultation goes: each time the patient speaks, the doctor takes a step. */
export const course: Step[] = [
  ({ question }) => [text(question), notices.MsgInquiry2],
  () => [text('明白了。请在自然光下拍一张舌面照片发给我，我看看舌苔。')],
  ({ disease, diagnosis }) => [
    { msgType: 'MsgSound', msgDesc: voiceAddress(6), clientMeta: '6' },
    text(
      `从您说的来看，是${diagnosis}。先把作息调过来，晚上十一点前睡，少吃生冷油腻。药方开好了，您看一下。`,
    ),
    plan({ disease, diagnosis }),
  ],
  ({ disease }, doctor) => {
    // Not every disease has an article by this doctor; without one the step sends a single text
    // and no card.
    const article = articleAbout(doctor, disease)
    return article
      ? [text('平时怎么养护，可以看看这篇文章。还有其他想问的吗？'), articleCard(article)]
      : [text('平时饮食清淡，早点休息，别太劳累。还有其他想问的吗？')]
  },
  () => [
    text('好的，那今天先到这里。过两周来复诊，看看调理的效果。'),
    { msgType: 'MsgEndOrder', msgDesc: '问诊已结束' },
    notices.MsgApplyForComment,
    plans.MsgBuyFollowUp,
  ],
]

/**
 * The first two steps below each send such a form after their text, both with status 0.
 */
const form = (msgType: Saying['msgType']): Saying => withMeta(msgType, { status: 0 })

/** Against the clock the doctor asks by forms, and for an end as soon as all is said. */
export const quickCourse: Step[] = [
  ({ question }) => [text(question), form('MsgMedicalHistory')],
  () => [text('明白了。请在自然光下拍舌面照片发给我，我看看舌苔。'), form('MsgApplyForConsultPhoto')],
  ({ disease, diagnosis }) => [
    text(`从您说的来看，是${diagnosis}。小结和药方写好了，您看一下，有不明白的可以问我。`),
    quickSummary({ disease, diagnosis }),
  ],
  () => [
    text('按小结里说的调养就好，药吃完后再来复诊。没有其他问题的话，今天先到这里。'),
    { msgType: 'MsgDoctorApplyEndOrder' },
  ],
]
