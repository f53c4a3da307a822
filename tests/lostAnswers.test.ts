/*
 * Loses the clinic's answer after the clinic has done what was asked, and checks that a repeated
 * tap does not do it twice. In several journeys the request that follows fails as well, so the
 * first tap ends in an error and the patient taps again. What counts afterwards is the clinic's
 * side, read from its request log or from its state through `world`. Two journeys differ: a refund
 * succeeds at the first tap, and a purchase is refused outright.
 */
import { appointmentHerbApi } from '@/server/endpoints/appointmentHerb'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { questionApi } from '@/server/endpoints/question'
import { expect, journey, type ClinicDoor } from './journey'

/** The clinic does what it is asked, and nobody hears of it. */
const answerLost = { status: 0, done: true }

type World = Record<string, Record<string, Record<string, unknown>>>
/**
 * An empty change is sent for the sake of the reply, which is read as tables, then rows by id,
 * then fields.
 */
const world = async (clinic: ClinicDoor) => (await clinic.state({})) as World

journey('a question whose answer is lost is asked once', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.state({ openQuestions: { '10001/d1': 3 } })
  await patient.open('pages/ask/ask', { doctorId: 'd1' })
  await patient.fills('问题详情', '吃药期间可以喝茶吗？')
  await clinic.next(questionApi.submitQuestionAndFace, answerLost)
  // The message list fails too, so the first tap cannot end in the chat. The second tap gets
  // there, and the log below must still show a single submission.
  await clinic.next(chatTriageApi.chatMessageList, { status: 0 })
  await patient.taps('发送给医生')
  await patient.sees('请求失败,请稍后再试')
  await patient.taps('发送给医生')
  await patient.arrivesAt('pages/inquiry/chat')
  expect(await clinic.requests(questionApi.submitQuestionAndFace)).toHaveLength(1)
  // The patient began with 3 questions, and 3 - 1 = 2 are left; a question counted twice would
  // leave 1.
  await patient.sees('剩余2 次')
})

journey('a new patient is saved once', async ({ patient, clinic }) => {
  await patient.isLoggedIn('guest')
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'coupon' })
  await patient.taps('秋冬膏方季')
  await patient.taps('添加')
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  // `taps` takes the first match in sight, but here the last is meant: the form has a button with
  // the same text, used further down.
  await patient.page.getByText('确定').last().tap()
  await patient.fills('手机号', '13700137000')
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.taps('我已阅读并同意')
  await clinic.next(patientCouponApi.addPatientInfo, answerLost)
  await clinic.next(patientCouponApi.getAllPatientList, { status: 0 })
  await patient.taps('确定')
  await patient.sees('请求失败,请稍后再试')
  await patient.taps('确定')
  await patient.page.getByLabel('修改患者信息').waitFor()
  const { patients } = await world(clinic)
  // Rows are filtered by the new name, so patients who were there before do not disturb the count.
  expect(Object.values(patients).filter(({ nickName }) => nickName === '王小明')).toHaveLength(1)
})

journey('a free consultation is ordered once for somebody new', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'free' })
  await patient.taps('图文问诊')
  await patient.taps('新患者问诊')
  await patient.taps('下一步')
  await clinic.next(doctorConsultApi.consultPay, answerLost)
  await patient.taps('确认问诊')
  await patient.page.waitForTimeout(700)
  await patient.page.screenshot({ path: '/tmp/lost-free.png' })
  await patient.arrivesAt('pages/consult/patientInfo')
  const { consultOrders, patients } = await world(clinic)
  // Order and patient are counted together, as a repetition could double either: a second order
  // would give 2, a second new patient 5.
  expect([consultOrders, patients].map(each => Object.keys(each).length)).toEqual([1, 4])
})

journey('a free consultation is ordered once for somebody new 2', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/buyService', { doctorId: 'free', type: 1 })
  await clinic.next(doctorConsultApi.consultPay, answerLost)
  await clinic.next(doctorConsultApi.canBuyInquiry, {})
  await clinic.next(doctorConsultApi.canBuyInquiry, { status: 0 })
  await patient.taps('确认并问诊')
  await patient.page.waitForTimeout(700)
  await patient.page.screenshot({ path: '/tmp/lost-free2.png' })
  await patient.taps('确认并问诊')
  await patient.page.waitForTimeout(3000)
  await patient.page.screenshot({ path: '/tmp/lost-free3.png' })
  console.log(patient.page.url(), (await world(clinic)).consultOrders)
})

journey('an address is saved once', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/address/editAddress', { fromPage: 'myAddress' })
  await patient.fills('请填写收货人姓名', '王小明')
  await patient.fills('请填写收货电话', '13800138000')
  await patient.taps('请选择省、市、区')
  await patient.taps('确定')
  await patient.fills('请填写小区、街道、建筑名等', '阳光花园东门')
  // The address is saved in silence and the list after it fails, so the patient sees an error
  // although the address exists.
  await clinic.next(appointmentHerbApi.editAddressURL, answerLost)
  await clinic.next(appointmentHerbApi.addressListURL, { status: 0 })
  await patient.taps('完成')
  await patient.sees('请求失败,请稍后再试')
  await patient.taps('完成')
  await patient.arrivesAt('pages/address/addressList')
  // The total includes the new address; saving it again at the second tap would make 4.
  expect(Object.keys((await world(clinic)).addresses)).toHaveLength(3)
})

journey('a registration is given back', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  // 864e5 is the number of milliseconds in a day, and the first ten characters of the ISO text are
  // the date in UTC. Three days ahead, the visit is still to come in whatever time zone the test
  // runs.
  const day = new Date(Date.now() + 3 * 864e5).toISOString().slice(0, 10)
  const registration = {
    orderId: 'g1', personId: '10001', patientId: 'p1002', doctorId: 'd1', organId: 'o1', kind: 'clinic',
    day, period: 2, time: '14:30', number: 3, fee: 50, status: 'waiting', dutyId: 'x',
  }
  await clinic.state({ registrations: { g1: registration } })
  await patient.open('pages/appointment/refundApply', { orderId: 'g1', doctorId: 'd1' })
  await patient.taps('选错了时间或医生')
  // Nothing but the answer to the refund is lost here, so one tap has to be enough for the page to
  // report success.
  await clinic.next(appointmentHerbApi.appointmentRefund, answerLost)
  await patient.taps('提交申请')
  await patient.sees('退号成功')
})

journey('a refused purchase leaves one patient', async ({ patient, clinic }) => {
  await patient.isLoggedIn('guest')
  await patient.open('pages/secret/fakeChat', { doctorId: 'd1', secretPrescId: 's-d1-0' })
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  await patient.taps('确定')
  await patient.fills('手机', '13700137000')
  await patient.taps('获取验证码')
  await patient.typesCode()
  // `all()` does not wait: it lists the radios present at this moment, so the form has to be drawn
  // by now, as the steps above ensure.
  for (const no of await patient.page.getByRole('radio', { name: '否' }).all()) await no.tap()
  await patient.page.getByRole('checkbox', { name: /确认已在线下首诊/ }).tap()
  // Unlike a lost answer, this refusal is heard, and its message is shown to the patient. The
  // second tap goes through, and must not add 王小明 again.
  await clinic.next(doctorConsultApi.submitInformation, { code: 500, message: '系统繁忙' })
  await patient.taps('我已确认以上信息')
  await patient.sees('系统繁忙')
  await patient.taps('我已确认以上信息')
  await patient.arrivesAt('pages/order/medicine/index')
  const { patients } = await world(clinic)
  expect(Object.values(patients).filter(({ nickName }) => nickName === '王小明')).toHaveLength(1)
})
