import { countHitInFull } from '@/analytics/clicks'
import { openPage, replacePage } from '@/app/openPage'
import { getTicket, onTicketDropped } from '@/app/ticket'
import type { Still } from '@/payment/useCheckout'
import { hideOwnLoading, showLoading, showModal, showToast } from '@/runtime/feedback'
import type { Page } from '@/runtime/pages'
import { reservationsApi } from '@/server/endpoints/reservations'
import { http } from '@/server/http'
import type { ConsultStatusDetail, ConsultStatusRequest, ReserveOrderRequest } from '@/server/types/order'
import { pause } from '@/utils/timing'
import { RESERVE } from './buyServiceConstants'
import { chatPage, pageOfReservation, videoOrderPage } from './nextPage'

/** How the patients of one account stand to one doctor. */
let known: { key: string; list: ConsultStatusDetail[] } | undefined
onTicketDropped(() => (known = undefined))

async function consultStatus(query: ConsultStatusRequest, refresh: boolean): Promise<ConsultStatusDetail[]> {
  const key = JSON.stringify([getTicket(), query])
  if (refresh || known?.key !== key) {
    known = { key, list: (await http.get(reservationsApi.getDPConsultStatus, query)) ?? [] }
  }
  return known.list
}

/**
 * What one patient has booked with a doctor: an empty record when nothing is known, nothing without a patient. Pages
 * refresh when they load; while the patient is switched there, the same reply serves.
 */
export async function getCurPatientConsult(
  { patientId, ...query }: ConsultStatusRequest & { patientId?: string },
  refresh = false,
): Promise<Partial<ConsultStatusDetail> | undefined> {
  const list = await consultStatus(query, refresh)
  if (!patientId) return
  const record = list.find(record => record.patientId === patientId)
  if (record?.status === RESERVE) report('buyServicePageAccessWithReserveOrder', record)
  return record ?? {}
}

const report = (projectId: string, { reserveId }: ConsultStatusDetail) =>
  countHitInFull({ projectId, targetId: reserveId })

const reportTap = (record: ConsultStatusDetail) => report('buyServicePageWithReserveOrderClickBtn', record)

function toast(title?: string): void {
  if (title) showToast({ title })
}

/**
 * The patient taps a consultation by text or phone, or a visit, that they have booked. "TOO_EARLY" leaves it to the caller
 * to ask whether they want to begin before its time.
 */
export async function reserveFn(
  record: ConsultStatusDetail,
  still: Still,
): Promise<'IN_ORDER' | 'CAN_RESERVE' | 'TOO_EARLY'> {
  reportTap(record)
  const { doctorId, patientId, reserveOrderType, toastText } = record
  if (record.hasInOrder) {
    if (reserveOrderType === 'meet') toast(toastText)
    await still(pause(1500))
    void replacePage(chatPage({ doctorId, patientId }))
    return 'IN_ORDER'
  }
  if (!record.reserveTimeHasArrived) return 'TOO_EARLY'
  await reserveToOrder({ doctorId, patientId, orderType: reserveOrderType, confirmAdvance: 0 }, still)
  return 'CAN_RESERVE'
}

/** The same for a consultation by video. A fixed time can't be moved forward. */
export async function reserveVideoFn(
  record: ConsultStatusDetail,
  still: Still,
): Promise<'TOO_EARLY' | undefined> {
  reportTap(record)
  const { doctorId, patientId, reserveOrderType, toastText } = record
  const isFlexible = record.videoMode === 2
  if (isFlexible && !record.reserveTimeHasArrived) return 'TOO_EARLY'
  if (!isFlexible) toast(toastText)
  if (record.hasInOrder) {
    void openPage(videoOrderPage({ doctorId, orderId: record.inVideoOrderId }))
  } else if (isFlexible) {
    await reserveToOrder({ doctorId, patientId, orderType: reserveOrderType, confirmAdvance: 0 }, still)
  }
}

/** Makes an order of a reservation; the order's next page takes the place of the present one. */
export async function reserveToOrder(
  request: ReserveOrderRequest & { inVideoOrderId?: string },
  still: Still,
): Promise<void> {
  const { inVideoOrderId, ...reservation } = request
  if (request.orderType === 'video' && inVideoOrderId) {
    void openPage(videoOrderPage({ doctorId: request.doctorId, orderId: inVideoOrderId }))
    return
  }
  const mask = { mask: true }
  showLoading(mask)
  const order = http
    .post(reservationsApi.reserveToOrder, { ...reservation, consultProcess: 'V4_0_1' })
    .finally(() => hideOwnLoading(mask))
  void replacePage(pageOfReservation(request, await still(order)))
}

/** The patient wants to begin before the time that they have booked. */
async function beginEarly(record: ConsultStatusDetail, still: Still): Promise<void> {
  const { doctorId, patientId, reserveOrderType, toastText } = record
  if (record.hasInOrder) toast(toastText)
  await reserveToOrder({ doctorId, patientId, orderType: reserveOrderType, confirmAdvance: 1 }, still)
}

/** Whoever has booked buys nothing new: the reservation leads on, perhaps before its time. */
export async function takeUpReservation(
  page: Page,
  record: ConsultStatusDetail,
  isVideo: boolean,
  still: Still,
): Promise<void> {
  const result = isVideo ? await reserveVideoFn(record, still) : await reserveFn(record, still)
  if (result !== 'TOO_EARLY') return
  const { confirm } = await still(showModal(page, { content: '未到预约时间，确定提前问诊吗？' }))
  if (confirm) await beginEarly(record, still)
}
