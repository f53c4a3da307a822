import { pageAddress, type PageAddress } from '@/runtime/address'
import type { ChatPageJump } from '@/server/types/chatPage'
import type { AfterPayment, ConsultPayResult, ConsultType } from '@/server/types/consult'
import type { ReserveOrderRequest, ReserveOrderResult } from '@/server/types/order'

const CHAT = 'pages/inquiry/chat'
const VIDEO_ORDER = 'pages/videoChat/order/status'
const CONSULT_FORM = 'pages/consult/patientInfo'
const PATIENT_RECORD = 'pages/consult/completePatientInfo'
const FORMER_INTAKE = 'pages/secret/step/patientInfo'

/** What an address needs to name an order. */
export type OrderIds = Record<'patientId' | 'orderId' | 'doctorId', string>

/** An order with what the way on from it depends on, on whichever page it was made, or is found again. */
export interface SoldConsultation extends ConsultPayResult, OrderIds {
  orderId: string
  patientId: string
  serviceType: ConsultType
  newInquiryFlow?: boolean
  /** The clinic can reach the patient. */
  hasPhone: boolean
}

/** The purchase of any consultation with this doctor, wherever the patient pays for it. */
export const consultationWith = (doctorId: string): string => `consultation ${doctorId}`

/** The page that follows a payment. Without the clinic's answer the older way holds. */
export function pageAfterPayment(order: OrderIds, type: ConsultType, answer?: AfterPayment): PageAddress {
  const isVideo = type === 'video'
  if (!answer) {
    return isVideo
      ? pageAddress(FORMER_INTAKE, { ...order, fromPage: 'isVideoOrder' })
      : pageAddress(CHAT, order)
  }
  if (answer.needSendInquiry) return pageAddress(CONSULT_FORM, order)
  if (answer.patientProfileFinished) return pageAddress(isVideo ? VIDEO_ORDER : CHAT, order)
  return pageAddress(PATIENT_RECORD, { ...order, type })
}

/** The page of an order that was made from a reservation. */
export function pageOfReservation(
  { patientId, orderType }: ReserveOrderRequest,
  result: ReserveOrderResult,
): PageAddress {
  const isVideoOrder = orderType === 'video'
  const { doctorId, orderId } = result
  return pageAddress(pathOfReservation(result, isVideoOrder), {
    doctorId,
    patientId,
    orderId,
    type: orderType,
    isVideoOrder,
  })
}

function pathOfReservation(result: ReserveOrderResult, isVideo: boolean) {
  if (result.useOldVersion) {
    if (isVideo) return VIDEO_ORDER
    return result.consultMode === 2 ? CHAT : FORMER_INTAKE
  }
  if (result.needSendInquiry) return CONSULT_FORM
  if (!result.patientProfileFinished) return PATIENT_RECORD
  return isVideo ? VIDEO_ORDER : CHAT
}

/** Where a consultation under way goes on; none for a page that this app doesn't know. */
export function pageUnderWay(
  { jumpPage, pageParam }: ChatPageJump,
  ids: Omit<OrderIds, 'orderId'>,
  type: ConsultType,
): PageAddress | undefined {
  const order = { patientId: ids.patientId, orderId: pageParam?.orderId, doctorId: ids.doctorId }
  switch (jumpPage) {
    case 'CHAT_PAGE':
      return pageAddress(CHAT, order)
    case 'VIDEO_DETAIL_PAGE':
      return pageAddress(VIDEO_ORDER, order)
    case 'INQUIRY_PAGE':
      return pageAddress(CONSULT_FORM, { ...order, snapshotId: pageParam?.snapshotId })
    case 'PROFILE_PAGE':
      return pageAddress(PATIENT_RECORD, { ...order, type })
  }
}

/** The intake that follows an order of the older pages. */
export const intakePage = (ids: { doctorId: string; patientId: string }): PageAddress =>
  pageAddress(FORMER_INTAKE, ids)

export const chatPage = (ids: { doctorId: string; patientId: string }): PageAddress => pageAddress(CHAT, ids)

export const videoOrderPage = (ids: {
  patientId?: string
  orderId: string | undefined
  doctorId: string
}): PageAddress => pageAddress(VIDEO_ORDER, ids)
