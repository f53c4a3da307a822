import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import type { CouponRecord } from '@/server/types/coupon'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import type { Account } from '../accounts.ts'
import { area, refuse, type State } from '../clinic.ts'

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
  /** the last day, for example "2025-12-31" */
  until: string
  used?: boolean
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
}

const groups = { common: '优惠券', gaofang: '膏方抵扣券' }

const orderNames: Partial<Record<string, string>> = {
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

export const couponsOf = (state: State, { personId }: Account): Coupon[] =>
  Object.values(state.coupons).filter(coupon => coupon.personId === personId)

/** One of the account's own coupons. */
export const couponOf = (state: State, account: Account, id: string): Coupon | undefined =>
  couponsOf(state, account).find(({ couponId }) => couponId === id)

/** What the patient may see when they choose a coupon for an order, whether it counts there or not. */
export const offeredFor = (state: State, account: Account, orderType: string): Coupon[] =>
  couponsOf(state, account).filter(
    coupon => !coupon.used && !isExpired(coupon) && kindsFor[orderType]?.includes(coupon.couponType),
  )

/** What a coupon takes off a price, in yuan. */
export function discount({ off, most = Infinity, floor }: Coupon, price: number): number {
  if (price < floor) return 0
  const amount = typeof off === 'number' ? off : (price * parseFloat(off)) / 100
  return Math.round(Math.min(amount, most, price) * 100) / 100
}

const isExpired = ({ until }: Coupon) => until < formateDate(Date.now())

/** Why a coupon doesn't count for an order; nothing when it does. */
export function hindrance(coupon: Coupon, { orderType, doctorId, price }: CouponOrder): string | undefined {
  if (coupon.used) return '优惠券已使用'
  if (isExpired(coupon)) return '优惠券已过期'
  if (!coupon.orderTypes.includes(orderType)) return `不适用于${orderNames[orderType] ?? '本'}订单`
  if (coupon.doctorId && doctorId && coupon.doctorId !== doctorId) return '仅限指定医生使用'
  if (price !== undefined && price < coupon.floor) return `订单未满${coupon.floor}元`
  return undefined
}

/** A coupon as the app's lists show it, for an order or in the wallet. */
export function couponRecord(coupon: Coupon, order?: CouponOrder): CouponRecord {
  const { couponId, name, couponType, off, most, floor, orderTypes, doctorId = '', until } = coupon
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
    couponUseRangeLabel: `仅限#${orderTypes.map(type => orderNames[type] ?? type).join('、')}#使用`,
    couponTimeRangeLabel: `有效期至 ${until}`,
    couponStatus: reason ? 2 : 1,
    couponNotUseReason: reason ?? '',
    doctorId,
  }
}

/** A patient's wallet of coupons. */
export default area(clinic => {
  clinic.seed('coupons', seed)

  clinic.post(patientCouponApi.buyGetCouponListV3, ({ account, body, state }) => {
    const { orderType, doctorId, orderPrice } = body
    const order = { orderType, doctorId, price: orderPrice === undefined ? undefined : Number(orderPrice) }
    const offered = offeredFor(state, account, orderType)
    return Object.entries(groups)
      .map(([groupCouponType, groupCouponName]) => ({
        groupCouponType,
        groupCouponName,
        couponList: offered
          .filter(({ group }) => group === groupCouponType)
          .map(coupon => couponRecord(coupon, order))
          .sort((a, b) => a.couponStatus - b.couponStatus),
      }))
      .filter(({ couponList }) => couponList.length)
  })

  clinic.post(patientCouponApi.checkCouponStatusV2, ({ account, body, state }) => {
    const chosen = body.couponIds.map(
      id => couponOf(state, account, id) ?? refuse(40020, '优惠券不存在，请重新选择'),
    )
    for (const coupon of chosen) {
      const reason = hindrance(coupon, body)
      if (reason) refuse(40021, `${coupon.name}：${reason}`)
    }
    if (new Set(chosen.map(({ group }) => group)).size < chosen.length) refuse(40022, '每类优惠券限用1张')
  })
})

function seed(): Record<string, Coupon> {
  const day = (distance: number) => formateDate(Date.now() + distance * ONE_DAY_TIMESTAMP)
  const consults = ['charge', 'chargePhone']
  const common = { personId: '10001', group: 'common', floor: 0, until: day(30) } as const
  const coupons: Coupon[] = [
    { ...common, couponId: 'c101', name: '新人问诊券', couponType: 1, off: 20, orderTypes: consults },
    {
      ...common,
      couponId: 'c102',
      name: '名医问诊9折券',
      couponType: 1,
      off: '10%',
      most: 30,
      orderTypes: [...consults, 'video'],
      until: day(12),
    },
    {
      ...common,
      couponId: 'c103',
      name: '专家问诊满减券',
      couponType: 1,
      off: 50,
      floor: 300,
      orderTypes: consults,
    },
    { ...common, couponId: 'c104', name: '视频问诊券', couponType: 5, off: 30, orderTypes: ['video'] },
    {
      ...common,
      couponId: 'c201',
      name: '购药满减券',
      couponType: 2,
      off: 40,
      floor: 300,
      orderTypes: ['herbOrder'],
    },
    {
      ...common,
      couponId: 'c202',
      name: '购药95折券',
      couponType: 2,
      off: '5%',
      most: 50,
      orderTypes: ['herbOrder'],
    },
    {
      ...common,
      couponId: 'c203',
      name: '膏方节抵扣券',
      group: 'gaofang',
      couponType: 2,
      off: 100,
      floor: 500,
      orderTypes: ['herbOrder'],
      until: day(60),
    },
    {
      ...common,
      couponId: 'c301',
      name: '挂号立减券',
      couponType: 4,
      off: 10,
      orderTypes: ['appointment', 'meet'],
    },
    {
      ...common,
      couponId: 'c401',
      name: '养生馆优惠券',
      couponType: 3,
      off: 15,
      floor: 99,
      orderTypes: ['mall'],
    },
    {
      ...common,
      couponId: 'c901',
      name: '复诊关怀券',
      couponType: 1,
      off: 10,
      orderTypes: consults,
      used: true,
    },
    {
      ...common,
      couponId: 'c902',
      name: '春季调理券',
      couponType: 1,
      off: 10,
      orderTypes: consults,
      until: day(-20),
    },
  ]
  return Object.fromEntries(coupons.map(coupon => [coupon.couponId, coupon]))
}
