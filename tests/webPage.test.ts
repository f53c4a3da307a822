/*
 * Opens web pages inside the app and checks which addresses are let in and where the way back
 * leads. Pages of the clinic show in an iframe, while a foreign address gives a message and no
 * iframe.
 */
import { expect, journey } from './journey'

const page = 'pages/common/webView'

journey('a web page of the clinic shows inside the app', async ({ patient, clinic }) => {
  await patient.open(page, { webView: `${clinic.url}/vidozeravuro/agreement/collection.html` })
  await patient.page.frameLocator('iframe').getByText('个人信息收集清单').waitFor()
  await patient.seesNo('加载中...')
})

journey('a web page of strangers is refused, whatever its address pretends', async ({ patient, clinic }) => {
  // What stands before the @ is merely user name and password, so the host is stranger.invalid.
  // Were %23 decoded to # first, the clinic would seem to be the host.
  const address = `${clinic.url.replace('http://', 'https://')}%23@stranger.invalid/`
  await patient.open(page, { webView: address })
  await patient.sees(`${address} 该链接暂不支持跳转`)
  expect(await patient.page.locator('iframe').count()).toBe(0)
})

journey('links that were followed in a web page stay out of the way back', async ({ patient }) => {
  await patient.isLoggedIn()
  await patient.open('pages/common/noResult')
  await patient.phone(phone =>
    phone.push({ pagePath: `/pages/common/webView?webView=${location.origin}/vidozeravuro/moXuan.html` }),
  )
  await patient.page.frameLocator('iframe').getByRole('heading').first().waitFor()
  for (const path of ['agreement/sdk.html', 'agreement/collection.html']) {
    // The first frame is the app's own page, the second the iframe.
    const [, frame] = patient.page.frames()
    await frame.evaluate(path => {
      const link = Object.assign(document.createElement('a'), { href: `/vidozeravuro/${path}` })
      document.body.appendChild(link).click()
    }, path)
    // The next link must be put into the new document, so its address is awaited first.
    await frame.waitForURL(`**/${path}`)
  }

  // One step back has to pass both followed links and leave the web page altogether.
  await patient.taps('返回')
  await patient.sees('找不到该医生')
  await patient.arrivesAt('pages/common/noResult')
})
