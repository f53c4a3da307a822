// How fast the app feels on a weak phone: the built app in headless Chromium, on a processor slowed down four times.
import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { measureChat, startTalk, watchChat } from './benchChat.mjs'
import { measurePages } from './benchPages.mjs'
import { installChromium, installPackages, root } from './install.mjs'

installPackages()
const executablePath = installChromium()
process.chdir(root)
const { chromium } = await import('playwright-core')
const { register } = await import('tsx/esm/api')
register()
const { startClinic } = await import('../clinic/startClinic.ts')

const STARTS = 5
/** so many doctors are opened from the home page after each start */
const DOCTORS = 3
/** a phone's line: bytes a second, and milliseconds */
const line = { offline: false, latency: 80, downloadThroughput: 1.25e6, uploadThroughput: 1.25e6 }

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
    firstDoctor: shown(
      () => !document.getElementById('splash') && document.querySelector('[id="doctor-card-1"]'),
    ),
    /** Taps a doctor's card: until the name can be read on the profile. */
    async openDoctor(place) {
      const list = top()
      const card = document.querySelector(`[id="doctor-card-${place}"] header button`)
      const name = card.textContent.trim()
      const start = performance.now()
      card.click()
      return (await shown(() => top() && top() !== list && top().textContent.includes(name))) - start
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

async function start(browser, url, ticket, conditions) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, deviceScaleFactor: 2 })
  await context.addInitScript(keepLastStart, ticket)
  await context.addInitScript(watchFrames)
  await context.addInitScript(watchChat)
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await devtools.send('Network.enable')
  if (conditions) await devtools.send('Network.emulateNetworkConditions', conditions)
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

/** The ways that patients go most: to the first doctor, into a profile and back. */
async function measureWays(browser, url, ticket, conditions) {
  const times = { first: [], firstOpened: [], opened: [], returned: [] }
  for (let i = 0; i < STARTS; i++) {
    const { context, page, firstDoctor } = await start(browser, url, ticket, conditions)
    times.first.push(firstDoctor)
    // The patient looks around: by then the next pages' code has come.
    await page.waitForTimeout(5000)
    for (let place = 1; place <= DOCTORS; place++) {
      await page.locator(`#doctor-card-${place}`).scrollIntoViewIfNeeded()
      await page.waitForTimeout(500)
      const opened = place === 1 ? times.firstOpened : times.opened
      opened.push(await page.evaluate(place => window.bench.openDoctor(place), place))
      await page.waitForTimeout(1500)
      times.returned.push(await page.evaluate(() => window.bench.back()))
      await page.waitForTimeout(500)
    }
    await context.close()
  }
  return {
    "home page's first doctor": `${median(times.first).toFixed(0)} ms`,
    "tap on the first doctor to the profile's name": `${median(times.firstOpened).toFixed(0)} ms`,
    'tap on a later doctor': `${median(times.opened).toFixed(0)} ms`,
    'tap to the page below': `${median(times.returned).toFixed(0)} ms`,
  }
}

/** Where patients read longest. The first time, the page's code has never run before. */
async function measureOpenings(browser, url, ticket) {
  const starts = []
  for (let i = 0; i < STARTS; i++) {
    const { context, page } = await start(browser, url, ticket)
    await page.waitForTimeout(3000)
    starts.push(await measurePages(page))
    await context.close()
  }
  const time = name => `${median(starts.map(times => times[name])).toFixed(0)} ms`
  return {
    'tap to the first chat that can be read': time('firstChat'),
    'tap to a later chat': time('laterChat'),
    'tap to the first medicine order': time('firstMedicine'),
    'tap to a later medicine order': time('laterMedicine'),
  }
}

async function measure(browser, url) {
  const ticket = 'bench'
  await fetch(`${url}/_clinic/state`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ tickets: { [ticket]: 'patient' } }),
  })

  const ways = await measureWays(browser, url, ticket)
  const onLine = Object.entries(await measureWays(browser, url, ticket, line))

  const { page, devtools, firstDoctor } = await start(browser, url, ticket)
  const size = await scriptSize(page, firstDoctor)
  for (let doctor = 1; doctor < 10; doctor++) {
    await page.evaluate(
      id => (location.hash = `#/pages/doctorDetail/newDoctorDetail?doctorId=d${id}`),
      doctor,
    )
    await page.waitForTimeout(1500)
  }
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')

  await startTalk(url)
  const openings = await measureOpenings(browser, url, ticket)
  const talker = await start(browser, url, ticket)
  await talker.page.waitForTimeout(3000)
  const chat = await measureChat(talker.page, url)

  return {
    ...ways,
    ...Object.fromEntries(onLine.map(([name, time]) => [`${name}, by phone`, time])),
    'script loaded by the first doctor, gzip': `${size.toFixed(1)} kB`,
    'memory with nine doctors open': `${(usedSize / 1e6).toFixed(1)} MB`,
    ...openings,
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
    console.log(`${name.padEnd(56)} ${value.padStart(8)}`)
  }
} finally {
  await browser.close()
  await clinic.stop()
}
