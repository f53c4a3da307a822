import type {
  ConsultStep,
  InquiryRequest,
  PatientBaseInfo,
  PictureField,
  PictureGroup,
} from '@/server/types/inquiry'
import { topicOf, type Pair } from '../chat/conversations.ts'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { latestOrder, type ConsultOrder } from './consults.ts'

/** What a patient tells the doctor about one consultation. */
export interface Inquiry {
  inquiryId: string
  orderId: string
  patientId: string
  doctorId: string
  inquiryType: ConsultOrder['orderType']
  /** confirmed so far */
  steps: ConsultStep[]
  /** the answers to them, but for what the patient's own record holds */
  answers: Partial<PatientBaseInfo>
  pictures: Partial<Record<PictureField, string[]>>
  /** to the doctor's questions, by number, as the app sends them; missing until they are answered or skipped */
  questions?: Partial<Record<number, string>>
  /** when the doctor got it, in milliseconds */
  sentAt?: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id of the order */
    inquiries: Record<string, Inquiry>
  }
}

/** What names a sheet. */
type SheetIds = Partial<Pick<InquiryRequest, 'orderId' | 'msgId' | 'snapshotId'>>

/** The order itself, or that of the conversation in which the doctor asked for the sheet. */
function orderOf(state: State, { orderId = '', msgId, snapshotId = '' }: SheetIds): ConsultOrder | undefined {
  const talk = Object.values(state.conversations).find(({ messages }) =>
    messages.some(message => message.msgId === msgId),
  )
  return state.consultOrders[orderId || snapshotId] ?? (talk && latestOrder(state, talk))
}

/** The patient told it before they bought anything. */
const isBefore = (state: State, { orderId }: Inquiry) => state.consultOrders[orderId]?.status === 'unpaid'

/** The sheet of an order, begun when it is first asked for. */
export function inquiryFor(state: State, account: Pick<Account, 'personId'>, asked: SheetIds): Inquiry {
  const order = orderOf(state, asked)
  if (order?.personId !== account.personId) refuse(40010, '问诊单不存在')
  const { orderId, patientId, doctorId, orderType: inquiryType } = order
  // What was told before the purchase isn't asked again.
  const told = Object.values(state.inquiries).findLast(
    other => isBefore(state, other) && other.patientId === patientId && other.doctorId === doctorId,
  )
  return (state.inquiries[orderId] ??= {
    inquiryId: `q-${orderId}`,
    orderId,
    patientId,
    doctorId,
    inquiryType,
    steps: [],
    answers: {},
    pictures: {},
    ...(told && {
      steps: told.steps,
      answers: told.answers,
      pictures: told.pictures,
      questions: told.questions,
    }),
  })
}

/** What a patient has told the doctor in their latest consultation: by the form, and in the chat. */
export function wordsOf(state: State, pair: Pair): string {
  const { messages = [] } = state.conversations[topicOf(pair)] ?? {}
  const begin = messages.findLastIndex(({ msgType }) => msgType === 'MsgStartOrder')
  const said = messages.slice(begin + 1).filter(({ from }) => from === pair.patientId)
  const sheet = state.inquiries[latestOrder(state, pair)?.orderId ?? '']
  return [sheet?.sentAt && sheet.answers.conditionReport, ...said.map(({ msgDesc }) => msgDesc)].join()
}

/** The card by which the doctor asks for the sheet, as long as it waits for the patient. */
export function openInvitation(state: State, { doctorId, patientId }: Inquiry, msgId?: string) {
  const talk = state.conversations[topicOf({ doctorId, patientId })]
  return talk?.messages.find(message => message.msgId === msgId && message.msgPayload?.buttonState === 0)
}

/** Whether the doctor still waits for the sheet: before the talk, or by an invitation in it. */
export function isWanted(state: State, inquiry: Inquiry, msgId?: string): boolean {
  const { status, formDue } = state.consultOrders[inquiry.orderId]
  return (formDue && status !== 'ended') || openInvitation(state, inquiry, msgId) !== undefined
}

/** What a doctor of Traditional Chinese Medicine reads before anything else, and what may help. */
const groups: PictureGroup[] = [
  {
    fieldCode: 'tonguePicture',
    required: true,
    limitNum: 1,
    photoFillDesc: '舌面照片',
    preFillUrl: pictureOf('example', 'tongueTop'),
  },
  {
    fieldCode: 'tongueBottom',
    required: true,
    limitNum: 1,
    photoFillDesc: '舌底照片',
    preFillUrl: pictureOf('example', 'tongueBottom'),
  },
  {
    fieldCode: 'facePicture',
    required: true,
    limitNum: 1,
    photoFillDesc: '面部照片',
    preFillUrl: pictureOf('example', 'face'),
  },
  {
    fieldCode: 'clinicalHistory',
    limitNum: 9,
    photoFillDesc: '病历/处方',
    remarks: '过往病历、检查报告或处方',
  },
  {
    fieldCode: 'prescPicture',
    limitNum: 9,
    photoFillDesc: '患处照片',
    remarks: '请在自然光下拍摄',
  },
]

/** What a consultation asks pictures of, with those that it has. */
export const pictureGroups = ({ pictures }: Inquiry): PictureGroup[] =>
  groups.map(group => ({ ...group, values: pictures[group.fieldCode] ?? [] }))
