import type { Pair } from '../chat/conversations.ts'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { latestOrder, type ConsultOrder } from './consults.ts'
import { inquiryFor, type Inquiry } from './inquiries.ts'

/** The codes by which the older form's clinic names the page that comes next. */
export const PAGE = { chat: 140001, patient: 140009, questions: 140010, pictures: 140011 } as const

const messages = {
  [PAGE.patient]: '请完善患者信息',
  [PAGE.questions]: '请填写问诊单',
  [PAGE.pictures]: '请上传舌照面照',
}

function missingPage({ steps, questions }: Inquiry): keyof typeof messages {
  if (!steps.includes('done')) return PAGE.patient
  return questions ? PAGE.pictures : PAGE.questions
}

/** Refuses a talk whose doctor doesn't know enough yet. */
export const askWhatIsMissing = (state: State, account: Account, pair: Pair): void =>
  askWhatOrderNeeds(state, account, latestOrder(state, pair))

/** The same for one order. */
export function askWhatOrderNeeds(state: State, account: Account, order?: ConsultOrder): void {
  if (order?.status !== 'paid' || !order.formDue) return
  const { orderId, doctorId, patientId } = order
  const code = missingPage(inquiryFor(state, account, order))
  const isVideoOrder = order.orderType === 'video'
  refuse(code, messages[code], { doctorId, patientId, msgId: '', orderId, isVideoOrder })
}
