import { consultFormApi } from '@/server/endpoints/consultForm'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const commit = consultFormApi.updatePatientInquiryInfo

/** Somebody has paid, and now tells the doctor for whom and why. */
async function opensForm(patient: Patient, clinic: ClinicDoor, personId: string, patientId: string) {
  const order = { orderId: 'c1', doctorId: 'd1', orderType: 'charge', status: 'paid', formDue: true }
  await clinic.state({ consultOrders: { c1: { ...order, personId, patientId } } })
  await patient.open('pages/consult/patientInfo', { orderId: 'c1' })
}

journey('a certificate says who is ill, and a code proves the phone number', async ({ patient, clinic }) => {
  const account = { personId: 'guest', phoneNumber: '', rightTypeIds: [], editions: [] }
  const unnamed = { patientId: 'p9', personId: 'guest', nickName: '', birthday: '', idCard: '', changes: 0 }
  await clinic.state({ accounts: { guest: account }, patients: { p9: unnamed } })
  await patient.isLoggedIn('guest')
  await opensForm(patient, clinic, 'guest', 'p9')

  await patient.fills('姓名', '李秀英')
  await patient.taps('继续')
  await patient.sees('请输入证件号')
  await patient.fills('证件号', '110105198002140028')
  await patient.sees('1980.02.14')
  await patient.taps('男')
  await patient.sees('已根据身份证号自动匹配')
  await patient.taps('继续')
  await patient.sees('地区')
  await patient.taps('继续')
  await patient.sees('身高体重')
  await patient.taps('继续')

  await patient.sees('用于接收医生回复通知')
  // The digits go to where the caret stands.
  await patient.fills('手机号', '3700137000')
  await patient.page.keyboard.press('Home')
  await patient.taps('1')
  await patient.taps('获取验证码')
  await patient.sees('验证码已发送')
  for (const digit of '1234') await patient.taps(digit)
  await patient.taps('确认')
  await patient.sees('病情描述')
  expect(await clinic.state({})).toMatchObject({
    accounts: { guest: { phoneNumber: '13700137000' } },
    patients: { p9: { nickName: '李秀英', sex: 1, areaCode: '110000-110100-110101', height: 160 } },
  })
})

journey('whoever is known only tells what hurts, and loses no word of it', async ({ patient, clinic }) => {
  await clinic.state({ patients: { p1001: { anamnesis: '', birthday: '1980.04.18' } } })
  await patient.isLoggedIn()
  await opensForm(patient, clinic, '10001', 'p1001')

  await patient.fills('请填写病情描述', '睡不着')
  await patient.taps('继续')
  await patient.sees('病情描述请至少填写10个字')
  await patient.fills('请填写病情描述', '入睡困难三个多月，夜里常醒')
  // The phone has ended the app for want of room.
  await patient.page.reload()
  await patient.sees('13/1000')
  await clinic.next(commit, { status: 502 })
  await patient.taps('继续')
  await patient.taps('继续')
  await patient.taps('没有')
  await patient.taps('更年期')

  await patient.taps('修改特殊时期')
  await patient.taps('非特殊时期')
  await clinic.next(commit, { code: 500, message: '系统繁忙', delay: 1500 })
  await patient.taps('确定')
  // Nobody goes on with an answer that the clinic doesn't take.
  await patient.taps('下一步')
  await patient.sees('系统繁忙')
  await patient.sees('更年期')
  await patient.page.goBack()
  await patient.sees('确定退出么？')
  await patient.taps('继续问诊')
  await patient.taps('下一步')
  await patient.arrivesAt('pages/consult/consultProblem', { orderId: 'c1', skipStep: 1 })
  expect(await clinic.state({})).toMatchObject({
    patients: { p1001: { anamnesis: '无' } },
    inquiries: { c1: { answers: { conditionReport: '入睡困难三个多月，夜里常醒', specialPhase: '更年期' } } },
  })
})

journey('nobody fills in the rest of a form whose consultation is over', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await opensForm(patient, clinic, '10001', 'p1001')
  await patient.fills('请填写病情描述', '入睡困难三个多月，夜里常醒')
  await clinic.state({ consultOrders: { c1: { status: 'ended' } } })
  await patient.taps('继续')
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
})
