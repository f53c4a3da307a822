/*
 * Follows somebody through the questions the app puts to them: the terms, the location, an
 * invitation, a new version and the login. The first two journeys check that these come one after
 * another. They also count requests at the clinic, because one sent too early would not show on
 * the page. The last journey turns back from the login in several ways before it succeeds.
 */
import { accountsApi } from '@/server/endpoints/accounts'
import { configurationApi } from '@/server/endpoints/configuration'
import { searchApi } from '@/server/endpoints/search'
import { expect, journey } from './journey'

const home = 'pages/index/index'

journey(
  'somebody new agrees to the terms first, and is asked nothing at the next start',
  async ({ patient, clinic }) => {
    // A function, so that each check counts the requests made up to that moment.
    const searches = () => clinic.requests(searchApi.doctorList)
    await patient.open(home)
    // A refusal is not final: after opening again, the same terms must be there to be accepted.
    await patient.taps('不同意')
    await patient.taps('重新打开')

    await patient.sees('服务与隐私协议')
    await patient.seesNo('消息')
    // Nothing behind the terms waits for them but the doctors.
    await patient.page.locator('.banners').waitFor()
    await patient.taps('《用户注册协议》')
    await patient.page.frameLocator('iframe').getByRole('heading', { name: '用户注册协议' }).waitFor()
    await patient.taps('返回')
    expect(await searches()).toHaveLength(0)

    await patient.taps('同意')
    await patient.sees('消息')
    await patient.sees(/^青禾需要获取您的位置/)
    expect(await searches()).toHaveLength(0)
    await patient.taps('确定')
    await patient.taps('允许')
    await expect.poll(searches).toHaveLength(1)

    await patient.open(home)
    // The count runs over both starts, one search from each. This time no question has to be
    // answered before the search goes out.
    await expect.poll(searches).toHaveLength(2)
    await patient.seesNo('服务与隐私协议')
  },
)

journey('newer terms, an invitation and a new version wait for each other', async ({ patient, clinic }) => {
  // Terms of version 2, a pop-up and a newer app version are due at the same start, so their order
  // is what is put to the test.
  const userConfiguration = { userAgreementVersion: 2 }
  const popUps = [{ popupType: 'Golden_JJ_2025' }]
  await clinic.state({ userConfiguration, popUps, versions: { home: { version: '99.0.0' } } })
  await patient.open(home)
  await patient.sees('协议更新提示')
  await patient.seesNo('查看榜单')
  await patient.taps('同意')
  await patient.sees(/^青禾需要获取您的位置/)
  // The pop-up must not even be asked for while the location question is open, which its absence
  // from the page would not show.
  expect(await clinic.requests(configurationApi.popUpTheScreen)).toHaveLength(0)
  await patient.taps('取消')
  await patient.sees('查看榜单')
  await patient.seesNo('升级新版本')
  await patient.taps('关闭')
  await patient.sees('升级新版本')
})

journey('a patient logs in when a service asks for it, and taps again', async ({ patient, clinic }) => {
  await patient.open('pages/doctorDetail/newDoctorDetail', { doctorId: 'd1' })
  await patient.taps('图文问诊')
  await patient.sees('Hi，欢迎登录青禾中医')
  await patient.taps('微信账号登录')
  await patient.sees('请先勾选用户协议及隐私政策')

  await patient.taps('同意协议')
  await patient.taps('关闭')
  await patient.taps('图文问诊')
  await patient.taps('微信账号登录')
  await patient.taps('取消')
  await patient.taps('微信账号登录')
  await patient.taps('允许')
  await patient.seesNo('Hi，欢迎登录青禾中医')
  // Matching an array also fixes its length, so the attempts without the tick and without the
  // permission must have sent no request of their own.
  expect(await clinic.requests(accountsApi.ticket)).toMatchObject([
    { body: { clientType: 6, params: { code: 'wx-patient', appStore: 'market_qinghe' } } },
  ])

  await patient.taps('图文问诊')
  await patient.sees('选择就诊患者')
})
