/*
 * Follows patients through the sale of coupon packages for herbal pastes, from the first visit to
 * the end of the festival and the use of coupons on a prescription. The clinic's state sets the
 * stage, and changing it under an open page shows how the page takes the news. Opening the same
 * address again plays a restart, which a half-filled form has to survive. Orders are counted at
 * activeOrderPay, so a payment that is merely slow to be known cannot pass as a reason for a
 * second one.
 */
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import { patientsApi } from '@/server/endpoints/patients'
import { paidConsultation, talk } from './consultation'
import { expect, journey } from './journey'
import { touch } from './touch'

const page = 'pages/active/gaofangjie2024'

journey(
  'somebody new buys coupons for herbal pastes, tells who they are, and asks the doctor',
  async ({ patient, clinic }) => {
    await patient.open(page, { scene: 'pastes' })
    await patient.taps('立即预订')
    // Must be set before the login taps, which use this account. With payment set to success, no
    // 确认支付 has to be tapped later on.
    await patient.phone(phone => phone.set({ account: 'anna', payment: 'success' }))
    await patient.taps('同意协议')
    await patient.taps('微信账号登录')
    await patient.taps('允许')
    await patient.seesNo('Hi，欢迎登录青禾中医')
    await patient.taps('立即预订')

    await patient.sees('请填写膏方预订患者信息')
    await patient.fills('请输入真实姓名', '安娜')
    // The phone ends the app meanwhile.
    await patient.open(page, { scene: 'pastes' })
    // Polled, because the draft may be filled in only after the field is there.
    await expect.poll(() => patient.page.getByLabel('姓名').inputValue()).toBe('安娜')
    // Digits 7 to 14, 19900307, give the birthday seen next, and digit 17, an even 2, gives the
    // sex.
    await patient.fills('请输入证件号', '110105199003070028')
    await patient.sees('1990.03.07')
    // The number says that she is a woman.
    await patient.taps('男')
    await patient.sees('已根据身份证号自动匹配')
    // Another account uses this number.
    await patient.fills('请输入手机号', '13910054321')
    await patient.taps('获取验证码')
    await patient.sees(/^该手机号已被使用/)
    // The form has a 确定 of its own, so the last one is taken to reach the dialog's.
    await touch(patient.page.getByText('确定', { exact: true }).last())
    await patient.sees(/^重新获取（/)
    await patient.fills('请输入验证码', '1234')
    await patient.taps('我已阅读并同意')
    // Lets the first submission fail after the phone number has been proven; the second tap on 确定
    // must then get through without proving it again.
    await clinic.next(patientsApi.addPatient, { code: 40010, message: '请稍后再试' })
    await patient.taps('确定')
    await patient.sees('请稍后再试')
    await patient.taps('确定')
    await patient.seesNo('请填写膏方预订患者信息')
    // The phone number was proven at the first try.
    const asked = await clinic.requests(patientsApi.editPatientPhone)
    expect(asked.filter(({ path }) => path === patientsApi.editPatientPhone)).toHaveLength(1)

    await patient.taps('去问诊')
    await patient.taps('图文问诊')
    await patient.sees('选择就诊患者')
    await patient.open('pages/personal/couponList')
    await patient.sees('膏方抵扣券')
    await patient.sees('膏方免费问诊券')
    await patient.open('pages/tabbar/message')
    await patient.taps('陈静怡')
    await patient.taps('膏方券包已预订')
    await patient.sees('本次问诊免费')
  },
)

journey(
  'a package is paid once, however late the clinic or the phone hears of it, and can be bought again',
  async ({ patient, clinic }) => {
    const knows = (status: number) => clinic.state({ pasteReservations: { '10001/d1': status } })
    const orders = () => clinic.requests(activityOrdersApi.activeOrderPay)
    await patient.isLoggedIn()
    await patient.open(page, { doctorId: 'd1' })
    await patient.taps('立即预订')
    await patient.taps('确认支付')
    await patient.sees('支付成功')
    // The payment has succeeded, but the clinic does not know of it yet. Tapping 立即预订 in this
    // state must not order again, as the count of 1 below shows.
    await knows(0)
    await patient.sees('券包正在到账')
    await patient.taps('立即预订')
    await knows(1)
    await patient.sees(/^已预订成功/)
    expect(await orders()).toHaveLength(1)

    // The money is taken, but the phone never hears of it.
    await patient.taps('再次购买券包')
    await patient.taps('立即预订')
    await patient.paysUnheard()
    await patient.sees('支付成功')
    await patient.sees('剩8张券')
    expect(await orders()).toHaveLength(2)

    // To whoever has coupons the clinic may say the same afterwards.
    await patient.page.unroute('**/_clinic/pay')
    await patient.page.route(`**${pasteFestivalApi.gaofangjie2024}?*`, async route => {
      const response = await route.fetch()
      // 剩8张券 becomes 有抵扣券, so the words are equal before and after a purchase and cannot tell the
      // page that something new was paid.
      await route.fulfill({ response, body: (await response.text()).replace(/剩\d+张券/, '有抵扣券') })
    })
    await patient.open(page, { doctorId: 'd1' })
    // Two orders exist already, so the two rounds must end with 3 and 4.
    for (const count of [3, 4]) {
      await patient.taps('再次购买券包')
      await patient.taps('立即预订')
      await patient.taps('确认支付')
      await patient.sees('支付成功')
      expect(await orders()).toHaveLength(count)
    }
  },
)

journey(
  'the festival ends while a patient reads about it, and the doctor is still there',
  async ({ patient, clinic }) => {
    const isAt = (stage: string, status: number) =>
      clinic.state({ pastePackages: { stage, left: 0 }, pasteReservations: { '10001/d1': status } })
    await patient.isLoggedIn()
    await patient.open(page, { doctorId: 'd1' })
    await patient.sees('陈静怡')
    // Content that loads late could shift the sections and spoil the distance measured below.
    await patient.page.waitForLoadState('networkidle')
    await patient.taps('常见问题')
    await patient.taps('券包权益')
    // The gap in pixels, without sign, between the top of the section and the bottom of the tab
    // bar. Below 4 the section sits right under the bar.
    const distance = () =>
      patient.page.getByRole('region', { name: '券包权益' }).evaluate(section => {
        const tabs = section.parentElement?.querySelector('nav')
        return Math.abs(section.getBoundingClientRect().top - (tabs?.getBoundingClientRect().bottom ?? 0))
      })
    await expect.poll(distance).toBeLessThan(4)

    // The packages sell out while the page is open, so the tap on 立即预订 has to bring the notice
    // instead of a purchase.
    await clinic.state({ pastePackages: { left: 0 } })
    await patient.taps('立即预订')
    await patient.sees(/^膏方券包已售完/)
    await patient.taps('我知道了')
    await patient.seesNo(/^膏方券包已售完/)
    await patient.taps('去问诊')
    await patient.taps('关闭')

    // From here the same 去问诊 changes with the stage: after the sale it offers the medicine orders,
    // and once the festival is over it gives notice and then leads to the doctor.
    await isAt('afterSale', 6)
    await patient.taps('去问诊')
    await patient.taps('查看我的购药订单')
    await patient.arrivesAt('pages/personal/purchaseOrder', { pageType: 1 })
    await isAt('over', -1)
    await patient.page.goBack()
    await patient.taps('去问诊')
    await patient.sees(/^抱歉，膏方节活动已结束/)
    await touch(patient.page.getByText('去问诊', { exact: true }))
    await patient.arrivesAt('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })

    const treatment = {
      personId: '10001',
      patientId: 'p1',
      doctorId: 'd1',
      orderType: 'charge',
      status: 'paid',
    }
    // With a paid consultation at hand, the link from the reminder leads past the festival page
    // into the chat.
    await clinic.state({ consultOrders: { treatment } })
    await patient.open(page, { doctorId: 'd1', fromReminder: 1 })
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1' })
  },
)

journey(
  'whoever has bought nothing yet finds what their link promised, and keeps the doctor whom the clinic finds',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/active/gaofangjieFinishReserve2024', { freeConsultation: true, sourceType: 4 })
    await patient.sees('膏方节')
    await patient.taps('去看看')
    // The older address hands its query on, with true turned into 1.
    await patient.arrivesAt(page, { freeConsultation: 1, sourceType: 4 })
    await patient.sees(/再送一次图文问诊/)

    await patient.follows('pages/personal/about')
    await patient.sees('关于青禾')
    await patient.page.goBack()
    const doctors = async () =>
      (await clinic.requests(pasteFestivalApi.gaofangjie2024)).map(({ query }) => query.doctorId)
    // Two requests are expected, and the second, for the return to the page, must name a doctor:
    // the pattern accepts any text of at least one character.
    await expect.poll(doctors).toEqual(['', expect.stringMatching(/./)])
  },
)

journey(
  'whoever has bought coupons for pastes is prescribed one, and pays less for it',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open(page, { doctorId: 'd1' })
    await patient.phone(phone => phone.set({ payment: 'success' }))
    await patient.taps('立即预订')
    await patient.sees(/^已预订成功/)
    const coupons = { c203: { used: true } }
    await clinic.state({ answers: { pause: 50 }, coupons, ...paidConsultation() })
    await patient.open('pages/inquiry/chat', talk)
    // Each message waits for its answer before the next is sent, as the conversation leads step by
    // step to the prescription.
    for (const [words, answer] of [
      ['夜里咳嗽', /痰是白的还是黄的/],
      ['白的', /舌面照片/],
      ['好的', /^治疗方案/],
    ] as const) {
      await patient.fills('输入文字', words)
      await patient.taps('发送')
      await patient.sees(answer)
    }
    await patient.taps('治疗方案-膏方')
    await patient.sees(/膏方抵扣券/)
    for (const tap of ['去支付', '确认并支付', '同意并支付']) await patient.taps(tap)
    await patient.arrivesAt('pages/order/medicine/orderDetail')
    // The medicine order has used up part of the package, and the festival page must say so on the
    // next visit.
    await patient.open(page, { doctorId: 'd1' })
    await patient.sees(/^已使用部分抵扣券/)
  },
)
