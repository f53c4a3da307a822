import { pageAddress, type PageAddress } from '@/runtime/address'
import type { AppointmentRow } from '@/server/types/personal'

interface Kind {
  label?: string
  /** how the label stands out */
  tone?: 'due' | 'visit'
  /** in a doctor's studio, or with an external treatment: "1" */
  meetType?: '0' | '1'
}

/** What `appointmentStatus` means. 9 is a consultation by video, which has a card of its own. */
export const VIDEO = 9
const appointmentKinds: Partial<Record<number, Kind>> = {
  1: { label: '最近待诊', tone: 'due' },
  2: { label: '已退号' },
  3: { label: '已取号' },
  4: { label: '已就诊' },
  5: { label: '逾期未就诊' },
  7: { label: '名医约见', tone: 'visit', meetType: '0' },
  8: { label: '逾期未见', meetType: '0' },
  71: { label: '医生工作室', tone: 'visit', meetType: '0' },
  91: { label: '外治', tone: 'visit', meetType: '1' },
  92: { label: '已退款', meetType: '1' },
}

export const kindOf = ({ appointmentStatus = 0 }: AppointmentRow): Kind =>
  appointmentKinds[appointmentStatus] ?? {}

/** The page of an appointment's order. */
export function orderPageOf(row: AppointmentRow): PageAddress {
  const { orderId, customerOrgan } = row
  const { meetType } = kindOf(row)
  if (meetType) return pageAddress('pages/order/appointment/appointmentMeetOrder', { orderId, meetType })
  if (customerOrgan) return pageAddress('pages/order/appointment/appointmentOrder', { orderId })
  return pageAddress('pages/appointment/order', { orderId })
}
