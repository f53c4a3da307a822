import type { VideoSlot } from '@/components/buy-sheet/props'
import type { Amount } from '@/server/types/consult'
import type { VideoDutySlot } from '@/server/types/videoDuty'

/** What the patient has chosen: the buy sheet sells it, and events tell more about it. */
export interface VideoBooking extends VideoSlot {
  /** free places at that time */
  remain: number | ''
  price: Amount
}

/** A consultation at a fixed time or, without one, when the doctor proposes it. */
export const bookingOf = (price: Amount = '', slot?: VideoDutySlot): VideoBooking => ({
  mode: slot ? 1 : 2,
  time: slot?.fullStartTime ?? '',
  fullExpectTime: slot?.fullExpectTime ?? '',
  liveNo: slot?.liveNo ?? false,
  remain: slot?.remain ?? '',
  price,
})

/** Why nobody can have this time any more. */
export function closedReason({ dutyType, dutyTypeStr }: VideoDutySlot): string {
  if (dutyType === -2) return '已约满'
  return dutyType === -4 ? dutyTypeStr : '已过期'
}
