import { weComCouponsApi } from '@/server/endpoints/weComCoupons'
import { area, refuse } from '../clinic.ts'
import { couponsOf } from '../coupons/coupon.ts'
import { askForTaken, givePhone } from '../people/patients.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** Coupons that activities give away: to followers at WeCom, and to try a consultation by video. */
export default area(clinic => {
  const medicine = { couponType: 2, days: 30, orderTypes: ['herbOrder'] }
  clinic.seed('couponCampaigns', () => ({
    // @force followers at WeCom have a coupon: pages/active/wecomCoupon; 林淑芬 receives it at once, a new person proves a number first
    // @force the number belongs to a neighbour: phone.set({ phoneNumber: '13910054321' }) before that
    44: { name: '新人专享福利', coupons: [{ ...medicine, name: '新人购药礼金', off: 30, floor: 200 }] },
    // @force a community has coupons: pages/active/wecomCoupon?ticketSource=47
    47: {
      name: '社群新人福利',
      coupons: [
        { ...medicine, name: '社群购药礼金', off: 20, floor: 150 },
        { ...medicine, name: '社群调理礼金', off: 50, floor: 400 },
      ],
    },
    51: {
      name: '视频问诊体验',
      coupons: [
        { name: '视频问诊体验券', couponType: 5, off: 30, floor: 0, days: 15, orderTypes: ['video'] },
      ],
    },
  }))
  // @force a coupon to try a video consultation: pages/active/videoCoupon?scene=videoTrial, once; without the scene there is none
  clinic.seed('qrCodes', () => ({ videoTrial: 'ticketSource=51&access=poster&unionKey=' }))

  clinic.get(weComCouponsApi.needAuthorizePhone, ({ account }) => !account.phoneNumber)

  clinic.get(weComCouponsApi.getWeComCouponActivityPage, ({ account, query, state }) => {
    const { coupons } = state.couponCampaigns[query.ticketSource ?? ''] ?? refuse(40019, '活动已结束')
    const own = couponsOf(state, account).map(({ name }) => name)
    return {
      personId: account.personId,
      picUrlList: coupons.map(({ name, off, floor }) =>
        pictureOf('ticket', `¥${off}·满${floor}元可用·${name}`),
      ),
      hasReceived: coupons.every(({ name }) => own.includes(name)),
    }
  })

  clinic.post(weComCouponsApi.updateWxPhone, ({ account, body, state }) => {
    // The simulated phone's codes name the number.
    const [, phoneNumber] = /^phone-(\d{11})$/.exec(body.code) ?? refuse(40011, '授权已失效，请重新授权')
    askForTaken(state, account, phoneNumber, String(body.reconfirm) === 'true')
    givePhone(state, account, phoneNumber)
  })
})
