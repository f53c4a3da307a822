/*
 * Fills in the patient forms as a user would: a child with a guardian, a foreigner with a
 * passport, and an edit that a reload interrupts. Refusals, lost answers and reloads are put
 * between typing and saving, to show what the form keeps and that nobody is stored twice. What was
 * saved is read from the request bodies or from the clinic's state, where patients are kept by id.
 */
import { patientsApi } from '@/server/endpoints/patients'
import { answerLost, expect, journey } from './journey'

journey(
  'a child is added with a guardian and a phone, and can be bought for at once',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn('guest')
    await patient.open('pages/personal/patientList')
    await patient.sees('您还没有患者')
    await patient.taps('新建患者')

    await patient.fills('姓名', '王小满')
    // The number itself gives birthday and sex: digits 7 to 14 are 20230101, and the 17th, a 3, is
    // odd and so means male. That is why the body below has 2023-01-01 and sex 0 though neither
    // was entered.
    await patient.fills('证件号', '110105202301010035')
    await patient.sees('2023.01.01')
    await patient.taps('完成')
    // The phone and the agreement are missing as well, but the guardian is asked for first.
    await patient.sees('请输入监护人姓名')
    await patient.taps('请填写监护人信息')
    await patient.fills('请输入监护人真实姓名', '王大明')
    await patient.fills('请输入监护人身份证号', '110105199001010017')
    await patient.taps('确定')
    await patient.sees('王大明')

    await patient.fills('手机号', '13700137000')
    await patient.taps('获取验证码')
    await patient.typesCode()
    await patient.taps('完成')
    await patient.sees('请先阅读并同意《法律声明与隐私政策》')
    await patient.taps('我已阅读并同意')
    // After a refusal the form must stay filled, since the next tap sends it again without any
    // typing.
    await clinic.next(patientsApi.addPatient, { code: 500, message: '系统繁忙' })
    await patient.taps('完成')
    await patient.sees('系统繁忙')
    await patient.taps('完成')

    await patient.arrivesAt('pages/personal/patientList')
    await patient.sees('王小满')
    await patient.sees('已实名')
    const { editSendSmsCode, editPatientPhone } = patientsApi
    const toldOfPhone = (await clinic.requests(editPatientPhone)).map(({ path }) => path)
    // The requests found for the second path include those of the first, so this also proves the
    // order: the code is sent, then the number is changed.
    expect(toldOfPhone).toEqual([editSendSmsCode, editPatientPhone])
    // The first request was refused, so the last one is the one that counts.
    const [{ body }] = (await clinic.requests(patientsApi.addPatient)).slice(-1)
    expect(body).toMatchObject({
      birthday: '2023-01-01',
      sex: 0,
      skipCertification: false,
      guardian: { idName: '王大明', idCard: '110105199001010017' },
    })
    expect(body).not.toMatchObject({ age: 1 })

    await patient.open('pages/doctorDetail/buyService', { doctorId: 'd1', type: 1 })
    await patient.sees('王小满')
  },
)

journey('a foreigner’s entry waits for them, but for the passport', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.open('pages/personal/patientList')
  await patient.taps('新建患者')
  await patient.fills('姓名', 'Anna Berg')
  await patient.taps('身份证')
  await patient.taps('护照')
  await patient.taps('确定')
  await patient.fills('证件号', 'C01X护照00T47')
  await patient.taps('女')
  await patient.page.goBack()
  await patient.taps('新建患者')

  const typed = (label: string) => patient.page.getByLabel(label).inputValue()
  // The name survives leaving the form, the number of the document does not.
  expect([await typed('姓名'), await typed('证件号')]).toEqual(['Anna Berg', ''])

  // Until they log in again, it may be somebody else.
  await patient.remembers({ ticket: '' })
  await patient.open('pages/personal/patientInfo')
  await patient.sees('微信账号登录')
  expect(await typed('姓名')).toBe('')
  await patient.logsIn()
  await expect.poll(() => typed('姓名')).toBe('Anna Berg')
  await patient.fills('证件号', 'C01X00T47')
  await patient.taps('请选择')
  await patient.taps('确定')
  await patient.taps('我已阅读并同意')
  // Two failures in a row: the answer to the adding is lost, and the list that could tell whether
  // it worked is cut too. The page can then only report a failure, while the patient may already
  // be stored.
  await clinic.next(patientsApi.addPatient, answerLost)
  await clinic.next(patientsApi.getAllPatientList, { status: 0 })
  await patient.taps('完成')
  await clinic.hasCut(patientsApi.getAllPatientList)
  await patient.sees('请求失败,请稍后再试')
  // The phone ends the app over it.
  await patient.page.reload()
  // Number and agreement are given again after the reload; the name is not, because it was kept.
  await patient.fills('证件号', 'C01X00T47')
  await patient.taps('我已阅读并同意')
  await patient.taps('完成')
  await patient.arrivesAt('pages/index/index')
  await patient.open('pages/personal/patientList')
  await patient.taps('Anna Berg')
  // The first three and the last four characters of C01X00T47 stay readable. The stars outnumber
  // the two characters they hide, so they don't give away the length.
  await patient.sees('C01***********0T47')
  const { patients } = (await clinic.state({})) as { patients: Record<string, object> }
  expect(patients.p1004).toMatchObject({ sex: 1, idCardType: 5, idCard: 'C01X00T47' })
  // A second patient would have received this id, so its absence shows that the repeated saving
  // added nobody.
  expect(patients.p1005).toBeUndefined()
})

journey(
  'a patient who is edited when the phone ends the app stays one person',
  async ({ patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open('pages/personal/patientList')
    await patient.taps('林淑芬')
    await patient.arrivesAt('pages/personal/patientInfo', { patientId: 'p1001' })
    await patient.fills('请填写既往史', '胃炎')
    await patient.page.reload()
    await patient.sees('林淑芬')
    expect(await patient.page.getByPlaceholder('请填写既往史').inputValue()).toBe('胃炎')
    await patient.taps('我已阅读并同意')
    await patient.taps('完成')
    await patient.arrivesAt('pages/index/index')
    const { patients } = (await clinic.state({})) as { patients: Record<string, object> }
    // There were three patients before. If the reload lost whom the form belongs to, saving would
    // add a fourth.
    expect(Object.keys(patients)).toHaveLength(3)
    expect(patients.p1001).toMatchObject({ anamnesis: '胃炎', idCard: '110105196204180046' })
  },
)
