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

/** What a doctor says to a question between consultations, by what it is about. */
const advice: [words: RegExp, answer: string][] = [
  [
    /[发高低退]烧|烧到|发热|感冒|吐|腹泻|拉肚子|起了?疹|皮疹|过敏了|胸闷|胸痛|出血|便血|怀孕/,
    '这是新的情况，中药先停一停，尽快就近看医生，或者来问诊，弄清楚了再接着吃。如果高烧不退、胸痛或者喘不上气，请马上去医院。',
  ],
  [
    /多久|多长时间|几天|疗程|停药|吃完/,
    '没有新的不舒服，就先把这次的药按方子吃完，一般两周左右能看出变化。吃完来复诊，我看看舌苔，再决定继续、减量还是停药。',
  ],
  [
    /[能以]吃|[能以]喝|吃什么|一起吃|忌|茶|咖啡|奶|酒|辣|水果|海鲜/,
    '饮食清淡些，少吃生冷、辛辣和油腻，吃药期间不喝酒。茶、咖啡、牛奶和西药，都和中药隔开一小时。',
  ],
]
const general = [
  '平时早点休息，饮食清淡，别太劳累。要是还不舒服或者加重了，别拖着，尽快就近看医生，也可以来问诊，我再仔细看看。',
  '光看文字我不好下结论。请来问诊，拍一张舌面照片发给我，我再帮您判断。',
]

/** The first answer that fits and hasn't been said yet. */
export function adviceOn(question: string, talk: Pick<Saying, 'msgDesc'>[]): string {
  const fitting = advice.find(([words]) => words.test(question))
  const answers = fitting ? [fitting[1], ...general] : general
  return answers.find(answer => !talk.some(({ msgDesc }) => msgDesc?.endsWith(answer))) ?? general[1]
}
