import { codesOf } from '@/server/endpoint'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import type { DepositTier } from '@/server/types/pasteFestival2023'
import { ONE_DAY_TIMESTAMP, formateDate } from '@/utils/time'
import { refuse, type State } from '../clinic.ts'
import type { ActivitySale } from '../consultations/sale.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { addUnnamedPatient, patientsOf } from '../people/patients.ts'

const { NOT_FOR_SALE } = codesOf(activityOrdersApi.activeOrderPay)

declare module '../clinic.ts' {
  interface State {
    /** deposits on herbal pastes */
    // @force a deposit on a paste after a scan: pages/active/herbalActivity?scene=deposit; doctorId=nobody finds no doctor there
    pasteDeposits: {
      // @force there are no deposits any more: {"pasteDeposits": {"isOver": true}}
      isOver: boolean
      /** Whoever comes without a doctor gets one. */
      // @force whoever comes without a doctor goes to the festival: {"pasteDeposits": {"hasDoctors": false}}
      hasDoctors: boolean
      /** Patients go on at the official account, not in the app. */
      // @force whoever has paid goes on at WeChat: {"pasteDeposits": {"hasCode": true}}
      hasCode: boolean
    }
  }
}

const DAYS = 180

export const tiers: DepositTier[] = [
  [50, 150],
  [100, 300],
  [200, 600],
].map(([activityPrice, deductionsPrice]) => ({
  id: `deposit${activityPrice}`,
  desc: `定金${activityPrice}元`,
  activityPrice,
  deductionsPrice,
  useDesc: `购买膏方满${deductionsPrice * 5}元可用`,
}))

const idOf = ({ personId }: Account) => `deposit23-${personId}`

/** What the patient's deposit is worth is a coupon of theirs. */
export const depositOf = ({ coupons }: State, account: Account | undefined) =>
  account && coupons[idOf(account)]

/** Everybody pays one deposit. */
export function checkDeposit(state: State, account: Account): void {
  if (state.pasteDeposits.isOver) refuse(NOT_FOR_SALE, '很抱歉，预订活动已结束')
  if (depositOf(state, account)) refuse(NOT_FOR_SALE, '您已预订过膏方，每个用户只能预订1次')
}

export const sellDeposit: ActivitySale = ({ conversations, payments, state }, account, order) => {
  const { doctorId, payChannel: channel, rankId } = order
  checkDeposit(state, account)
  const tier = tiers.find(({ id }) => id === rankId) ?? refuse(40010, '请选择定金')
  const off = Number(tier.deductionsPrice)
  const couponId = idOf(account)
  const bill = {
    title: `膏方定金 · ${doctorOf(state, doctorId).name}`,
    amount: Number(tier.activityPrice),
    channel,
    orderId: `${couponId}-${Date.now()}`,
    purchase: couponId,
  }
  const payInfo = payments.create(bill, () => {
    state.coupons[couponId] = {
      couponId,
      personId: account.personId,
      name: '膏方定金抵扣券',
      couponType: 2,
      group: 'gaofang',
      off,
      floor: off * 5,
      orderTypes: ['herbOrder'],
      doctorId,
      doctorName: doctorOf(state, doctorId).name,
      until: formateDate(Date.now() + DAYS * ONE_DAY_TIMESTAMP),
    }
    const { patientId } = patientsOf(state, account)[0] ?? addUnnamedPatient(state, account)
    const msgDesc = `您好，我收到了您的膏方预订，购买膏方时可抵${off}元。您可以先图文问诊，说说自己的情况，我来为您辨证开方。`
    conversations.say({ doctorId, patientId }, { msgType: 'MsgText', msgDesc })
  })
  return { success: true, payInfo, orderId: bill.orderId, patientId: '' }
}
