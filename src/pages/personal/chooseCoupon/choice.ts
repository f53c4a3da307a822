import { pageAddress, type PageAddress } from '@/runtime/address'
import { bus } from '@/runtime/bus'
import type { Routes } from '@/runtime/route'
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

/** The page of the order after a restart, with the coupon; nothing when the address doesn't tell. */
export function orderPageOf(
  query: Routes['pages/personal/chooseCoupon'],
  couponId: string,
): PageAddress | undefined {
  const { isHerbOrder, diagnosisId, doctorId, orderType, meetId, type } = query
  if (isHerbOrder) {
    const isForOrder = orderType === 'herbOrder'
    const order = { diagnosisId, doctorId, couponId: isForOrder ? couponId : undefined }
    return diagnosisId ? pageAddress('pages/order/medicine/indexOld', order) : undefined
  }
  if (orderType === 'meet')
    return meetId ? pageAddress('pages/meet/detail', { doctorId, meetId, couponId }) : undefined
  return doctorId ? pageAddress('pages/doctorDetail/buyService', { doctorId, type, couponId }) : undefined
}

/** Tells the page that asked for the coupon. `query` describes its order. */
export function announce(query: Routes['pages/personal/chooseCoupon'], couponId: string): void {
  const { diagnosisId = '', orderType = '' } = query
  if (query.isHerbOrder) bus.emit('SELECTED_TICKET', { diagnosisId, orderType, ticketId: couponId })
  else bus.emit('back_event', { ...query, couponId })
}
