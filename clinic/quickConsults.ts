import type { Account } from './accounts.ts'
import type { Clinic, State } from './clinic.ts'
import { addOrder, type ConsultOrder } from './consults.ts'
import { topicOf, type Pair } from './conversations.ts'

/** in milliseconds: so long patient and doctor have */
const DURATION = 20 * 60_000

interface QuickRoom {
  orderId: string
  topicId: string
}

/** Puts a patient through to the doctor who was free first. Their time runs from now on. */
export function openQuickConsult(
  { state }: Pick<Clinic, 'state'>,
  { patientId, doctorId, price = 0 }: Pair & { price?: number },
): QuickRoom {
  const order = addOrder(state, {
    patientId,
    doctorId,
    price,
    personId: state.patients[patientId].personId,
    orderType: 'charge',
    status: 'paid',
    startTime: '',
    isQuick: true,
    endsAt: Date.now() + DURATION,
  })
  // The guidance has asked for everything already.
  order.formDue = false
  return { orderId: order.orderId, topicId: topicOf(order) }
}

/** A consultation whose time is up is over, also when nobody has said so. */
export const isUnderWay = ({ status, endsAt = Infinity }: ConsultOrder): boolean =>
  status === 'paid' && endsAt > Date.now()

/** The quick consultations that a person's patients are in, the latest one last. */
export const quickConsultsOf = (state: State, { personId }: Pick<Account, 'personId'>): ConsultOrder[] =>
  Object.values(state.consultOrders).filter(
    order => order.isQuick && order.personId === personId && isUnderWay(order),
  )
