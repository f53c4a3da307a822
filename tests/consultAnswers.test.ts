import { consultConfirmApi } from '@/server/endpoints/consultConfirm'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { expect, journey } from './journey'

const order = {
  orderId: 'c60001',
  personId: '10001',
  patientId: 'p1001',
  doctorId: 'd1',
  orderType: 'charge',
  status: 'paid',
  formDue: true,
}

journey(
  'the doctor’s questions take over earlier answers, and what the doctor gets stands in the one chat that is left',
  async ({ patient, clinic }) => {
    await clinic.state({ consultOrders: { c60001: order } })
    await patient.isLoggedIn()
    await patient.open('pages/consult/consultProblem', { orderId: 'c60001' })
    await patient.taps('又怕冷又怕热')
    await patient.taps('下一步')
    await patient.sees('请选择2、最近出汗有什么异常？')

    await patient.taps('选择历史记录')
    await patient.taps('共6个问题｜通过图文问诊提交')
    await patient.seesNo('共6个问题｜通过图文问诊提交')
    await patient.taps('多梦')
    await patient.taps('下一步')
    await patient.arrivesAt('pages/consult/photos', { orderId: 'c60001' })
    const [{ body }] = await clinic.requests(consultFormApi.updatePatientInquiryInfo)
    expect(body).toMatchObject({
      commitType: 'INQUIRY_INFO',
      selfInquiryAnswerVo: {
        jumpSelfInquiry: false,
        answers: expect.arrayContaining([
          { idx: 3, answer: '[1,2,3]' },
          { idx: 6, answer: '硝苯地平缓释片，每天一片' },
        ]),
      },
    })

    await patient.follows('pages/consult/confirmPage', { orderId: 'c60001' })
    await patient.taps('确认信息')
    await patient.sees('请先阅读并同意《法律声明与隐私政策》')
    await patient.taps('我已阅读并同意')
    await clinic.next(consultConfirmApi.submitPatientInquiry, { status: 502 })
    await patient.taps('确认信息')
    await patient.taps('确认信息')
    await patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1001' })
    await patient.sees('已填写6个问题')
    const open = patient.page.locator('section[data-route]')
    expect(await open.evaluateAll(pages => pages.map(page => page.getAttribute('data-route')))).toEqual([
      'pages/inquiry/chat',
    ])

    // The doctor wants to know how things stand by now.
    await clinic.sendCard('MsgInquiry2', { doctorId: 'd1', patientId: 'p1001' })
    await patient.taps('去填写')
    await patient.sees('病情描述')
    await patient.arrivesAt('pages/consult/patientInfo', { operationType: 'invite' })
  },
)
