import { patientsApi } from '@/server/endpoints/patients'
import { answerLost, expect, journey } from './journey'

const order = { orderId: 'c1', doctorId: 'd1', orderType: 'chargePhone', status: 'paid', formDue: false }

journey(
  'whoever has paid says who they are, proves their number once, and talks to the doctor',
  async ({ patient, clinic }) => {
    const account = { personId: 'guest', phoneNumber: '', rightTypeIds: [], editions: [] }
    const unnamed = {
      patientId: 'p9',
      personId: 'guest',
      nickName: '',
      birthday: '',
      idCard: '',
      areaCode: '',
      changes: 0,
    }
    await clinic.state({
      accounts: { guest: account },
      patients: { p9: unnamed },
      consultOrders: { c1: { ...order, personId: 'guest', patientId: 'p9' } },
    })
    await patient.isLoggedIn('guest')
    const query = { orderId: 'c1', doctorId: 'd1', type: 'chargePhone' }
    await patient.open('pages/consult/completePatientInfo', query)
    await patient.fills('姓名', '李秀英')
    await patient.fills('证件号', '110105198002140028')
    // The phone ends the app. It has kept no number of a certificate.
    await patient.open('pages/consult/completePatientInfo', query)
    await patient.sees('姓名')
    expect(await patient.page.getByLabel('姓名').inputValue()).toBe('李秀英')
    expect(await patient.page.getByLabel('证件号').inputValue()).toBe('')
    await patient.fills('证件号', '110105198002140028')
    await patient.taps('确定')
    await patient.sees('请填写手机号')
    await patient.fills('手机号', '13700137000')
    await patient.taps('获取验证码')
    await patient.typesCode()
    await patient.taps('确定')
    await patient.sees('请先阅读并同意《法律声明与隐私政策》')
    await patient.taps('我已阅读并同意')

    await clinic.next(patientsApi.editPatientInfo, { status: 502 })
    await patient.taps('确定')
    await patient.seesNo('获取验证码')
    await patient.taps('确定')
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p9' })
    await patient.sees(/打您的手机13700137000/)
    const proofs = await clinic.requests(patientsApi.editPatientPhone)
    expect(proofs.filter(({ path }) => path === patientsApi.editPatientPhone)).toHaveLength(1)

    // Nobody is asked for what the clinic has.
    await patient.open('pages/consult/completePatientInfo', query)
    await patient.arrivesAt('pages/inquiry/chat', { patientId: 'p9' })
  },
)

journey('a known patient who was bought for without a name stays one person', async ({ patient, clinic }) => {
  const unnamed = {
    patientId: 'p1004',
    personId: '10001',
    nickName: '',
    birthday: '',
    idCard: '',
    changes: 0,
  }
  await clinic.state({
    patients: { p1004: unnamed },
    consultOrders: { c1: { ...order, personId: '10001', patientId: 'p1004' } },
  })
  await patient.isLoggedIn()
  await patient.open('pages/consult/completePatientInfo', { orderId: 'c1', doctorId: 'd1' })
  await patient.fills('姓名', '林淑芬')
  await patient.fills('证件号', '110105196204180046')
  await patient.taps('我已阅读并同意')
  await clinic.next(patientsApi.editPatientInfo, answerLost)
  await patient.taps('确定')
  await patient.sees('请求失败,请稍后再试')
  await patient.taps('确定')
  await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
  const { patients } = (await clinic.state({})) as { patients: object }
  expect(Object.keys(patients)).toEqual(['p1001', 'p1002', 'p1003'])
})
