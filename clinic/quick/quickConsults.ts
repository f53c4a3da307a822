import { withMeta } from '../cards/sample.ts'
import { beginTalk } from '../chat/answers.ts'
import type { Pair } from '../chat/conversations.ts'
import type { Clinic, State } from '../clinic.ts'
import { addOrder, type ConsultOrder } from '../consultations/consults.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'

interface QuickRoom {
  orderId: string
  topicId: string
}

interface Told extends Pair {
  price?: number
  minutes?: number
  /** what hurts, in the patient's words: the doctor answers it */
  complaint?: string
  /** Nobody is free: a doctor answers later. */
  isLeft?: boolean
}

/** Puts a patient through to a doctor. Their time runs from now on, or from the answer to what was left. */
export function openQuickConsult(
  clinic: Clinic,
  { patientId, doctorId, price = 0, minutes = 20, complaint, isLeft }: Told,
): QuickRoom {
  const { state, conversations } = clinic
  const order = addOrder(state, {
    patientId,
    doctorId,
    price,
    personId: state.patients[patientId].personId,
    orderType: 'charge',
    status: 'paid',
    startTime: '',
    isQuick: true,
    ...(isLeft ? { minutes } : { endsAt: Date.now() + minutes * 60_000 }),
  })
  // The guidance has asked for everything already.
  order.formDue = false
  const talk = conversations.of(order)
  beginTalk(clinic, talk, complaint)
  return { orderId: order.orderId, topicId: talk.topicId }
}

/** A consultation whose time is up is over, also when nobody has said so. */
export const isUnderWay = ({ status, endsAt = Infinity }: ConsultOrder): boolean =>
  status === 'paid' && endsAt > Date.now()

/** Whoever has gone home answers no more. */
export const isOffDuty = (state: State, { doctorId, isQuick }: ConsultOrder): boolean =>
  Boolean(isQuick) && !doctorOf(state, doctorId).isOnline

/** The quick consultations that a person's patients are in, the latest one last. */
export const quickConsultsOf = (state: State, { personId }: Pick<Account, 'personId'>): ConsultOrder[] =>
  Object.values(state.consultOrders).filter(
    order => order.isQuick && order.personId === personId && isUnderWay(order) && !isOffDuty(state, order),
  )

/** Says so, once. */
export function endConsult({ conversations }: Clinic, order: ConsultOrder): void {
  if (order.status === 'ended') return
  const { orderId } = order
  order.status = 'ended'
  conversations.say(order, { msgType: 'MsgEndOrder', msgDesc: '问诊已结束', orderId })
  if (order.isQuick) conversations.say(order, { ...withMeta('MsgApplyForComment', { status: 0 }), orderId })
}
