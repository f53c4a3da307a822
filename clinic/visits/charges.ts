import { visitCharge } from '../cards/bookings.ts'
import { cardsFor } from '../cards/scene.ts'
import type { Conversation } from '../chat/conversations.ts'
import type { Clinic, State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import type { BookedVisit } from './visit.ts'

/** Something that a visit costs beside its fee. */
export interface VisitCharge {
  chargeId: string
  /** the visit */
  orderId: string
  name: string
  /** yuan */
  money: number
  remark: string
  status: 'due' | 'paid' | 'refunded'
  /** milliseconds */
  paidAt?: number
  /** the card by which the doctor asks for it */
  msgId?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    // @force a doctor asks for an extra fee: write to them after a paid visit
    visitCharges: Record<string, VisitCharge>
  }
}

async function cardOf(state: State, visit: BookedVisit, { status, ...charge }: VisitCharge) {
  const { address } = visit
  const [card] = await cardsFor(state, visit, [
    visitCharge({ ...charge, address, isPaid: status === 'paid' }),
  ])
  return card
}

/** The doctor asks for it in the chat. */
async function askForCharge(
  clinic: Clinic,
  visit: BookedVisit,
  fee: Pick<VisitCharge, 'name' | 'money' | 'remark'>,
): Promise<void> {
  const { state, conversations } = clinic
  const chargeId = `m${80001 + Object.keys(state.visitCharges).length}`
  const charge: VisitCharge = { ...fee, chargeId, orderId: visit.orderId, status: 'due' }
  state.visitCharges[chargeId] = charge
  charge.msgId = conversations.say(visit, await cardOf(state, visit, charge)).msgId
}

/** Its card in the chat waits for nobody any more. */
export async function settleCharge(clinic: Clinic, visit: BookedVisit, charge: VisitCharge): Promise<void> {
  Object.assign(charge, { status: 'paid', paidAt: Date.now() })
  if (charge.msgId)
    clinic.conversations.change(visit, charge.msgId, await cardOf(clinic.state, visit, charge))
}

const chargesOf = (state: State, { orderId }: BookedVisit): VisitCharge[] =>
  Object.values(state.visitCharges).filter(charge => charge.orderId === orderId)

/** For a visit that is called off nothing more is asked, and what was paid comes back. */
export function callOffCharges({ state, conversations }: Clinic, visit: BookedVisit): void {
  for (const charge of chargesOf(state, visit)) {
    if (charge.status === 'paid') charge.status = 'refunded'
    else if (charge.msgId) conversations.change(visit, charge.msgId, { deleted: 1 })
  }
}

/** What comes back of a visit that is called off, in yuan. */
export const refundOf = (state: State, visit: BookedVisit): number =>
  chargesOf(state, visit).reduce(
    (sum, { status, money }) => sum + (status === 'refunded' ? money : 0),
    visit.price,
  )

/** Before a visit, patient and doctor only settle what is to be prepared. */
export function answerVisitor(clinic: Clinic, conversation: Conversation): void {
  const { state, conversations } = clinic
  const visit = state.visits[latestOrder(state, conversation)?.orderId ?? '']
  const { pause, late } = state.answers
  if (visit?.stage !== 'confirmed' || !pause || late.includes(visit.doctorId)) return
  const isAsked = chargesOf(state, visit).length > 0
  setTimeout(() => {
    // A reset has made another world.
    if (state.visits[visit.orderId] !== visit) return
    const msgDesc = isAsked
      ? '好的，到时工作室见。'
      : '知道了，面诊时我再仔细看。这种情况建议加做一次针刺，费用可以先付，到了就能做。'
    conversations.say(visit, { msgType: 'MsgText', msgDesc })
    if (!isAsked) void askForCharge(clinic, visit, { name: '针刺治疗', money: 120, remark: '面诊当天使用' })
  }, pause).unref()
}
