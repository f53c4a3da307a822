import { codesOf } from '@/server/endpoint'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import type { ConsultPayResult } from '@/server/types/consult'
import type { AppointmentRow } from '@/server/types/personal'
import type { VisitTime } from '@/server/types/visit'
import { treatmentConfirmed, treatmentRequest, visitConfirmed, visitRequest } from '../cards/bookings.ts'
import { cardsFor } from '../cards/scene.ts'
import type { Pair } from '../chat/conversations.ts'
import { refuse, type Clinic, type State } from '../clinic.ts'
import type { ConsultPrice } from '../consultations/consultPrice.ts'
import { addOrder, consultNames, orderUnderWay, reservationOf } from '../consultations/consults.ts'
import { giveBackCoupons, spend } from '../coupons/coupon.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord } from '../people/patients.ts'
import { dice } from '../pictures/dice.ts'
import { callOffCharges, refundOf } from './charges.ts'
import { firstTime, readableTime, roomOf, type Room } from './rooms.ts'

const { INTAKE_DUE, OTHER_UNDER_WAY, BOOKED } = codesOf(studioVisitsApi.meetPay)

/** A patient goes to the doctor's studio, or comes for a treatment. */
export interface BookedVisit extends VisitTime {
  /** also the id of its record in the chat's cards */
  orderId: string
  personId: string
  patientId: string
  doctorId: string
  /** see `roomOf` */
  meetId: string
  /** what is done there; a visit to the studio has none */
  treatment?: { serviceId: string; serviceName: string; duration: string }
  address: string
  /** yuan, before and after the coupon */
  fee: number
  price: number
  payChannel: string
  stage: 'unpaid' | 'waiting' | 'confirmed' | 'over' | 'cancelled'
  /** milliseconds */
  createdAt: number
  paidAt?: number
  /** the patient's number in the studio, and the code of its door; known once the doctor has confirmed */
  queueNumber?: number
  doorCode?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by order */
    visits: Record<string, BookedVisit>
  }
}

/** One of the account's own. */
export function visitOf(state: State, { personId }: Account, orderId = ''): BookedVisit {
  const visit = state.visits[orderId]
  return visit && visit.stage !== 'unpaid' && visit.personId === personId
    ? visit
    : refuse(40010, '订单不存在')
}

export const timeText = ({ startTime }: VisitTime): string => readableTime(startTime) || '等待医生安排时间'

const queueIn = (state: State, { meetId, startTime }: BookedVisit): number =>
  dice(`${meetId} ${startTime}`).pick([1, 2, 3]) +
  Object.values(state.visits).filter(
    other => other.meetId === meetId && other.startTime === startTime && other.queueNumber,
  ).length

/** Moves a paid visit on, and what hangs on it. */
export function moveVisit(clinic: Clinic, visit: BookedVisit, stage: BookedVisit['stage']): void {
  const { state, conversations } = clinic
  if (stage === 'cancelled' && visit.stage !== stage) refund(clinic, visit)
  visit.stage = stage
  if (stage === 'confirmed') {
    visit.queueNumber ??= queueIn(state, visit)
    visit.doorCode ??= String(Math.floor(dice(visit.orderId).between(100_000, 999_999)))
  }
  const order = state.consultOrders[visit.orderId]
  if (!order) return
  order.status = stage === 'over' || stage === 'cancelled' ? 'ended' : 'paid'
  conversations.signal(visit, { msgType: 'MsgUpdateChatButton' })
}

/** The patient reads in the chat what comes back. */
function refund(clinic: Clinic, visit: BookedVisit): void {
  callOffCharges(clinic, visit)
  giveBackCoupons(clinic.state, visit.orderId)
  const money = refundOf(clinic.state, visit)
  const msgDesc = `预约已取消，退款¥${money}将在1-5个工作日内到账`
  if (money) clinic.conversations.say(visit, { msgType: 'MsgRefund', msgDesc, orderId: visit.orderId })
}

async function tell(clinic: Clinic, visit: BookedVisit, isConfirmed: boolean): Promise<void> {
  const { orderId, treatment, address } = visit
  const booking = { orderId, address, time: timeText(visit), serviceName: treatment?.serviceName ?? '' }
  const card = treatment
    ? isConfirmed
      ? treatmentConfirmed(booking)
      : treatmentRequest(booking)
    : isConfirmed
      ? visitConfirmed(booking)
      : visitRequest(booking)
  for (const saying of await cardsFor(clinic.state, visit, [card])) clinic.conversations.say(visit, saying)
}

/** The doctor reads the request after a while, and finds a time where the patient has chosen none. */
export async function confirm(clinic: Clinic, visit: BookedVisit): Promise<void> {
  const { state } = clinic
  if (!visit.startTime || visit.startTime.endsWith('0000')) {
    Object.assign(visit, firstTime(state, roomOf(state, visit.meetId), visit.startTime))
  }
  moveVisit(clinic, visit, 'confirmed')
  await tell(clinic, visit, true)
}

async function paid(clinic: Clinic, visit: BookedVisit): Promise<void> {
  const { state } = clinic
  visit.paidAt = Date.now()
  moveVisit(clinic, visit, 'waiting')
  await tell(clinic, visit, false)
  const { pause, late } = state.answers
  if (!pause || late.includes(visit.doctorId)) return
  setTimeout(() => {
    // A reset has made another world, or the patient has called it off.
    if (state.visits[visit.orderId] === visit && visit.stage === 'waiting') void confirm(clinic, visit)
  }, 2 * pause).unref()
}

/** Refuses a patient who has something else with the doctor, and says what comes first. */
export function checkStudioSale(state: State, pair: Pair): void {
  const consult = { ...pair, isVideo: false }
  const underWay = orderUnderWay(state, consult)
  if (underWay?.formDue) refuse(INTAKE_DUE, '您与该医生的问诊尚未开始，请先完善资料')
  if (underWay) refuse(OTHER_UNDER_WAY, '您与该医生的服务正在进行中，可直接与医生沟通', pair.patientId)
  const reservation = reservationOf(state, consult)
  if (reservation) refuse(BOOKED, consultNames[reservation.orderType])
}

/** Where somebody looks for a time: what they keep there without having paid is free again. */
export function openRoom(state: State, visitor: Account | undefined, meetId?: string): Room {
  const room = roomOf(state, meetId)
  for (const visit of Object.values(state.visits)) {
    const isOwn = visit.meetId === room.meetId && visit.personId === visitor?.personId
    if (isOwn && visit.stage === 'unpaid') visit.createdAt = 0
  }
  return room
}

type Wish = Pick<
  BookedVisit,
  'patientId' | 'doctorId' | 'meetId' | 'treatment' | 'startTime' | 'endTime' | 'payChannel'
>

/** Makes an order that counts once it is paid, or at once when nothing is due. */
export function bookVisit(
  clinic: Clinic,
  { personId }: Account,
  wish: Wish,
  { listPrice: fee, price, coupon }: ConsultPrice,
): ConsultPayResult {
  const { state, payments } = clinic
  const { patientId, doctorId, treatment, startTime, payChannel: channel } = wish
  // Whoever visits the studio talks with the doctor in the chat as well.
  const consult = treatment
    ? undefined
    : addOrder(state, {
        personId,
        patientId,
        doctorId,
        orderType: 'meet',
        status: 'unpaid',
        price,
        startTime,
      })
  if (consult) consult.formDue = false
  const orderId = consult?.orderId ?? `t${70001 + Object.keys(state.visits).length}`
  const { address } = roomOf(state, wish.meetId)
  const visit: BookedVisit = {
    ...wish,
    orderId,
    personId,
    address,
    fee,
    price,
    stage: 'unpaid',
    createdAt: Date.now(),
  }
  state.visits[orderId] = visit
  const title = `${treatment?.serviceName ?? '工作室预约'} · ${doctorOf(state, doctorId).name}`
  const payInfo = payments.create({ title, amount: price, channel, orderId }, () => {
    spend(coupon, orderId)
    void paid(clinic, visit)
  })
  return { success: true, payInfo, orderId, patientId }
}

/** How lists of appointments show the visits of a patient. A visit to the studio that is called off isn't one any more. */
export function visitRows(state: State, patientId: string): AppointmentRow[] {
  return Object.values(state.visits)
    .filter(visit => visit.patientId === patientId && visit.stage !== 'unpaid')
    .filter(({ stage, treatment }) => stage !== 'cancelled' || treatment)
    .map(visit => {
      const { orderId, doctorId, treatment, address, stage, queueNumber } = visit
      const { name, title } = doctorOf(state, doctorId)
      const { nickName, phoneNumber } = patientRecord(state.patients[patientId])
      return {
        orderId,
        appointmentStatus: treatment ? (stage === 'cancelled' ? 92 : 91) : 71,
        appointmentTime: timeText(visit),
        appointmentIndex: treatment ? undefined : queueNumber,
        doctorName: name,
        doctorTitle: title,
        patientName: nickName,
        patientPhoneNumber: phoneNumber,
        organName: treatment?.serviceName,
        organAddress: address,
      }
    })
}
