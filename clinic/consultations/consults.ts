import type { AfterPayment, ConsultType } from '@/server/types/consult'
import type { State } from '../clinic.ts'

export interface ConsultOrder {
  orderId: string
  personId: string
  patientId: string
  doctorId: string
  orderType: ConsultType | 'meet'
  status: 'unpaid' | 'paid' | 'ended'
  /** yuan, after the coupon */
  price: number
  /** milliseconds */
  createdAt: number
  /** of one that was over before the clinic began, in milliseconds */
  endedAt?: number
  /** The patient still has to tell the doctor what is wrong. */
  formDue: boolean
  /** of a consultation by video: twelve digits from year to minute; empty until the doctor proposes a time */
  startTime: string
  /** of a short consultation against the clock: when it ends, in milliseconds */
  // @force a consultation has a clock: {"consultOrders": {"<id>": {"endsAt": <milliseconds>}}}
  endsAt?: number
  /** of one that was left for a doctor to answer later: how long it lasts from the first answer on */
  minutes?: number
  /** The doctor wanted to end it earlier, and the patient didn't: the message that asked. */
  refusedEnd?: string
  /** how many steps the doctor has taken, as `consultCourse.ts` has them */
  step?: number
  /** with whichever doctor was free first: they talk in a room of its own */
  // @force a quick consultation: the same with isQuick, in pages/inquiry/quickOrder/quickOrderChat?doctorId=…&patientId=…
  // @force its doctor is off duty: {"doctors": {"d1": {"isOnline": false}}}
  isQuick?: boolean
}

/** What patients read of an order. */
export const consultNames: Record<ConsultOrder['orderType'], string> = {
  charge: '图文问诊',
  chargePhone: '电话问诊',
  video: '视频问诊',
  meet: '工作室预约',
}

/** A consultation that a patient has booked in advance. */
export interface Reservation {
  reserveId: string
  patientId: string
  doctorId: string
  orderType: ConsultOrder['orderType']
  hasArrived: boolean
  /** was made from it */
  orderId?: string
  /** a text to read */
  time?: string
  /** what the patient reads when the reservation can't go on yet */
  toastText: string
  /** 1: a fixed time, 2: the doctor proposes one */
  videoMode?: 1 | 2
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    consultOrders: Record<string, ConsultOrder>
    /** by id */
    reservations: Record<string, Reservation>
  }
}

/** Who consults whom, by video or not: the two don't get in each other's way. */
export interface Consult {
  patientId: string
  doctorId: string
  isVideo: boolean
}

const belongsTo =
  ({ patientId, doctorId, isVideo }: Consult) =>
  (other: ConsultOrder | Reservation) =>
    other.patientId === patientId && other.doctorId === doctorId && (other.orderType === 'video') === isVideo

/** What is paid and not over yet. */
export const orderUnderWay = (state: State, consult: Consult): ConsultOrder | undefined =>
  Object.values(state.consultOrders).find(order => order.status === 'paid' && belongsTo(consult)(order))

/** What a patient has bought from a doctor last, be it under way or over. */
export const latestOrder = (
  state: State,
  { patientId, doctorId }: Omit<Consult, 'isVideo'>,
): ConsultOrder | undefined =>
  Object.values(state.consultOrders).findLast(
    order => order.status !== 'unpaid' && order.patientId === patientId && order.doctorId === doctorId,
  )

/** A reservation lasts until the order that was made from it is over. */
export const reservationOf = (state: State, consult: Consult): Reservation | undefined =>
  Object.values(state.reservations).find(
    reservation =>
      belongsTo(consult)(reservation) && state.consultOrders[reservation.orderId ?? '']?.status !== 'ended',
  )

export function addOrder(
  state: State,
  order: Omit<ConsultOrder, 'orderId' | 'createdAt' | 'formDue'>,
): ConsultOrder {
  const orderId = `c${60001 + Object.keys(state.consultOrders).length}`
  // On the phone the patient tells the doctor.
  const formDue = order.orderType !== 'chargePhone'
  return (state.consultOrders[orderId] = { ...order, orderId, createdAt: Date.now(), formDue })
}

/** The doctor has come to what was left for later. Yields the seconds that the two have. */
export function beginClock(order: ConsultOrder): number | undefined {
  const { minutes, endsAt } = order
  if (!minutes || endsAt) return
  order.endsAt = Date.now() + minutes * 60_000
  return minutes * 60
}

/** What the patient still has to do for an order. */
export function afterPayment(state: State, { formDue, patientId }: ConsultOrder): AfterPayment {
  const { nickName, idCard, phoneNumber } = state.patients[patientId]
  return { needSendInquiry: formDue, patientProfileFinished: Boolean(nickName && idCard && phoneNumber) }
}
