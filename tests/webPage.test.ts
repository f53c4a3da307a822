import { expect, journey } from './journey'

const page = '/pages/common/webView'

journey('a web page of the clinic shows inside the app', async ({ patient, clinic }) => {
  await patient.open(page, { webView: `${clinic.url}/vidozeravuro/agreement/collection.html` })
  await patient.page.frameLocator('iframe').getByRole('heading').first().waitFor()
  await patient.seesNo('加载中...')
})

journey('a web page of strangers is refused, whatever its address pretends', async ({ patient, clinic }) => {
  const address = `${clinic.url.replace('http://', 'https://')}%23@stranger.invalid/`
  await patient.open(page, { webView: address })
  await patient.sees(`${address} 该链接暂不支持跳转`)
  expect(await patient.page.locator('iframe').count()).toBe(0)
})
