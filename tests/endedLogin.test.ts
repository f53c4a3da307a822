/*
 * Plays out what happens to patients whose login ends in the middle of something. The end is
 * brought about by queuing the `over` answer for a chosen endpoint, so that the next step runs
 * into it. The journeys then differ in who logs in: the same person goes on with what they typed,
 * while the account 'anna' must meet nothing of the former person, whether pages close or a
 * doctor's page stays open. The table at the end goes no further than the login sheet, which a
 * refused tap must bring up.
 */
import { addressesApi } from '@/server/endpoints/addresses'
import { doctorProfilesApi } from '@/server/endpoints/doctorProfiles'
import { goldenRankingApi } from '@/server/endpoints/goldenRanking'
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import { invoicesApi } from '@/server/endpoints/invoices'
import { mallApi } from '@/server/endpoints/mall'
import { patientsApi } from '@/server/endpoints/patients'
import { personalCentreApi } from '@/server/endpoints/personalCentre'
import { visitOrdersApi } from '@/server/endpoints/visitOrders'
import { expect, journey, type ClinicDoor, type Patient } from './journey'

const over = { code: -1, message: '登录已过期，请重新登录' }

const form = 'pages/address/editAddress'

/** A patient whose login ends while they change an address. */
async function isRefused(patient: Patient, clinic: ClinicDoor) {
  // The pages are opened one upon another, so that a list with the former person's patients lies
  // beneath the form when the login ends. The second journey needs both to check what gets closed.
  await patient.isLoggedIn()
  await patient.remembers({ personId: '10001' })
  await patient.open('pages/tabbar/personal')
  await patient.follows('pages/personal/patientList')
  await patient.sees('林淑芬')
  await patient.follows(form, { addressId: 'a1001', fromPage: 'myAddress' })
  await patient.fills('请填写收货人姓名', '王小明')
  await clinic.next(addressesApi.editAddress, over)
  await patient.taps('完成')
  await patient.sees('微信账号登录')
}

journey('whoever logs in again finds what they typed, and saves it', async ({ patient, clinic }) => {
  await isRefused(patient, clinic)
  // The login sheet is put away once before the login, so the typed name has to outlast both the
  // refusal and the closing.
  await patient.taps('关闭')
  await patient.seesNo('微信账号登录')
  await patient.taps('完成')
  await patient.logsIn()
  await patient.taps('完成')
  // state({}) changes nothing and yields what the clinic holds. The saved address is read there
  // because the form would show the typed name even if nothing had been saved.
  const kept = async () => ((await clinic.state({})) as { addresses: Record<string, object> }).addresses.a1001
  await expect.poll(kept).toMatchObject({ userName: '王小明' })
})

journey('nothing of the former person is left for whoever logs in', async ({ patient, clinic }) => {
  await isRefused(patient, clinic)
  // The account must change before logsIn, or the same person would come back and the pages could
  // rightly stay.
  await patient.phone(phone => phone.set({ account: 'anna' }))
  await patient.logsIn()
  await patient.sees('已重新登录，之前的页面已关闭')
  await patient.arrivesAt('pages/tabbar/personal')
  // Tab pages are left out of the count, so zero means that the form and the patient list beneath
  // it are both gone.
  await expect.poll(() => patient.page.locator('.page:not(.page--tab)').count()).toBe(0)
  expect(await patient.page.getByText(/林淑芬|王小明/).count()).toBe(0)
})

journey.for([
  ['pages/meet/order', { orderId: 'm1', doctorId: 'd1' }, visitOrdersApi.meetExtraPayDetail],
  ['pages/personal/inquiryDetail', { orderId: 'c1', snapshotId: 's1' }, personalCentreApi.inquiryDetail],
] as const)(
  'the former person’s %s asks nothing in the name of whoever logs in there',
  async ([route, query, path], { patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.remembers({ personId: '10001' })
    // Queued before the page opens, because the page's own first request is the one to be refused.
    await clinic.next(path, over)
    await patient.open('pages/tabbar/personal')
    await patient.sees('林淑芬')
    await patient.follows(route, query)
    await patient.taps('去登录')
    await patient.phone(phone => phone.set({ account: 'anna' }))
    await patient.logsIn()
    await patient.sees('已重新登录，之前的页面已关闭')
    await patient.arrivesAt('pages/tabbar/personal')
    // The one request is the refused one. A second would mean that the former person's order was
    // asked for again under the new account.
    expect(await clinic.requests(path)).toHaveLength(1)
  },
)

journey('a doctor’s page stays open for whoever logs in there', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.remembers({ personId: '10001', acceptAgreement: true, userAgreementVersion: 1 })
  await patient.open('pages/personal/patientList')
  await patient.sees('林淑芬')
  const fromList = { doctorId: 'd1', trackEntryType: 'search', refferer: '医生列表', patientId: '' }
  await patient.follows('pages/doctorDetail/newDoctorDetail', fromList)
  await patient.sees('陈静怡')
  // Done after the doctor has shown, so that the login ends on a page that is already loaded.
  await clinic.state({ tickets: {} })
  await clinic.next(doctorProfilesApi.collectDoctor, over)
  await patient.taps('关注')
  await patient.phone(phone => phone.set({ account: 'anna' }))
  await patient.logsIn()
  await patient.sees('已重新登录，页面已更新')
  await patient.sees('陈静怡')
  // The patient list lies beneath the doctor's page. The doctor may stay, but the former person's
  // patient must be gone from there too.
  expect(await patient.page.getByText('林淑芬').count()).toBe(0)

  // They have ticked the terms while logging in.
  await patient.open('pages/index/index')
  // At a first start the location is asked for after the terms, so once this question shows, the
  // terms have had their turn.
  await patient.sees(/^青禾需要获取您的位置/)
  await patient.seesNo('服务与隐私协议')
})

// The names are tapped in order. The last tap is the one refused, and those before it lead there:
// 更多 opens the way to 申请开票, which meets the refusal.
journey.for([
  ['pages/health/search', {}, mallApi.cleanSearchHistory, ['清空历史搜索', '确认']],
  ['pages/goldenJuJingRank/index', {}, goldenRankingApi.filters, ['地区']],
  ['pages/personal/mallOrder', {}, mallApi.linkUrl, ['去购买']],
  ['pages/order/medicine/orderDetail', { orderId: '60001' }, herbOrdersApi.herbOrderDetail, ['客服']],
  [
    'pages/order/medicine/orderDetail',
    { orderId: '60001' },
    invoicesApi.queryServiceApply,
    ['更多', '申请开票'],
  ],
  ['pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' }, patientsApi.getAllPatientList, ['图文问诊']],
] as const)(
  'a tap that needs the login asks for it: %s, %o %s',
  async ([route, query, path, names], { patient, clinic }) => {
    await patient.isLoggedIn()
    await patient.open(route, query)
    // Each row has at least one name, so the empty string merely satisfies the type of at().
    const last = names.at(-1) ?? ''
    for (const name of names.slice(0, -1)) await patient.taps(name)
    await patient.sees(last)
    // What the page asks by itself has its answer.
    await patient.page.waitForLoadState('networkidle')
    // Queued once the page is quiet. A request made while opening could otherwise use up the
    // refusal before the tap.
    await clinic.next(path, over)
    await patient.taps(last)
    await patient.sees('微信账号登录')
  },
)
