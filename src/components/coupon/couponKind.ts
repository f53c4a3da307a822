interface CouponKind {
  label: string
  look: 'consultation' | 'medicine' | 'mall' | 'appointment'
}

const mall: CouponKind = { label: '商城券', look: 'mall' }
const consultation: CouponKind = { label: '诊券', look: 'consultation' }
const kinds: Partial<Record<number, CouponKind>> = {
  1: consultation,
  2: { label: '药券', look: 'medicine' },
  4: { label: '预约券', look: 'appointment' },
  5: consultation,
}

/** How a coupon of this type is called and drawn. */
export const couponKind = (couponType: number): CouponKind => kinds[couponType] ?? mall
