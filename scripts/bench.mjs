// How fast the app feels on a weak phone: the built app in headless Chromium, on a processor slowed down four times.
import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { measureChat, watchChat } from './benchChat.mjs'
import { installChromium, installPackages, root } from './install.mjs'

installPackages()
const executablePath = installChromium()
process.chdir(root)
const { chromium } = await import('playwright-core')
const { register } = await import('tsx/esm/api')
register()
const { startClinic } = await import('../clinic/startClinic.ts')

const STARTS = 5
const ROUNDS = 3
/** Pages that need no query. With the home page they fill the stack. */
const routes = [
  'pages/home/search/search',
  'pages/organ/index',
  'pages/personal/patientList',
  'pages/personal/couponList',
  'pages/personal/purchaseOrder',
  'pages/personal/myAppointment',
  'pages/personal/about',
  'pages/address/addressList',
  'pages/common/noResult',
]

const median = values => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]

/** Runs in the page: times what a patient sees, to the end of the frame that shows it. */
function watchFrames() {
  const top = () => document.querySelector('[data-route]:not([aria-hidden])')

  function shown(condition) {
    return new Promise(resolve => {
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => resolve(performance.now())
      requestAnimationFrame(function look() {
        if (condition()) port2.postMessage('drawn')
        else requestAnimationFrame(look)
      })
    })
  }

  window.bench = {
    firstDoctor: shown(() => document.querySelector('[id="doctor-card-1"]')),
    async open(route) {
      const start = performance.now()
      window.phone.push({ pagePath: `/${route}` })
      return (await shown(() => top()?.dataset.route === route)) - start
    },
    async back() {
      const page = top()
      const start = performance.now()
      page.querySelector('[aria-label="返回"]').click()
      return (await shown(() => top() && top() !== page)) - start
    },
  }
}

/** Runs in the page: what the phone keeps of a patient who has used the app before. */
function keepLastStart(ticket) {
  const kept = { ticket, acceptAgreement: true, userAgreementVersion: 99, xiaoMiModel: true }
  for (const [name, value] of Object.entries(kept))
    localStorage.setItem(`qinghe.${name}`, JSON.stringify(value))
  localStorage.setItem('phone', JSON.stringify({ permissions: { location: 'granted' } }))
}

async function start(browser, url, ticket) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 })
  await context.addInitScript(keepLastStart, ticket)
  await context.addInitScript(watchFrames)
  await context.addInitScript(watchChat)
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(url)
  const firstDoctor = await page.evaluate(() => window.bench.firstDoctor)
  return { context, page, devtools, firstDoctor }
}

/** Kilobytes of the scripts that had arrived by then. */
async function scriptSize(page, time) {
  const paths = await page.evaluate(
    time =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < time)
        .map(({ name }) => new URL(name).pathname),
    time,
  )
  const sizes = [...new Set(paths)].map(path => gzipSync(readFileSync(join(root, 'dist-test', path))).length)
  return sizes.reduce((sum, size) => sum + size, 0) / 1000
}

async function measure(browser, url) {
  const ticket = 'bench'
  await fetch(`${url}/_clinic/state`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ tickets: { [ticket]: 'patient' } }),
  })

  const starts = []
  for (let i = 0; i < STARTS; i++) {
    const { context, firstDoctor } = await start(browser, url, ticket)
    starts.push(firstDoctor)
    await context.close()
  }

  const { page, devtools, firstDoctor } = await start(browser, url, ticket)
  const size = await scriptSize(page, firstDoctor)
  await page.waitForTimeout(3000)
  const opened = []
  const returned = []
  for (let round = 0; round < ROUNDS; round++) {
    for (const route of routes) {
      opened.push(await page.evaluate(route => window.bench.open(route), route))
      await page.waitForTimeout(500)
      returned.push(await page.evaluate(() => window.bench.back()))
      await page.waitForTimeout(500)
    }
  }

  for (const route of routes) await page.evaluate(route => window.bench.open(route), route)
  await page.waitForTimeout(1000)
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')

  const talker = await start(browser, url, ticket)
  await talker.page.waitForTimeout(3000)
  const chat = await measureChat(talker.page, url)

  return {
    "home page's first doctor": `${(median(starts) / 1000).toFixed(2)} s`,
    'script loaded by then, gzip': `${size.toFixed(1)} kB`,
    "tap to a new page's first frame": `${median(opened).toFixed(0)} ms`,
    'tap to the page below': `${median(returned).toFixed(0)} ms`,
    'memory with ten pages open': `${(usedSize / 1e6).toFixed(1)} MB`,
    'tap to a chat that can be read': `${chat.readable.toFixed(0)} ms`,
    'tap on send to the bubble': `${median(chat.bubbles).toFixed(0)} ms`,
    'longest frame in 2,000 messages': `${chat.frame.toFixed(0)} ms`,
  }
}

// Only a test build lets a script open pages. Apart from that it is the production build.
const build = spawnSync('npm', ['run', '--silent', 'build:test', '--', '--logLevel', 'warn'], {
  stdio: 'inherit',
  shell: process.platform === 'win32',
})
if (build.status !== 0) process.exit(1)

const clinic = await startClinic({ port: 0, built: 'dist-test' })
const browser = await chromium.launch({ executablePath })
try {
  for (const [name, value] of Object.entries(await measure(browser, clinic.url))) {
    console.log(`${name.padEnd(34)} ${value.padStart(8)}`)
  }
} finally {
  await browser.close()
  await clinic.stop()
}
