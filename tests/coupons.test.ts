import { couponCampaignsApi } from '@/server/endpoints/couponCampaigns'
import { couponsApi } from '@/server/endpoints/coupons'
import { answerLost, expect, journey } from './journey'

journey(
  'a patient claims coupons, pays with one, and finds it among the used ones',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/personal/getCoupon')
    await patient.taps('一键领取')
    await patient.sees('立即使用')

    await patient.open('pages/doctorDetail/buyService', { doctorId: 'd1' })
    await patient.taps('-￥20')
    await patient.sees('新人图文问诊券')
    await patient.sees('已选1张，可优惠￥20')
    await patient.taps('新人问诊券')
    await patient.taps('确认')
    await patient.sees('实付 80 元')

    await patient.taps('点击选券')
    await patient.taps('陈静怡医生复诊券')
    await patient.taps('确认')
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.sees('实付 65 元')
    await patient.taps('确认并支付')
    await patient.arrivesAt('pages/secret/step/patientInfo')

    await patient.open('pages/personal/couponNotAvailable')
    await patient.sees('陈静怡医生复诊券')
    await patient.taps('已失效')
    await patient.sees('春季调理券')
    await patient.seesNo('陈静怡医生复诊券')
    expect(await clinic.state({})).toMatchObject({ coupons: { c105: { used: true } } })
  },
)

journey('a coupon of the festival leads to a doctor who knows herbal pastes', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.next(couponsApi.getMyCouponListV2, { status: 500 })
  await patient.open('pages/personal/couponList')
  await patient.taps('点击重试')
  await patient.page.getByRole('button', { name: '去使用' }).last().tap()
  await patient.taps('图文问诊')
  await patient.sees('选择就诊患者')
})

journey(
  'a family’s coupon is claimed once the line is back, and counts from then on',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await clinic.next(couponCampaignsApi.getCoupon, { status: 500, times: 2 })
    await patient.open('pages/active/inquiryCoupon', { doctorId: 'd1', patientId: 'p1001', batchId: 'b1' })
    await patient.taps('点击重试')
    await patient.sees('领取成功')
    await patient.taps('立即使用')
    await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
    await patient.page.goBack()
    // They have it already.
    await patient.taps('立即领取')
    await patient.arrivesAt('pages/personal/couponList')
    await patient.sees('亲友图文问诊券')
  },
)

journey('a coupon is received, although the clinic’s word of it was lost', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  const claimed = () => clinic.next(couponCampaignsApi.getCoupon, answerLost)
  await claimed()
  await patient.open('pages/personal/getCoupon')
  await patient.taps('一键领取')
  await patient.sees('已放入“我的-优惠券”中')

  await claimed()
  await patient.open('pages/active/videoCoupon', { scene: 'videoTrial' })
  await patient.taps('立即领取')
  await patient.sees('领取成功')

  await claimed()
  await patient.open('pages/personal/receiveCoupons', { scene: 'coupon' })
  await patient.arrivesAt('pages/personal/couponList')
})

journey(
  'a doctor’s thanks in a conversation are received once, and lead back to it',
  async ({ patient, clinic }) => {
    const talk = { doctorId: 'd1', patientId: 'p1001' }
    await patient.isLoggedIn()
    await patient.open('pages/inquiry/chat', talk)
    await patient.sees('陈静怡医生')
    await clinic.sendCard('ShareFamilyHerbCoupons', talk)
    for (const [answer, next] of [
      ['领取成功', '立即使用'],
      ['您已领取过该优惠券', '我知道了'],
    ] as const) {
      await patient.taps('家人购药券')
      await patient.taps('立即领取')
      await patient.sees(answer)
      await patient.taps(next)
      await patient.arrivesAt('pages/inquiry/chat')
    }
  },
)
