/*
 * Reads another patient's public consultations and goes on to buy one from the same doctor. The
 * first journey mixes refused, late and ordinary replies while the reader changes tabs, and the
 * second carries the chosen patient and coupon through several sheets to the payment.
 */
import { publicInquiriesApi } from '@/server/endpoints/publicInquiries'
import { expect, journey } from './journey'
import { touch } from './touch'

const record = { recordId: 'i-d1-0', doctorId: 'd1' }

journey(
  'a reader goes through the consultations of somebody else, also past one that is no longer public',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    // Used up by the first opening, so the same record can be read at the second.
    await clinic.next(publicInquiriesApi.detail, { code: 190001, message: '该问诊记录无法查看' })
    await patient.open('pages/inquiry/patientInquiry', record)
    await patient.sees('抱歉，该问诊记录无法查看')
    await patient.open('pages/inquiry/patientInquiry', record)
    await patient.sees(/上次的药吃完了/)
    await patient.sees('图片涉及隐私，仅医生和患者可见')

    await clinic.next(publicInquiriesApi.detail, { code: 190001, message: '该问诊记录无法查看' })
    await patient.taps('第2次图文问诊')
    await patient.sees('抱歉，该问诊记录无法查看')
    // The reply for a tab that was left comes last.
    await clinic.next(publicInquiriesApi.detail, { delay: 1500 })
    await patient.taps('第3次图文问诊')
    // The third tab's reply is still on its way when the first is chosen. When it comes, it must
    // not replace what is shown.
    await patient.taps('第1次图文问诊')
    await patient.sees(/医生您好/)
    const codes = async () => (await clinic.requests(publicInquiriesApi.detail)).map(({ code }) => code)
    // Five requests in order: the refused opening, the good one, the refused second tab, the
    // delayed third and the first.
    await expect.poll(codes).toEqual([190001, 1000, 190001, 1000, 1000])
    await patient.seesNo(/上次的药吃完了/)
    await patient.sees(/医生您好/)

    const { page } = patient
    // The wheel acts where the pointer is, so it is put over the page first.
    await page.mouse.move(200, 400)
    // Scrolls on each time it is polled, because more content can load after the end was reached.
    const reachesEnd = async () => {
      await page.mouse.wheel(0, 5000)
      return page.getByText('没有更多内容了').isVisible()
    }
    await expect.poll(reachesEnd).toBe(true)
  },
)

journey('whoever has read a record logs in and buys the same doctor’s help', async ({ patient }) => {
  await patient.open('pages/inquiry/patientInquiry', record)
  await patient.taps('问医生')
  await patient.taps('图文问诊')
  // Nobody is logged in here, so paying leads to the login.
  await patient.taps('确认并支付')
  await patient.sees('欢迎登录青禾中医')

  await patient.isLoggedIn()
  await patient.open('pages/inquiry/patientInquiry', record)
  await patient.taps('问医生')
  await patient.taps('图文问诊')
  await patient.taps('就诊人')
  await patient.taps('新建患者')
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  // Several buttons carry this text while the picker lies over the form; the last one is the
  // picker's.
  await touch(patient.page.getByText('确定').last())
  await patient.taps('我已阅读并同意')
  await patient.taps('确定')
  // Somebody new is whom the consultation is for.
  await patient.seesNo('新建患者')
  await patient.sees('王小明')
  await patient.taps('就诊人')
  await patient.taps('周明远')
  // The coupon's page covers the sheet, and whom it is for stays.
  await patient.taps('新人问诊券')
  await patient.taps('陈静怡医生复诊券')
  await patient.taps('确认')
  await patient.sees('-￥15')
  await patient.sees('周明远')
  await patient.taps('确认并支付')
  await patient.taps('确认支付')
  await patient.arrivesAt('pages/secret/step/patientInfo', { doctorId: 'd1', patientId: 'p1002' })
})
