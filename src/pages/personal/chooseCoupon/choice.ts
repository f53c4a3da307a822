import { bus } from '@/runtime/bus'
import { NO_COUPON, type CouponRecord } from '@/server/types/coupon'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** A page hands a choice to what lies below it, such as a coupon, or another patient has logged in. */
    back_event: (choice: { couponId?: string; doctorId?: string; updatePatientList?: boolean }) => void
    /** The coupon for a medicine order of the older page. */
    SELECTED_TICKET: (choice: { diagnosisId: string; orderType: string; ticketId: string }) => void
  }
}

/** What the chosen coupon is called for the order. An empty text: the patient had nothing to choose from. */
export function couponIdOf(coupons: readonly CouponRecord[], chosen?: CouponRecord): string {
  if (chosen) return String(chosen.couponId)
  return coupons.some(({ couponStatus }) => couponStatus === 1) ? NO_COUPON : ''
}

/** Tells the page that asked for the coupon. `query` describes its order. */
export function announce(query: Partial<Record<string, string>>, couponId: string): void {
  const { diagnosisId = '', orderType = '' } = query
  if (query.isHerbOrder) bus.emit('SELECTED_TICKET', { diagnosisId, orderType, ticketId: couponId })
  else bus.emit('back_event', { ...query, couponId })
}
