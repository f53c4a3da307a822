/*
 * Checks the layout by measuring it in the browser: font sizes, what lies on top at a given point,
 * and the gaps between boxes. Most journeys first open a page and wait for words on it, or bring
 * it into the state in question, and then compute inside the page with `evaluate`. The results
 * come back as plain numbers, strings or booleans, because elements themselves can't be compared
 * out here.
 */
import { expect, journey, type Patient } from './journey'

/** Words in sight that are smaller than 12 pixels. */
const tinyWords = ({ page }: Patient) =>
  page.evaluate(() =>
    [...document.querySelectorAll('section[data-route] *')]
      .filter(element => [...element.childNodes].some(node => node instanceof Text && node.data.trim()))
      .filter(element => element.checkVisibility() && parseFloat(getComputedStyle(element).fontSize) < 11.9)
      .map(element => element.textContent),
  )

journey('old eyes read every word on the smallest phone', async ({ patient }) => {
  await patient.page.setViewportSize({ width: 320, height: 568 })
  await patient.isLoggedIn()
  for (const [route, word] of [
    ['pages/index/index', '精选医生'],
    ['pages/doctorDetail/newDoctorDetail', '患友评价'],
    ['pages/doctorDetail/patientEvaluateList', '满意度'],
    ['pages/doctorDetail/buyService', '温馨提示'],
    ['pages/doctorDetail/buyVideoService', '固定视频时间'],
    ['pages/order/appointment/appointmentInfo', '立即预约'],
  ] as const) {
    await patient.open(route, { doctorId: 'd1' })
    // Without this wait a page that is still empty would have no tiny words and pass.
    await patient.sees(word)
    // The route is the message of the assertion, so a failure inside the loop tells which page it
    // was.
    expect(await tinyWords(patient), route).toEqual([])
  }
})

journey('a dialog lies over the whole page, its title bar included', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/doctorDetail/buyService', { doctorId: 'd1' })
  await patient.taps('更改')
  await patient.sees('选择患者')
  // Asks what is topmost 20 pixels right of and below the arrow's upper left corner. Being inside
  // a modal element counts as well, so the dialog's backdrop will do.
  const covered = await patient.page.getByRole('button', { name: '回到首页' }).evaluate(arrow => {
    const { x, y } = arrow.getBoundingClientRect()
    return Boolean(document.elementFromPoint(x + 20, y + 20)?.closest('[aria-modal]'))
  })
  expect(covered).toBe(true)
})

journey('whatever the floating button covers can be scrolled free of it', async ({ patient }) => {
  await patient.page.setViewportSize({ width: 320, height: 568 })
  await patient.isLoggedIn()
  for (const [route, query] of [
    ['pages/order/medicine/index', { diagnosisId: 'dx1' }],
    ['pages/order/medicine/orderDetail', { orderId: '60001' }],
    ['pages/tabbar/personal', {}],
  ] as const) {
    await patient.open(route, query)
    const button = patient.page.getByLabel('客服', { exact: true })
    // Scrolls to the very end (1e6 is cut to what is possible) and measures the gap above the
    // button and the one below it. With the last content ending at 470, the button from 480 to 530
    // and the foot at 540, the result is [10, 10]. Without a foot the window's lower edge counts,
    // without content before it 0.
    const room = button.evaluate(button => {
      const foot = button.parentElement?.querySelector(':scope > .page-foot')
      button.closest('.page__scroll')?.scrollTo(0, 1e6)
      const { top, bottom } = button.getBoundingClientRect()
      const above = button.previousElementSibling?.getBoundingClientRect().bottom ?? 0
      return [top - above, (foot?.getBoundingClientRect().top ?? innerHeight) - bottom]
    })
    // A negative gap means an overlap, so the smaller of the two decides.
    expect(Math.min(...(await room)), route).toBeGreaterThanOrEqual(0)
  }
})

journey(
  'the writing bar stands above the keyboard, also where an iPhone pushes the app up',
  async ({ patient }) => {
    const { page } = patient
    await patient.isLoggedIn()
    await patient.remembers({ LOCATION_ACCESS_STATUS: 0 })
    await patient.open('pages/inquiry/newTriage', { areaType: 1 })
    await page.getByPlaceholder('点此输入内容').focus()
    for (const pageTop of [0, 200, 300]) {
      await page.evaluate(pageTop => {
        // Plays the keyboard by overriding what the browser reports. With `pageTop` 200 the window
        // is 644 high and the visible part 544, so the page must stand at 200 and be 544 high. At
        // 300 both heights are 544, and comparing them alone would show no keyboard. The
        // properties must stay configurable, or the second round would throw.
        Object.defineProperties(window.visualViewport, {
          pageTop: { value: pageTop, configurable: true },
          height: { value: 544, configurable: true },
        })
        Object.defineProperty(window, 'innerHeight', { value: 844 - pageTop, configurable: true })
        // Overriding the values fires no event, so the app has to be told by hand.
        window.visualViewport?.dispatchEvent(new Event('scroll'))
      }, pageTop)
      const place = await page.locator('section[data-route]').boundingBox()
      expect([place?.y, place?.height], `${pageTop}`).toEqual([pageTop, 544])
    }
  },
)
