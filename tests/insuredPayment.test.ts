/*
 * Takes an insured patient through an order form and another through a login by SMS code. The
 * first is held back until a medical record is uploaded, and what then reaches the clinic is
 * compared. The second meets one failed reply and gets on by repeating the tap.
 */
import { insuredPaymentsApi } from '@/server/endpoints/insuredPayments'
import { reservationsApi } from '@/server/endpoints/reservations'
import { expect, journey } from './journey'

journey('the insurance learns what it needs to pay for the medicine', async ({ patient, clinic }) => {
  const { page } = patient
  await patient.isLoggedIn()
  const query = { diagnosisId: 'dx1', orderId: 'h1', doctorId: 'd1', personId: '10001' }
  await patient.open('pages/order/jinZe/index', query)
  await page.getByRole('checkbox', { name: /我已阅读并同意/ }).tap()
  await patient.taps('提交信息')
  await patient.sees('请上传实体医疗机构病历或检查单照片')

  await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
  await patient.taps('检查照片')
  // The wait for the file chooser begins before the tap, as a chooser that opens while nobody
  // waits is missed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('确认')])
  await chooser.setFiles('docs/home.png')
  await page.getByLabel('已上传').waitFor()
  await patient.taps('提交信息')
  await patient.sees('信息已提交，「锦泽门诊部」审核后会与您联系')
  // This takes the earliest request, so one sent by the first submit, without a picture, would
  // fail the comparison.
  const [{ body }] = await clinic.requests(insuredPaymentsApi.submitPatientInfo)
  expect(body).toMatchObject({
    herbOrderId: 'h1',
    phoneNumber: '',
    medicalRecordPicList: [expect.any(String)],
  })
})

journey('an insurer’s customer redeems a video consultation', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/order/insurance/login', { reserveId: 'ins1', platform: 'yunqiao' })
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.page.getByRole('button', { name: '登录', exact: true }).tap()
  await patient.sees('选择患者')
  // The code counts once: whom it is for can be said again.
  await clinic.next(reservationsApi.reserveToOrder, { status: 0 })
  // This tap uses up the queued failure; the same tap below gets the clinic's ordinary answer.
  await patient.taps('确定')
  await patient.sees('请求失败,请稍后再试')
  await patient.taps('确定')
  // Over the order's page to what the doctor has to know first.
  await patient.arrivesAt('pages/consult/patientInfo', { doctorId: 'd1' })
})
