/*
 * Receives coupons on three pages and checks that the patient learns the outcome even when
 * something goes wrong on the way: a permission denied, a number already in use, a failed page, a
 * lost answer or a second try. Failures are set just before the step they are meant for, since
 * they apply to the next request of that endpoint.
 */
import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { weComCouponsApi } from '@/server/endpoints/weComCoupons'
import { answerLost, expect, journey } from './journey'

const page = 'pages/active/wecomCoupon'

journey('a new member gives their phone number, and then has the coupon', async ({ patient, clinic }) => {
  await patient.open(page, { doctorId: 'd1' })
  // The number belongs to a neighbour so far.
  await patient.phone(phone => phone.set({ account: 'anna', phoneNumber: '13910054321' }))
  await patient.logsIn()
  await patient.taps('立即领取')
  // A refusal must not end the matter: the same button asks for the number again.
  await patient.taps('不允许')
  await patient.taps('立即领取')
  await patient.taps('允许')
  await patient.sees('该手机号已被使用，是否确认修改，修改后该手机号将更新为您的手机号')
  await patient.taps('确定')
  await patient.sees('领取成功')
  await patient.arrivesAt('pages/personal/couponList', { viewPage: '公众号引导加企微活动' })
  await patient.sees('新人购药礼金')
  const linked = await clinic.requests(weComCouponsApi.updateWxPhone)
  // Two requests in this order: one that brings up the question, and one with 'true' after the
  // patient has agreed.
  expect(linked.map(({ body }) => (body as { reconfirm: string }).reconfirm)).toEqual(['', 'true'])

  await patient.page.goBack()
  await patient.sees('立即使用')
})

journey('a coupon whose receipt was lost on the way is shown as received', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.next(weComCouponsApi.getWeComCouponActivityPage, { status: 500 })
  await patient.open(page, { ticketSource: 47 })
  await patient.taps('点击重试')
  await patient.sees('立即领取')
  // The answer is lost, not refused, so the patient must still be told of success and led to the
  // coupons.
  await clinic.next(couponCampaignsApi.getCoupon, answerLost)
  await patient.taps('立即领取')
  await patient.sees('领取成功')
  await patient.arrivesAt('pages/personal/couponList', { viewPage: '社群新人福利活动' })
})

journey('a scanned code gives a coupon for a consultation by video, once', async ({ patient }) => {
  await patient.open('pages/active/videoCoupon', { scene: 'videoTrial' })
  await patient.taps('立即领取')
  await patient.logsIn()
  await patient.taps('立即领取')
  await patient.sees('领取成功')
  await patient.taps('立即使用')
  await patient.arrivesAt('pages/tabbar/videoChat')

  await patient.open('pages/active/videoCoupon', { scene: 'videoTrial' })
  await patient.taps('立即领取')
  await patient.sees('您已领取过该优惠券')
  await patient.taps('我知道了')
})
