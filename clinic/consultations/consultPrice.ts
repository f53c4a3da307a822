import type { TicketStatus } from '@/server/types/consult'
import { discount, hindrance, type Coupon, type CouponOrder } from '../coupons/coupon.ts'

export interface ConsultPrice {
  /** yuan, before and after the coupon */
  listPrice: number
  price: number
  status: TicketStatus
  coupon?: Coupon
  /** what the coupon takes off */
  off: number
}

/** What a consultation costs. Without a coupon's id, the coupon that saves most is proposed. */
export function consultPrice(
  listPrice: number,
  order: CouponOrder & { couponId?: string },
  offered: Coupon[],
): ConsultPrice {
  if (!listPrice) return { listPrice, price: 0, status: 0, off: 0 }
  const usable = offered
    .filter(coupon => !hindrance(coupon, { ...order, price: listPrice }))
    .sort((a, b) => discount(b, listPrice) - discount(a, listPrice))
  const { couponId } = order
  const coupon = couponId ? usable.find(coupon => coupon.couponId === couponId) : usable[0]
  const off = coupon ? discount(coupon, listPrice) : 0
  return {
    listPrice,
    price: Math.round((listPrice - off) * 100) / 100,
    status: coupon ? 3 : usable.length ? 2 : offered.length ? 1 : 0,
    coupon,
    off,
  }
}
