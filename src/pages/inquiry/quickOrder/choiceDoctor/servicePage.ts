import type { ServiceEntryStatus } from '@/server/types/doctor'

/** Where a doctor's service is bought or booked; nothing where the doctor doesn't offer it right now. */
export function servicePage(type: number, open: ServiceEntryStatus) {
  if (type === 1 && open.openInquiry) return 'pages/doctorDetail/buyService'
  if (type === 2 && open.openQuestion) return 'pages/ask/buyAsk'
  if (type === 3 && open.openAppointment) return 'pages/order/appointment/appointmentInfo'
  if (type === 4) return 'pages/meet/meet'
}
