import { expect, journey, type Patient } from './journey'

const doctor = '/pages/doctorDetail/newDoctorDetail'
const openPages = ({ page }: Patient) =>
  page.locator('.page').evaluateAll(pages => pages.map(page => page.getAttribute('data-route')))

journey('a patient turns back from a page that a slow line holds up', async ({ patient }) => {
  const { page } = patient
  await patient.open('/pages/common/noResult')
  await patient.sees('找不到该医生')
  await page.route(/department-.*\.js$/, () => {})
  await page.evaluate(() => (location.hash = '#/pages/home/search/department'))
  await page.getByLabel('正在打开').waitFor({ state: 'attached' })
  await page.evaluate(() => history.back())
  await page.waitForURL(/noResult$/)

  // The line that hangs holds up nothing else.
  await page.evaluate(address => (location.hash = address), `#${doctor}?doctorId=d1`)
  await patient.sees('陈静怡')
  expect(await openPages(patient)).toEqual(['pages/common/noResult', doctor.slice(1)])
})

journey('a hasty finger on the way back leaves one page', async ({ patient }) => {
  const { page } = patient
  await patient.open('/pages/common/noResult')
  for (const doctorId of ['d1', 'd2']) {
    await page.evaluate(address => (location.hash = address), `#${doctor}?doctorId=${doctorId}`)
    await page.waitForURL(new RegExp(`${doctorId}$`))
    await expect.poll(() => openPages(patient)).toHaveLength(doctorId === 'd1' ? 2 : 3)
  }
  const arrow = await page.getByLabel('返回').last().boundingBox()
  if (!arrow) throw new Error('there is no way back')
  for (const pause of [120, 500]) {
    await page.touchscreen.tap(arrow.x + arrow.width / 2, arrow.y + arrow.height / 2)
    await page.waitForTimeout(pause)
  }
  expect(await openPages(patient)).toHaveLength(2)
})
