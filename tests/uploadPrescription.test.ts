/*
 * Orders a prescription from a photographed one, while the app is ended twice: once after the
 * upload and once over the payment. Opening the same page again stands for the patient's return,
 * and each time the page must pick up where things stood. At the end the order is in the clinic
 * just once, and the form is empty for the next one.
 */
import { photographedPrescriptionsApi } from '@/server/endpoints/photographedPrescriptions'
import { expect, journey } from './journey'

journey(
  'a prescription from elsewhere is photographed, paid and taken over by a doctor',
  async ({ patient, clinic }) => {
    const { page } = patient
    await patient.isLoggedIn()
    const open = () => patient.open('pages/order/prescription/upload', { entry: 'PRESC', patientId: 'p1001' })
    await open()
    await patient.fills('描述病情', '咽炎一年，想按上次的方子继续')
    await patient.phone(phone => phone.set({ permissions: { camera: 'granted', album: 'granted' } }))
    await patient.taps('处方照片')
    // Listening has to begin before the tap, or the file chooser could open unheard.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), patient.taps('确认')])
    await chooser.setFiles('docs/home.png')
    await patient.taps('去选择')
    await patient.taps('颗粒')
    // Only a finished upload can be expected to be there after the restart.
    await page.getByLabel('已上传').waitFor()
    // The phone ends the app, and the patient comes back.
    await open()
    await page.getByRole('checkbox', { name: /我已阅读并同意/ }).tap()
    await page.getByLabel('已上传').waitFor()

    await page.locator('.page-foot button').last().tap()
    await patient.taps('支付宝支付')
    // It ends the app once more, over the payment.
    await patient.paysUnheard(true)
    await open()
    await patient.arrivesAt('pages/order/prescription/prescOrder')
    await patient.sees('待医生开方')
    // Coming back after the payment must not order again, so nothing may follow the first request.
    const [{ body }, ...others] = await clinic.requests(photographedPrescriptionsApi.genPrescriptionOrder)
    expect(others).toEqual([])
    expect(body).toMatchObject({
      prescType: 2,
      herbStatus: 20,
      patientId: 'p1001',
      prescriptionCondition: -1,
    })

    // What was told for it is with the clinic.
    await open()
    await patient.sees('描述病情')
    expect(await page.getByLabel('描述病情').inputValue()).toBe('')

    // Lets the doctor's prescription come without a wait.
    await clinic.state({ herbPace: { minutes: 0 } })
    await patient.open('pages/order/prescription/prescription')
    await patient.sees('陈静怡医生处方')
    await patient.taps('立即购药')
    await patient.arrivesAt('pages/order/medicine/index')
  },
)
