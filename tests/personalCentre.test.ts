/*
 * Covers the personal centre and the ways out of an account: logging out, giving the account up,
 * and logins that the clinic no longer accepts. Several journeys delay, lose or hold back a reply
 * and then check that no data of the former user or of another patient is in sight. One more
 * follows a scanned code into a partner clinic's edition. Replies and routes are prepared before
 * the tap that needs them.
 */
import { accountsApi } from '@/server/endpoints/accounts'
import { homeApi } from '@/server/endpoints/home'
import { personalCentreApi } from '@/server/endpoints/personalCentre'
import { answerLost, expect, journey } from './journey'

/**
 * A paid consultation that is still open. The order id is left out here and added by each journey
 * that uses it, so that it agrees with the key it is stored under.
 */
const consult = {
  personId: '10001',
  patientId: 'p1001',
  doctorId: 'd1',
  orderType: 'charge',
  status: 'paid',
  price: 80,
  createdAt: Date.now(),
  formDue: false,
  startTime: '',
}

journey(
  'finds everything again in the personal centre, each patient only their own',
  async ({ patient, clinic }) => {
    await clinic.state({ consultOrders: { c60001: { ...consult, orderId: 'c60001' } } })
    await patient.isLoggedIn()
    // The rows wait for the cards that come between them.
    await clinic.next(personalCentreApi.getUserCenterInfo, { delay: 1500 })
    await patient.open('pages/tabbar/personal')
    await patient.sees('我的病历')
    // Counting doesn't wait for anything, so it relies on the row seen just before.
    expect(await patient.page.getByText('预约人').count()).toBe(1)
    await patient.taps('我的病历')
    await patient.sees('陈静怡医生 图文问诊')

    // The list that comes late for one patient never lands in another one's.
    await clinic.next(personalCentreApi.getHistoryMedicals, { delay: 1500 })
    // The wait begins before the tap and ends after the other patient's empty list is seen. The
    // last check therefore runs when the late reply has really come.
    const late = patient.nextAnswer(personalCentreApi.getHistoryMedicals)
    await patient.taps('周小满')
    await patient.taps('周明远')
    await patient.sees('暂无病历记录')
    await late
    await patient.seesNo('陈静怡医生 图文问诊')
  },
)

journey(
  'leaves the account only when nothing is open, and is nobody after the logout',
  async ({ patient, clinic }) => {
    await clinic.state({ consultOrders: { c60001: { ...consult, orderId: 'c60001' } } })
    await patient.isLoggedIn()
    // The rows don't wait for long.
    await patient.page.route(new RegExp(personalCentreApi.getUserCenterInfo), () => {}, { times: 1 })
    // The handler above neither answers nor passes on the one request it takes, so that request
    // hangs. The rows below must appear without it.
    await patient.open('pages/tabbar/personal')
    await patient.taps('账号设置')
    await patient.taps('注销账号')
    await patient.taps('申请注销')
    await patient.sees('请先同意注销须知')
    await patient.taps('了解并同意上述注销须知')
    await patient.taps('申请注销')
    await patient.taps('确认注销')
    // The paid consultation stands in the way of leaving, even after the agreement and the
    // confirmation.
    await patient.sees('与陈静怡医生的图文问诊尚未结束')
    await patient.taps('返回查看')
    await patient.taps('返回')

    // The clinic refuses the logout because the login has already ended. For the patient the
    // result must be the same, and one request has to be enough.
    await clinic.next(accountsApi.logout, { code: -1, message: '登录已过期，请重新登录' })
    await patient.taps('退出登录')
    await patient.taps('确认')
    await patient.sees('Hi，欢迎登录青禾中医')
    await patient.seesNo('138****2345')
    await expect.poll(() => clinic.requests(accountsApi.logout)).toHaveLength(1)
  },
)

journey(
  'whoever has given up their account is logged out, whatever the line does',
  async ({ patient, clinic }) => {
    // At first the clinic still takes the login: the phone has to forget it by itself.
    for (const reply of [{ data: true }, answerLost]) {
      await patient.isLoggedIn('guest')
      await patient.open('pages/account/freeze')
      await patient.taps('了解并同意上述注销须知')
      await patient.taps('申请注销')
      // The first round gets a plain yes and the second no answer at all. Both must end with the
      // success message and without a login.
      await clinic.next(personalCentreApi.deleteUser, reply)
      await patient.taps('确认注销')
      await patient.sees('注销账号成功')
      await patient.arrivesAt('pages/index/index')
      await patient.open('pages/tabbar/personal')
      await patient.sees('Hi，欢迎登录青禾中医')
    }
  },
)

journey('leaves nothing in sight when the logout comes late', async ({ patient }) => {
  // Takes the promise's resolve function, which is assigned at once as the promise is made.
  // Calling it later lets the held logout go on to the clinic.
  let answer = () => {}
  const isLate = new Promise<void>(resolve => (answer = resolve))
  await patient.isLoggedIn()
  await patient.open('pages/tabbar/personal')
  await patient.taps('账号设置')
  const { logout } = accountsApi
  await patient.page.route(new RegExp(logout), route => isLate.then(() => route.continue()))
  await patient.taps('退出登录')
  await patient.taps('确认')
  // Going back closes the dialog while the logout is still under way, so the patient can reach a
  // page that shows names.
  await patient.page.goBack()
  await patient.seesNo('确定退出登录么?')
  await patient.follows('pages/personal/patientList')
  await patient.sees('林淑芬')
  // Only now does the logout get through. It has to lead away from the list and take the names
  // with it.
  answer()
  await patient.arrivesAt('pages/tabbar/personal')
  await patient.sees('Hi，欢迎登录青禾中医')
  await patient.seesNo('林淑芬')
})

journey('follows a scanned code into the edition of a partner clinic', async ({ patient, clinic }) => {
  // The scanned scene is only a key; the clinic turns it into the partner's id.
  await clinic.state({ qrCodes: { s12345: 'cloudOrganId=o27&scanBusinessType=organ' } })
  await patient.isLoggedIn()
  await patient.open('pages/authPage/index', { scene: 's12345' })
  // Each edition has a login of its own.
  await patient.taps('允许')
  await patient.arrivesAt('pages/cloudOrgan/index')
  await patient.sees('我们的医生')
  const asked = await clinic.requests(homeApi.cloudOrganIndex)
  // The id from the code, o27, has to arrive as a header of the request for the home page.
  expect(asked.at(-1)).toMatchObject({ query: { channel: '23' }, headers: { 'cloud-organ-id': 'o27' } })
})

journey('asks for another login when the clinic knows nobody by this one', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await clinic.next(personalCentreApi.getUserCenterInfo, { code: 110023, message: '账号不存在' })
  await patient.open('pages/tabbar/personal')
  await patient.sees('暂无手机号')
  await patient.logsIn()
  // Matches a masked number such as 138****2345: three digits, four stars, four digits.
  await patient.sees(/^1\d\d\*{4}\d{4}$/)
})
