/*
 * Changes the phone number of an account, first to one that a neighbour already uses, then on the
 * way from a doctor's reminder to the chat. Both go through the form with code and agreement, and
 * the outcome is read from the clinic's accounts or from the last request.
 */
import { patientsApi } from '@/server/endpoints/patients'
import { expect, journey } from './journey'

journey('a number that another account uses is taken over', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/personal/updateInformation', { phone: '13810012345' })
  // One digit short of eleven: saving is refused, and no code can be asked for.
  await patient.fills('请填写手机号', '1391005432')
  await patient.taps('保存')
  await patient.sees('手机号不合法')
  expect(await patient.page.getByText('获取验证码').isDisabled()).toBe(true)
  await patient.fills('请填写手机号', '13910054321')
  await patient.taps('获取验证码')
  await patient.sees(/^该手机号已被使用/)
  // The code is sent only after the patient has agreed to take the number over.
  await patient.taps('确定')
  await patient.sees('验证码已发送')
  await patient.typesCode()
  await patient.taps('保存')
  await patient.sees('请先阅读并同意相关协议')
  await patient.taps('我已阅读并同意')
  await patient.taps('保存')
  await patient.arrivesAt('pages/index/index')
  // A number belongs to one account, so the neighbour is left without any.
  expect(await clinic.state({})).toMatchObject({
    accounts: { patient: { phoneNumber: '13910054321' }, neighbour: { phoneNumber: '' } },
  })
})

journey('a doctor’s reminder leads over the number to the chat', async ({ patient, clinic }) => {
  const reminder = { from: 'reminderMsg', doctorId: 'd1', patientId: 'p1' }
  const isInChat = () => patient.arrivesAt('pages/inquiry/chat', { doctorId: 'd1', patientId: 'p1' })
  await patient.isLoggedIn()
  await patient.open('pages/personal/perfectInformation', reminder)
  // This account already has a number, so the form is passed over; the guest below has to fill it
  // in.
  await isInChat()

  await patient.isLoggedIn('guest')
  await patient.open('pages/personal/perfectInformation', { ...reminder, triage: 1 })
  await patient.fills('请填写手机号', '13700137000')
  await patient.taps('获取验证码')
  await patient.typesCode()
  await patient.taps('我已阅读并同意')
  await patient.taps('保存')
  await isInChat()
  expect((await clinic.requests(patientsApi.updateTriagePhone)).at(-1)).toMatchObject({
    body: { triagePhone: '13700137000', triageType: 1, from: 'reminderMsg' },
  })
})
