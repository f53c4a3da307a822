/*
 * Reports how a patient stands with a doctor and turns a reservation into a consultation order.
 * Both status routes build their reply in `statusOf`, one for a single patient and the other for
 * each patient of the account. `reserveToOrder` writes the new order's id onto the reservation,
 * and `statusOf` reads that same field to say that an order exists.
 */
import { reservationsApi } from '@/server/endpoints/reservations'
import type { ConsultStatusDetail } from '@/server/types/order'
import { area, refuse, type State } from '../clinic.ts'
import {
  addOrder,
  afterPayment,
  orderUnderWay,
  reservationOf,
  type Consult,
  type Reservation,
} from '../consultations/consults.ts'
import { patientOf, patientsOf } from '../people/patients.ts'

/**
 * A reservation takes precedence over an order under way: with both, the status is `reserve`, and
 * the order shows only through `hasInOrder` and, for video, `inVideoOrderId`. `orderUnderWay` is
 * asked only when there is no reservation.
 */
function statusOf(state: State, consult: Consult): ConsultStatusDetail {
  const { patientId, doctorId, isVideo } = consult
  const reservation = reservationOf(state, consult)
  if (!reservation) {
    return {
      patientId,
      doctorId,
      status: orderUnderWay(state, consult) ? 'consulting' : 'unConsult',
    }
  }
  const { reserveId, orderType, hasArrived, orderId, time, toastText, videoMode } = reservation
  return {
    patientId,
    doctorId,
    status: 'reserve',
    reserveId,
    reserveOrderType: orderType,
    reserveTimeHasArrived: hasArrived,
    appointmentTime: time,
    hasInOrder: Boolean(orderId),
    toastText,
    inVideoOrderId: isVideo ? orderId : undefined,
    videoMode,
  }
}

/** Consultations that patients have booked in advance, and the orders that come of them. */
export default area(clinic => {
  // @force 周明远 has booked: by text with d2 for later, with d3 for now; by video with d4 at a fixed time, with d5 whenever the doctor proposes
  clinic.seed('reservations', seed)

  clinic.get(reservationsApi.getDPConsultStatusDetail, ({ query, state }) => {
    const { patientId = '', doctorId = '', orderType } = query
    return statusOf(state, { patientId, doctorId, isVideo: orderType === 'video' })
  })

  clinic.get(reservationsApi.getDPConsultStatus, ({ account, query, state }) => {
    // `originalType` decides when it is given and `orderType` is merely its default, so `charge`
    // with an original type of `video` looks for video reservations.
    const { doctorId = '', orderType, originalType = orderType } = query
    const isVideo = originalType === 'video'
    return patientsOf(state, account).map(({ patientId }) =>
      statusOf(state, { patientId, doctorId, isVideo }),
    )
  })

  clinic.post(reservationsApi.reserveToOrder, ({ account, body, state }) => {
    const { patientId } = patientOf(state, account, body.patientId)
    const { doctorId, orderType, confirmAdvance } = body
    const isVideo = orderType === 'video'
    // An insured reservation is found by its own id and wins over the lookup by patient, doctor
    // and type. The order then takes its type from the reservation, not from the request.
    const insured = state.insuredReservations[body.reserveId ?? '']
    const reservation =
      insured ??
      reservationOf(state, { patientId, doctorId, isVideo }) ??
      refuse(40051, '预约已失效，请重新预约')
    // Before the time has come, the first request is refused with the reservation's own text, and
    // repeating it with `confirmAdvance` goes through. A reservation that already has an order
    // stays open, so the patient can return to it.
    const isOpen = reservation.hasArrived || confirmAdvance || reservation.orderId
    if (!isOpen) refuse(40052, reservation.toastText)

    // An existing order is reused, which makes repeated requests lead to the same consultation.
    const order =
      state.consultOrders[reservation.orderId ?? ''] ??
      addOrder(state, {
        personId: account.personId,
        patientId,
        doctorId,
        orderType: reservation.orderType,
        // It was paid when it was booked.
        status: 'paid',
        price: 0,
        startTime: '',
      })
    // Without this a second request would find no order on the reservation and add another one.
    reservation.orderId = order.orderId
    return { doctorId, orderId: order.orderId, ...afterPayment(state, order) }
  })
})

/** One patient has booked with a doctor in each way that there is. */
function seed(): Record<string, Reservation> {
  // Spread first in each entry, so that the video reservations can override `orderType`. `as
  // const` keeps `charge` a literal type that fits `Reservation`.
  const booked = { patientId: 'p1002', orderType: 'charge', toastText: '未到预约时间，请按时就诊' } as const
  return {
    early: { ...booked, reserveId: 'early', doctorId: 'd2', hasArrived: false, time: '预约时间 明天 15:00' },
    due: { ...booked, reserveId: 'due', doctorId: 'd3', hasArrived: true, time: '预约时间 今天 09:00' },
    fixed: {
      ...booked,
      reserveId: 'fixed',
      doctorId: 'd4',
      orderType: 'video',
      videoMode: 1,
      hasArrived: false,
    },
    flexible: {
      ...booked,
      reserveId: 'flexible',
      doctorId: 'd5',
      orderType: 'video',
      videoMode: 2,
      hasArrived: false,
    },
  }
}
