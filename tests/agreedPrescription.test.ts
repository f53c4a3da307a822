/*
 * Takes patients through the questions on pages/secret/fakeChat that stand before the purchase of
 * an agreed prescription. Each journey logs in, prepares the clinic's next answer before the tap
 * or page load that will receive it, and then checks what the patient reads. Afterwards the
 * clinic's recorded requests or its state show what really reached it.
 */
import { agreedPrescriptionsApi } from '@/server/endpoints/agreedPrescriptions'
import { answerLost, expect, journey } from './journey'

const query = { doctorId: 'd1', secretPrescId: 's-d1-0' }

journey(
  'an agreed prescription is bought once the patient has confirmed that it fits',
  async ({ patient, clinic }) => {
    const { page } = patient
    await patient.isLoggedIn()
    await clinic.next(agreedPrescriptionsApi.chatPageInfo, { status: 0 })
    await patient.open('pages/secret/fakeChat', query)
    await patient.taps('点击重试')
    await patient.sees('您现在是否有以下情况？')
    await page.getByRole('radio', { name: '是' }).first().tap()
    await patient.taps('我已确认以上信息')
    await patient.sees('您当前身体状态不适合购买此处方')
    await page.getByRole('radio', { name: '否' }).first().tap()
    await page.getByRole('checkbox', { name: /确认已在线下首诊/ }).tap()

    // The clinic refuses, and the patient can try again.
    await clinic.next(agreedPrescriptionsApi.submitInformation, {
      code: 150009,
      message: '处方已更新，请重新确认',
    })
    // The prepared refusal is spent by this tap. 我知道了 closes the notice, and the same button then
    // gets through with the answers still in place.
    await patient.taps('我已确认以上信息')
    await patient.taps('我知道了')
    await patient.taps('我已确认以上信息')
    await patient.sees('好的，处方已为您开好，请按说明服用。')
    await patient.arrivesAt('pages/order/medicine/index', { sensorSecretPrescId: query.secretPrescId })

    await patient.sees('确认订单')
    const issued = await clinic.requests(agreedPrescriptionsApi.submitInformation)
    expect(issued.at(-1)?.body).toMatchObject({ patientId: 'p1001' })

    // Whoever comes back without buying begins anew.
    await page.goBack()
    await patient.sees('您现在是否有以下情况？')
    // Nothing on the page marks the moment when the cancellation is sent, so the count is polled.
    await expect
      .poll(() => clinic.requests(agreedPrescriptionsApi.cancelSecretPrescDiagnosis))
      .toHaveLength(1)
  },
)

journey('a prescription that is no longer sold says so and leads back', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.next(agreedPrescriptionsApi.chatPageInfo, { code: 150011, message: '该处方暂停销售' })
  // The home page lies beneath the prescription in the history, which gives 我知道了 a place to lead
  // back to.
  await patient.open('pages/index/index')
  await patient.follows('pages/secret/fakeChat', query)
  await patient.sees('该处方暂停销售')
  await patient.taps('我知道了')
  await patient.arrivesAt('pages/index/index')
})

journey('a purchase that is refused at first creates its patient once', async ({ patient, clinic }) => {
  const { page } = patient
  await patient.isLoggedIn('guest')
  await patient.open('pages/secret/fakeChat', query)
  await patient.fills('姓名', '王小明')
  await patient.taps('男')
  await patient.taps('请选择')
  await patient.taps('确定')
  // The phone ends the app, and keeps who was typed in.
  await patient.page.reload()
  // Name, sex and birth date are not entered again, so the purchase succeeds only if they survived
  // the reload.
  await patient.fills('手机', '13700137000')
  await patient.taps('获取验证码')
  await patient.typesCode()
  for (const answer of await page.getByRole('radio', { name: '否' }).all()) await answer.tap()
  await page.getByRole('checkbox', { name: /确认已在线下首诊/ }).tap()
  await clinic.next(agreedPrescriptionsApi.submitInformation, { code: 500, message: '系统繁忙' })
  await patient.taps('我已确认以上信息')
  await patient.sees('系统繁忙')
  // The two failures differ: code 500 refuses the purchase, while here the phone gets no answer at
  // all.
  await clinic.next(agreedPrescriptionsApi.submitInformation, answerLost)
  await patient.taps('我已确认以上信息')
  await patient.arrivesAt('pages/order/medicine/index')
  const { patients } = (await clinic.state({})) as { patients: Record<string, { personId: string }> }
  // Patients of person 10001 are left out. After two submissions exactly one other may exist,
  // otherwise the retry has created a second.
  expect(Object.values(patients).filter(({ personId }) => personId !== '10001')).toHaveLength(1)
})
