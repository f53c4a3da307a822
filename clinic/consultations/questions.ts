import type { FormerSheets, InquiryQuestion, PatientInquiryInfo } from '@/server/types/inquiry'
import { formateDate } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { consultNames } from './consults.ts'
import type { Inquiry } from './inquiries.ts'

const SINGLE = 1
const MULTIPLE = 2
const TEXT = 3

/** Options in their order; the last one excludes the others where several can be chosen. */
const choice = (type: 1 | 2, label: string, ...options: string[]): Omit<InquiryQuestion, 'idx'> => ({
  type,
  label,
  options: options.map((option, at) => ({
    idx: at + 1,
    option,
    normal: type === MULTIPLE && at === options.length - 1 ? 1 : 0,
  })),
})

/** What doctors of Traditional Chinese Medicine ask everybody. */
const questions: InquiryQuestion[] = [
  choice(SINGLE, '您平时怕冷还是怕热？', '怕冷', '怕热', '又怕冷又怕热', '都不明显'),
  choice(MULTIPLE, '最近出汗有什么异常？', '白天容易出汗', '夜里睡着后出汗', '手脚心出汗', '没有异常'),
  choice(MULTIPLE, '最近睡眠怎么样？', '入睡困难', '半夜易醒', '多梦', '醒后疲乏', '睡眠良好'),
  choice(SINGLE, '最近胃口怎么样？', '胃口好', '不想吃', '吃一点就胀', '容易饿'),
  choice(SINGLE, '最近大便怎么样？', '每天成形', '干结难解', '稀软不成形', '时干时稀'),
  { type: TEXT, label: '最近在吃什么药？', placeholder: '请写下药名和用法，没有请写“无”' } as const,
].map((question, at) => ({ ...question, idx: at + 1 }))

const answersIn = ({ questions: answers = {} }: Inquiry) =>
  Object.values(answers).filter(answer => answer && answer !== '[]')

/** How many questions the patient has answered. */
export const answeredCount = (inquiry: Inquiry): number => answersIn(inquiry).length

export const questionsOf = ({ questions: answers = {} }: Inquiry): InquiryQuestion[] =>
  questions.map(question => ({ ...question, answer: answers[question.idx] ?? '' }))

/** What a patient answered, in words. */
export const answersInWords = (inquiry: Inquiry) =>
  questionsOf(inquiry).flatMap(({ label: title, type, options = [], answer = '' }) => {
    const answers =
      type === TEXT
        ? [answer].filter(Boolean)
        : options.filter(({ idx }) => answer.match(/\d+/g)?.includes(String(idx))).map(({ option }) => option)
    return answers.length ? { title, type, answers } : []
  })

/** The sheet in hand, which isn't an earlier one, or only whose it is. */
type Whose = Pick<Inquiry, 'patientId'> & Partial<Inquiry>

/** Earlier sheets of the same patient that the doctor got, the latest first. */
const formerOf = (state: State, { inquiryId, patientId }: Whose): Inquiry[] =>
  Object.values(state.inquiries)
    .filter(other => other.inquiryId !== inquiryId && other.patientId === patientId && answeredCount(other))
    .sort((a, b) => (b.sentAt ?? 0) - (a.sentAt ?? 0))

/** The doctor's questions, as a consultation asks them. On the screen the doctor asks as well. */
export const questionStep = (
  state: State,
  inquiry: Inquiry,
): Pick<PatientInquiryInfo, 'inquirySubjectId' | 'inquiryVersion' | 'selfInquiryPageVo'> => ({
  inquirySubjectId: 's1',
  inquiryVersion: '1',
  selfInquiryPageVo: {
    needStep: true,
    showSkip: inquiry.inquiryType === 'video',
    hasHistory: formerOf(state, inquiry).length > 0,
    subject: questionsOf(inquiry),
  },
})

export function takeAnswers(inquiry: Inquiry, answers: readonly { idx: number; answer?: string }[]): void {
  inquiry.questions = Object.fromEntries(answers.map(({ idx, answer = '' }) => [idx, answer]))
}

/** One of the account's own sheets. */
export function sheetOf(state: State, account: Account, inquiryId = ''): Inquiry {
  const sheet = Object.values(state.inquiries).find(inquiry => inquiry.inquiryId === inquiryId)
  if (!sheet || state.patients[sheet.patientId]?.personId !== account.personId) refuse(40010, '问诊单不存在')
  return sheet
}

/** A page of the earlier sheets whose answers a patient may take over. */
export function formerSheets(
  state: State,
  whose: Whose,
  { pageNo = 1, pageSize = 10 }: { pageNo?: number | string; pageSize?: number | string },
): FormerSheets {
  const former = formerOf(state, whose)
  const start = (Number(pageNo) - 1) * Number(pageSize)
  return {
    totalNum: former.length,
    result: former.slice(start, start + Number(pageSize)).map(sheet => {
      const { doctorHeadUrl, doctorName, departmentName, organName } = briefOf(
        state,
        doctorOf(state, sheet.doctorId),
      )
      return {
        inquiryId: sheet.inquiryId,
        inquiryCreateTime: formateDate(sheet.sentAt ?? 0),
        answerNum: answeredCount(sheet),
        orderType: consultNames[sheet.inquiryType],
        diagnosis: sheet.answers.conditionReport ?? '',
        doctorHeadUrl,
        doctorName,
        department: departmentName,
        organName,
      }
    }),
  }
}

/** What the seeded patient told another doctor last spring. */
export const formerInquiries = (): State['inquiries'] => ({
  c50001: {
    inquiryId: 'q-c50001',
    orderId: 'c50001',
    patientId: 'p1001',
    doctorId: 'd2',
    inquiryType: 'charge',
    steps: [],
    answers: { conditionReport: '入睡困难两个月，半夜易醒，白天乏力' },
    pictures: {},
    questions: { 1: '[1]', 2: '[2]', 3: '[1,2]', 4: '[3]', 5: '[4]', 6: '硝苯地平缓释片，每天一片' },
    sentAt: new Date(new Date().getFullYear() - 1, 3, 12).getTime(),
  },
})
