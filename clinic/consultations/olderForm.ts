/*
 * Stops a paid consultation whose form is still due, and names the page that the patient has to
 * fill in next. The pages come in a fixed order: patient, questions, pictures.
 */
import { stepRefusals } from '@/server/endpoints/olderIntake'
import type { Pair } from '../chat/conversations.ts'
import { refuse, type State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import { latestOrder, type ConsultOrder } from './consults.ts'
import { inquiryFor, type Inquiry } from './inquiries.ts'

const messages = {
  TO_PATIENT: '请完善患者信息',
  TO_QUESTIONS: '请填写问诊单',
  TO_PICTURES: '请上传舌照面照',
}

function missingPage({ steps, questions }: Inquiry): keyof typeof messages {
  if (!steps.includes('done')) return 'TO_PATIENT'
  // Skipped questions leave an empty object, which is truthy, so the patient goes on to the
  // pictures; only undefined leads back to the questions.
  return questions ? 'TO_PICTURES' : 'TO_QUESTIONS'
}

/** Refuses a talk whose doctor doesn't know enough yet. */
export const askWhatIsMissing = (state: State, account: Account, pair: Pair): void =>
  askWhatOrderNeeds(state, account, latestOrder(state, pair))

/** The same for one order. */
export function askWhatOrderNeeds(state: State, account: Account, order?: ConsultOrder): void {
  if (order?.status !== 'paid' || !order.formDue) return
  const { orderId, doctorId, patientId } = order
  // Looking up the sheet also begins it if there is none, with what was told before the purchase,
  // and refuses an account that doesn't own the order.
  const page = missingPage(inquiryFor(state, account, order))
  const isVideoOrder = order.orderType === 'video'
  refuse(stepRefusals[page], messages[page], { doctorId, patientId, msgId: '', orderId, isVideoOrder })
}
