import { randomUUID } from 'node:crypto'
import { STEPFROM, type AiGuidanceMessage } from '@/server/types/aiGuidance'
import { isIDCard } from '@/utils/idCard'
import { formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf, savePatient, type Patient } from '../people/patients.ts'
import { hasFreeDoctor } from './quickLevels.ts'

/** How far a person has come with the assistant who leads to whichever doctor is free. */
export interface Guidance {
  /** of `STEPFROM` */
  step: number
  messages: AiGuidanceMessage[]
  /** who is ill; empty until that is known */
  patientId: string
  /** somebody new, as far as they have told */
  newcomer: { nickName: string; ageMonths: number }
  complaints: string[]
}

declare module '../clinic.ts' {
  interface State {
    /** by the id of the person */
    // @force the assistant is at any step of STEPFROM: {"guidances": {"10001": {"step": 12}}}, once its page comes into sight anew
    guidances: Record<string, Guidance>
    /** what patients have complained of before, the latest first, by the patient's id */
    pastComplaints: Record<string, string[]>
    /** How the guidance goes. A test may change it. */
    guidanceDesk: {
      /** the doctors rest: the complaint can be left for them */
      // @force the doctors rest: {"guidanceDesk": {"isClosed": true}}; the time of a complaint that is left then begins with the doctor's answer
      isClosed: boolean
      /** Patients choose the rank of their doctor. Without it they are put through right after the complaint. */
      // @force no choice of ranks: {"guidanceDesk": {"hasLevels": false}}
      hasLevels: boolean
      /** Only the insured may go on, with one of these policies. */
      // @force only the insured go on: {"guidanceDesk": {"policies": ["PA880123"]}}
      policies?: string[]
      /** in which other client the account has begun: 0 in the WeChat mini program, 1 in the app */
      // @force the account has begun at WeChat: {"guidanceDesk": {"otherClient": 0}}
      otherClient?: number
    }
  }
}

const { NAME, NAME_REPEAT, AGE_YEAR, AGE_MONTH, SEX, SYMPTOM, AIEND } = STEPFROM
const { STEP_NEW_PATIENT, STEP_NEW_SYMPTOM, STEP_CHOOSE_QUICK_DOCTOR, STEP_NO_QUICK_DOCTOR } = STEPFROM
const { STEP_ID_CARD, STEP_INSURANCE_NO, STEP_NO_INSURANCE_BLOCK } = STEPFROM

/** What the assistant says, and which answer is wanted. */
type Turn = [step: number, says: string]

export const remark = (from: number, desc: string, more?: Partial<AiGuidanceMessage>): AiGuidanceMessage => ({
  msgId: randomUUID(),
  from,
  desc,
  time: Date.now(),
  ...more,
})

export const namedPatients = (state: State, account: Account): Patient[] =>
  patientsOf(state, account).filter(({ nickName }) => nickName)

export function beginGuidance(state: State, account: Account): Guidance {
  const welcome = state.guidanceDesk.isClosed
    ? remark(1, '您好，医生现在休息，9:00 起接诊。\n您可以先留下病情，或者找其他专家。', {
        msgScene: 'AiGuidanceNoWorkWelcomeText',
      })
    : remark(1, '您好，我是健康助理小青。说说病情，马上为您安排#在线医生#。')
  const question = namedPatients(state, account).length ? '请问是谁#不舒服#？' : '请问患者的#姓名#是？'
  return (state.guidances[account.personId] = {
    step: NAME,
    messages: [welcome, remark(1, question)],
    patientId: '',
    newcomer: { nickName: '', ageMonths: 0 },
    complaints: [],
  })
}

export const askForName: Turn = [STEP_NEW_PATIENT, '请问患者的#姓名#是？']
export const askForComplaint: Turn = [STEP_NEW_SYMPTOM, '请说说#哪里不舒服#，有多久了？']

/** The patient is known. Whoever comes from an insurer shows first that they are insured. */
export function welcomePatient(state: State, guidance: Guidance, patientId: string): Turn {
  guidance.patientId = patientId
  const { nickName } = state.patients[patientId]
  return state.guidanceDesk.policies
    ? [STEP_ID_CARD, `请输入#${nickName}#的身份证号，为您核对保险权益。`]
    : [SYMPTOM, `请问#${nickName}#哪里不舒服，有多久了？`]
}

/** What a doctor will want to know first, by what the patient complains of. */
const questions: [RegExp, string][] = [
  [/睡|失眠|梦/, '是不容易#入睡#，还是半夜#容易醒#？'],
  [/咳|痰|感冒|嗓|鼻|烧|热/, '有没有#发烧#？最高多少度？'],
  [/胃|腹|肚|消化|便|吐/, '饭前还是饭后更不舒服？#大便#怎么样？'],
  [/疹|痒|痘|皮肤/, '长在#哪些部位#？最近换过吃的、用的东西吗？'],
  [/痛|疼|酸|麻|晕/, '多在#什么时候#发作？有没有受过伤？'],
]
const isChild = (state: State, patientId: string) =>
  patientRecord(state.patients[patientId]).ageMonths < 12 * 14

/** The more the patient has told, the less is left to ask. */
function questionAfter(state: State, { complaints, patientId }: Guidance): string | undefined {
  const [complaint, ...more] = complaints
  if (more.length) return
  const question = questions.find(([words]) => words.test(complaint))?.[1]
  if (question) return isChild(state, patientId) ? `${question}\n孩子的#精神和胃口#好吗？` : question
  return /天|周|月|年|小时|昨|今/.test(complaint) ? undefined : '这种情况#多久#了？'
}

/** All is told: whoever is ill chooses a doctor's rank, or is put through. */
export function concludeComplaint(state: State, { complaints, patientId }: Guidance): Turn {
  const complaint = complaints.join('，')
  const former = (state.pastComplaints[patientId] ?? []).filter(each => each !== complaint)
  state.pastComplaints[patientId] = [complaint, ...former]
  if (!hasFreeDoctor(state)) {
    return [
      STEP_NO_QUICK_DOCTOR,
      '现在没有空闲的医生。您可以先把病情#留给医生#，医生会尽快回复，也可以稍后再来。',
    ]
  }
  return state.guidanceDesk.hasLevels
    ? [STEP_CHOOSE_QUICK_DOCTOR, '病情已经记下了。请选择为您看诊的#医生级别#。']
    : [AIEND, '病情已经记下了，马上为您接通医生。']
}

function birthdayBefore(ageMonths: number): string {
  const now = new Date()
  return formateDate(new Date(now.getFullYear(), now.getMonth() - ageMonths, 1).getTime())
}

/** What follows from the patient's answer. */
export function takeAnswer(state: State, account: Account, guidance: Guidance, text: string): Turn {
  const { newcomer } = guidance
  switch (guidance.step) {
    case NAME:
    case NAME_REPEAT:
    case STEP_NEW_PATIENT:
      if (!/^[\p{Script=Han}·]{2,6}$/u.test(text)) {
        return [NAME_REPEAT, '没有听清，请输入患者的#真实姓名#，方便医生开方。']
      }
      newcomer.nickName = text
      return [AGE_YEAR, `请问#${text}#几岁了？不满一岁请输入 0。`]
    case AGE_YEAR:
      newcomer.ageMonths = 12 * Number(text)
      return newcomer.ageMonths ? [SEX, '请问患者的#性别#是？'] : [AGE_MONTH, '宝宝#几个月#了？']
    case AGE_MONTH:
      newcomer.ageMonths = Number(text)
      return [SEX, '请问宝宝的#性别#是？']
    case SEX: {
      if (!/^[男女]$/.test(text)) return [SEX, '请选择患者的#性别#。']
      const { nickName, ageMonths } = newcomer
      const patient = { nickName, birthday: birthdayBefore(ageMonths), sex: text === '女' ? 1 : 0 }
      return welcomePatient(state, guidance, savePatient(state, account, patient))
    }
    case STEP_ID_CARD:
      if (!isIDCard(text)) return [STEP_ID_CARD, '身份证号不正确，请#重新输入#。']
      return [STEP_INSURANCE_NO, '请输入您的#保单号#。']
    case STEP_INSURANCE_NO:
      if (state.guidanceDesk.policies?.includes(text)) return [SYMPTOM, '权益有效。请说说#哪里不舒服#？']
      return [STEP_NO_INSURANCE_BLOCK, '没有查到这份保单的问诊权益，请联系您的#保险公司#。']
    default: {
      guidance.complaints.push(text)
      const question = questionAfter(state, guidance)
      return question ? [STEP_NEW_SYMPTOM, question] : concludeComplaint(state, guidance)
    }
  }
}
