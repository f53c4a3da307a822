import { codesOf } from '@/server/endpoint'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import type { ReservationStatus } from '@/server/types/pasteFestival'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import { withMeta } from '../cards/sample.ts'
import { refuse, type State } from '../clinic.ts'
import type { ActivitySale } from '../consultations/sale.ts'
import { couponsOf, type Coupon } from '../coupons/coupon.ts'
import { canConsult, doctorOf, priceOf, type Doctor } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { addUnnamedPatient, patientsOf } from '../people/patients.ts'
import { amounts, floorOf, VALUE } from './coupons.ts'

const { NOT_TAKING_PART } = codesOf(pasteFestivalApi.gaofangjie2024)
const { OVER, NOT_FOR_SALE } = codesOf(activityOrdersApi.activeOrderPay)

declare module '../clinic.ts' {
  interface State {
    /** coupons for herbal pastes that are sold as a package */
    // @force the festival of 2024: pages/active/gaofangjie2024?doctorId=d1, with freeConsultation=1 together with a free consultation, or after a scan with scene=pastes
    // @force what comes after the purchase: pages/active/gaofangjieFinishReserve2024?doctorId=d1&freeConsultation=true
    // @force the doctor doesn't take part: doctorId=silent
    // @force the patient comes from a reminder, and goes on to the doctor: fromReminder=1
    // @force who the patient is, or their phone number, has still to be told: a new account, or `guest`, buys
    pastePackages: {
      /** after the sale what was bought still counts */
      // @force the festival is over: {"pastePackages": {"stage": "over"}}; while the page is open, the next tap says so
      stage: 'sale' | 'afterSale' | 'over'
      // @force sold out before the tap: {"pastePackages": {"left": 0}} while the page is open
      left: number
    }
    /** by person and doctor, such as "10001/d1": a status in place of the true one, until the next purchase */
    // @force no package yet, coupons unused, some used, none left: {"pasteReservations": {"10001/d1": 0}}, or 1, 2, 3, for 林淑芬's account
    // @force the same after the sale, and nothing bought in time: 4, 5, 6, 7 with {"pastePackages": {"stage": "afterSale"}}
    // @force the orders say more than a doctor: 6, then a tap on 去问诊
    pasteReservations: Record<string, ReservationStatus>
  }
}

/** Yuan. */
export const PRICE = 9.9
/** So long the coupons count. */
export const DAYS = 90

const packageCoupons = amounts.map(off => ({
  name: '膏方抵扣券',
  group: 'gaofang' as const,
  couponType: 2 as const,
  off,
  floor: floorOf(off),
  orderTypes: ['herbOrder'],
}))

/** Some links promise it beside the package. */
const FREE = '膏方免费问诊券'
const freeConsultation = (doctor: Doctor) => ({
  name: FREE,
  group: 'common' as const,
  couponType: 1 as const,
  off: priceOf(doctor, 'charge') ?? 0,
  floor: 0,
  orderTypes: ['charge'],
})

/** A doctor who takes part: whoever can be consulted. */
export function hostOf(state: State, doctorId: string): Doctor {
  const doctor = doctorOf(state, doctorId)
  return canConsult(doctor) ? doctor : refuse(NOT_TAKING_PART, `${doctor.name}医生暂未参加本次膏方节`)
}

const prefix = (doctorId: string) => `paste24-${doctorId}-`

export const hasFreeConsultation = (state: State, account: Account, doctorId: string): boolean =>
  couponsOf(state, account).some(
    coupon => coupon.name === FREE && coupon.doctorId === doctorId && !coupon.used,
  )

/** The patient's coupons of packages that they have bought with a doctor. */
const boughtWith = (state: State, account: Account, doctorId: string): Coupon[] =>
  couponsOf(state, account).filter(
    ({ couponId, group }) => group === 'gaofang' && couponId.startsWith(prefix(doctorId)),
  )

export const couponsLeft = (state: State, account: Account, doctorId: string): number =>
  boughtWith(state, account, doctorId).filter(({ used }) => !used).length

/** They have bought coupons with this doctor, perhaps used since. */
export const hasPackage = (state: State, account: Account, doctorId: string): boolean =>
  boughtWith(state, account, doctorId).length > 0

export const isOnSale = ({ pastePackages: { stage, left } }: State): boolean => stage === 'sale' && left > 0

export function reservationStatus(
  state: State,
  account: Account | undefined,
  doctorId: string,
): ReservationStatus {
  if (state.pastePackages.stage === 'over') return -1
  const isSold = isOnSale(state)
  if (!account) return isSold ? 0 : 7
  const given = state.pasteReservations[`${account.personId}/${doctorId}`]
  if (given !== undefined) return given
  const coupons = boughtWith(state, account, doctorId)
  const left = couponsLeft(state, account, doctorId)
  if (!coupons.length) return isSold ? 0 : 7
  if (left === coupons.length) return isSold ? 1 : 4
  if (left) return isSold ? 2 : 5
  return isSold ? 3 : 6
}

/** The coupons are the patient's as soon as the package is paid. */
export const sellPackage: ActivitySale = ({ conversations, payments, state }, account, order) => {
  const { doctorId, payChannel: channel, sendFreeConsult } = order
  const doctor = hostOf(state, doctorId)
  const { stage } = state.pastePackages
  if (stage === 'over') refuse(OVER, '活动已结束')
  if (!isOnSale(state)) refuse(NOT_FOR_SALE, '膏方券包已售完，感谢您的关注')

  const orderId = `${prefix(doctorId)}${Date.now()}`
  const until = formateDate(Date.now() + DAYS * ONE_DAY_TIMESTAMP)
  const give = (coupons: Pick<Coupon, 'name' | 'group' | 'couponType' | 'off' | 'floor' | 'orderTypes'>[]) =>
    coupons.forEach((coupon, number) => {
      const couponId = `${orderId}-${number}`
      const { personId } = account
      state.coupons[couponId] = { ...coupon, couponId, personId, doctorId, doctorName: doctor.name, until }
    })
  const bill = { title: `${VALUE}元膏方券包 · ${doctor.name}`, amount: PRICE, channel, orderId }
  const payInfo = payments.create(bill, () => {
    delete state.pasteReservations[`${account.personId}/${doctorId}`]
    state.pastePackages.left--
    give(sendFreeConsult ? [...packageCoupons, freeConsultation(doctor)] : packageCoupons)
    // Who it is for may be told afterwards.
    const { patientId } = patientsOf(state, account)[0] ?? addUnnamedPatient(state, account)
    const url = `/pages/active/gaofangjieFinishReserve2024?doctorId=${doctorId}&patientId=${patientId}&status=1&sourceType=4&freeConsultation=${sendFreeConsult}`
    const card = { type: 'share_order_herbalPaste', title: '膏方券包已预订', url }
    conversations.say(
      { doctorId, patientId },
      { ...withMeta('MsgH5', card), msgDesc: '点击查看券包，向我问诊后即可开膏方' },
    )
  })
  return { success: true, payInfo, orderId, patientId: '' }
}
