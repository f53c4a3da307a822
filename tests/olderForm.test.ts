/*
 * Sends a patient with a paid order through the older form: from the chat to the personal details,
 * the questions and the tongue photograph, then back to the chat. The clinic's state makes the
 * form due, and opening the chat leads to the step that is still open. A reload, a failed save and
 * leaving halfway come in between, and what was entered must survive them.
 */
import { olderPatientStepApi } from '@/server/endpoints/olderPatientStep'
import { expect, journey } from './journey'

const ids = { doctorId: 'd1', patientId: 'p1002' }

journey(
  'the older form leads from the chat through its pages and back, as the clinic says',
  async ({ patient, clinic }) => {
    const order = {
      ...ids,
      orderId: 'c1',
      personId: '10001',
      orderType: 'charge',
      status: 'paid',
      formDue: true,
    }
    await clinic.state({ doctors: { d1: { olderForm: true } }, consultOrders: { c1: order } })
    await patient.isLoggedIn()
    await patient.open('pages/inquiry/chat', ids)
    await patient.arrivesAt('pages/secret/step/patientInfo', ids)

    await patient.fills('详细描述您当前的病情与症状', '腰痛两周，久坐加重')
    await patient.page.reload()
    // The draft is back after the reload: 腰痛两周，久坐加重 has nine characters with its comma.
    await patient.sees('9/500')
    await patient.fills('身份证号', '110105198811030031')
    await patient.taps('省份')
    await patient.taps('确定')
    await patient.taps('我已阅读并同意')
    // Only the first save fails, so the second tap has to get through with the form as it was
    // filled in.
    await clinic.next(olderPatientStepApi.updateInfo, { status: 502 })
    await patient.taps('下一步')
    await patient.seesNo('提交中')
    await patient.taps('下一步')

    await patient.arrivesAt('pages/secret/step/sheet', { ...ids, source: 'inquiryFlow', isVideoOrder: false })
    await patient.taps('没有异常')
    await patient.taps('发送给医生')
    await patient.sees('请选择1、您平时怕冷还是怕热？')
    // Whoever leaves in the middle goes on where they were.
    await patient.open('pages/inquiry/chat', ids)
    await patient.arrivesAt('pages/secret/step/sheet', ids)
    await patient.page.getByRole('checkbox', { name: '没有异常', checked: true }).waitFor()
    await patient.open('pages/secret/step/sheet', ids)
    await patient.taps('跳过该步骤')
    await patient.arrivesAt('pages/secret/step/tonguePic', ids)
    await patient.taps('跳过该步骤')
    await patient.arrivesAt('pages/inquiry/chat', ids)
    await patient.sees('腰痛两周，久坐加重')
    // The area code comes from confirming the picker as it opened, without choosing a province.
    expect(await clinic.state({})).toMatchObject({
      patients: { p1002: { idCard: '110105198811030031', areaCode: '110000' } },
    })
  },
)
