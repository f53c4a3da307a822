import { articleCard, notices } from '../cards/notices.ts'
import { plan, plans, quickSummary } from '../cards/plans.ts'
import { withMeta, type Sample } from '../cards/sample.ts'
import type { Complaint } from '../consultations/complaints.ts'
import type { Doctor } from '../doctors/doctor.ts'
import { articleAbout } from '../doctors/writings.ts'
import type { Saying } from './conversations.ts'
import { voiceAddress } from './sound.ts'

export const text = (msgDesc: string): Saying => ({ msgType: 'MsgText', msgDesc })

/** What a doctor says next, and sends. */
export type Step = (complaint: Complaint, doctor: Doctor) => (Saying | Sample)[]

/** how many steps of `course` ask what patients tell by the form, too */
export const ASKING = 2

const prescribe: Step = ({ disease, diagnosis }) => [
  text(`从您说的来看，是${diagnosis}。先把作息调过来，晚上十一点前睡，少吃生冷油腻。药方开好了，您看一下。`),
  plan({ disease, diagnosis }),
]

/** How a consultation goes: each time the patient speaks, the doctor takes a step. */
export const course: Step[] = [
  ({ question }) => [text(question), notices.MsgInquiry2],
  () => [text('明白了。请在自然光下拍一张舌面照片发给我，我看看舌苔。')],
  (...told) => [{ msgType: 'MsgSound', msgDesc: voiceAddress(6), clientMeta: '6' }, ...prescribe(...told)],
  ({ disease }, doctor) => {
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

/** By phone, what the first steps ask is asked in the call. */
export const phoneCourse: Step[] = [
  (...told) => [notices.MsgCallSound, ...prescribe(...told)],
  ...course.slice(ASKING + 1),
]

const form = (msgType: Saying['msgType']): Saying => withMeta(msgType, { status: 0 })

/** Against the clock the doctor asks by forms what the guidance hasn't asked, and for an end as soon as all is said. */
export const quickCourse: Step[] = [
  () => [
    text('您说的情况我看到了。以前得过什么病？对药物或者食物过敏吗？请填一下。'),
    form('MsgMedicalHistory'),
  ],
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
