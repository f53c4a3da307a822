import type { CouponGroup, CouponRecord } from '@/server/types/coupon'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'

export interface Coupon {
  couponId: string
  /** whose it is */
  personId: string
  name: string
  /** see `CouponRecord` */
  couponType: CouponRecord['couponType']
  /** One coupon of each group counts for an order. */
  group: keyof typeof groups
  /** what it takes off: yuan, or with a "%" a share of the price */
  off: number | `${number}%`
  /** the most that a share takes off, in yuan */
  most?: number
  /** from this price on, in yuan */
  floor: number
  /** for every order of its type, or for these alone */
  orderTypes: string[]
  /** for this doctor alone */
  doctorId?: string
  /** Patients read it where the coupon's own name doesn't say so. */
  doctorName?: string
  /** the last day, for example "2025-12-31" */
  until: string
  used?: boolean
  /** the order that it was used for; of medicine the number of the parcel */
  orderId?: string
  /** what a coupon of the mall is for */
  commodityId?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    coupons: Record<string, Coupon>
  }
}

/** An order that a coupon may be for. Unknown facts are no hindrance. */
export interface CouponOrder {
  orderType: string
  doctorId?: string
  price?: number
  isPaste?: boolean
}

/** In this order the patient sees them. */
const groups = { common: '优惠券', gaofang: '膏方抵扣券' }

export const orderNames: Partial<Record<string, string>> = {
  charge: '图文问诊',
  chargePhone: '电话问诊',
  video: '视频问诊',
  meet: '工作室预约',
  appointment: '预约挂号',
  herbOrder: '购药',
  mall: '商城',
}

/** The kinds of coupon from which the patient chooses for an order. */
const kindsFor: Partial<Record<string, Coupon['couponType'][]>> = {
  charge: [1, 5],
  chargePhone: [1, 5],
  video: [1, 5],
  meet: [4],
  appointment: [4],
  herbOrder: [2],
}

export function couponsOf(state: State, { personId }: Pick<Account, 'personId'>): Coupon[] {
  const own = Object.values(state.coupons).filter(coupon => coupon.personId === personId)
  // Medicine is taken back at any moment, by whoever sets its stage.
  for (const { orderId = '' } of own) {
    if (state.herbParcels[orderId]?.stage?.includes('退款')) giveBackCoupons(state, orderId)
  }
  return own
}

/** One of the account's own coupons. */
export const couponOf = (state: State, account: Account, id: string): Coupon | undefined =>
  couponsOf(state, account).find(({ couponId }) => couponId === id)

export function spend(coupon: Coupon | undefined, orderId: string): void {
  if (coupon) Object.assign(coupon, { used: true, orderId })
}

/** An order is paid back: its coupons count again. */
export function giveBackCoupons(state: State, orderId: string): void {
  for (const coupon of Object.values(state.coupons)) {
    if (coupon.orderId === orderId) Object.assign(coupon, { used: false, orderId: undefined })
  }
}

/** What the patient may see when they choose a coupon for an order, whether it counts there or not. */
export const offeredFor = (state: State, account: Pick<Account, 'personId'>, orderType: string): Coupon[] =>
  couponsOf(state, account).filter(
    coupon => !coupon.used && !isExpired(coupon) && kindsFor[orderType]?.includes(coupon.couponType),
  )

/** What a coupon takes off a price, in yuan. */
export function discount({ off, most = Infinity, floor }: Coupon, price: number): number {
  if (price < floor) return 0
  const amount = typeof off === 'number' ? off : (price * parseFloat(off)) / 100
  return Math.round(Math.min(amount, most, price) * 100) / 100
}

export const isExpired = ({ until }: Coupon) => until < formateDate(Date.now())

/** Why a coupon doesn't count for an order; nothing when it does. */
export function hindrance(coupon: Coupon, order: CouponOrder): string | undefined {
  const { orderType, doctorId, price, isPaste } = order
  if (coupon.used) return '优惠券已使用'
  if (isExpired(coupon)) return '优惠券已过期'
  if (!coupon.orderTypes.includes(orderType)) return `不适用于${orderNames[orderType] ?? '本'}订单`
  if (coupon.group === 'gaofang' && isPaste === false) return '仅限购买膏方使用'
  if (coupon.doctorId && doctorId && coupon.doctorId !== doctorId) return '仅限指定医生使用'
  if (price !== undefined && price < coupon.floor) return `订单未满${coupon.floor}元`
  return undefined
}

function validity(until: string): string {
  const days = Math.round((Date.parse(until) - Date.parse(formateDate(Date.now()))) / ONE_DAY_TIMESTAMP)
  return days >= 0 && days <= 14 ? `有效期至 ${until}，#仅剩${days + 1}天#` : `有效期至 ${until}`
}

/** A coupon as the app's lists show it, for an order or in the wallet. */
export function couponRecord(coupon: Coupon, order?: CouponOrder): CouponRecord {
  const { couponId, name, couponType, off, most, floor, orderTypes, doctorId = '', until } = coupon
  const types =
    coupon.group === 'gaofang' ? '购买膏方' : orderTypes.map(type => orderNames[type] ?? type).join('、')
  const isAmount = typeof off === 'number'
  const reason = hindrance(coupon, order ?? { orderType: orderTypes[0] })
  return {
    couponId,
    couponName: name,
    couponType,
    deductType: isAmount ? 0 : 1,
    couponPrice: isAmount ? off : discount(coupon, order?.price ?? 0),
    couponPriceText: isAmount ? '' : String((100 - parseFloat(off)) / 10),
    couponPriceTextFull: '',
    couponFullAmountsLabel: floor ? `满${floor}元可用` : '无门槛',
    discountLimitLabel: most ? `最高可优惠${most}元` : '',
    couponUseRangeLabel: coupon.doctorName ? `仅限#${coupon.doctorName}医生${types}#` : `仅限#${types}#使用`,
    couponTimeRangeLabel: validity(until),
    couponStatus: reason ? 2 : 1,
    couponNotUseReason: reason ?? '',
    doctorId,
    commodityId: coupon.commodityId,
  }
}

/** The same in the groups in which the app shows them. */
export const inGroups = (coupons: Coupon[], order?: CouponOrder): CouponGroup[] =>
  Object.entries(groups)
    .map(([groupCouponType, groupCouponName]) => ({
      groupCouponType,
      groupCouponName,
      couponList: coupons
        .filter(({ group }) => group === groupCouponType)
        .map(coupon => couponRecord(coupon, order))
        .sort((a, b) => a.couponStatus - b.couponStatus),
    }))
    .filter(({ couponList }) => couponList.length)
