import { randomUUID } from 'node:crypto'
import { join } from 'node:path'
import { chromium, type Browser, type Locator, type Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { buildAddress, parseAddress, type Query } from '@/runtime/address'
import type { Route } from '@/runtime/route'
import type { StorageKeys } from '@/runtime/storage'
import type { ChatMessage } from '@/server/types/chat'
import type { Endpoint, Verb } from '@/server/endpoint'
import type { VideoStatus } from '@/server/types/videoOrder'
import type { Entry, Script } from '../clinic/server/controlDoor'
import type { Pair, Saying } from '../clinic/chat/conversations'
import { startClinic } from '../clinic/startClinic'
import type { VideoOrder } from '../clinic/video/videoOrders'
import type { BookedVisit } from '../clinic/visits/visit'
import { touch, touchTwice } from './touch'

export { expect }

type AnyRow = Endpoint<Verb, unknown, unknown>
type ReplyOf<Row> = Row extends Endpoint<Verb, unknown, infer Reply> ? Reply : never

/** What the clinic says to a request: data of the endpoint's own type, a refusal, or nothing that the app can read. */
type NextReply<Reply> = Pick<Script, 'delay' | 'times'> &
  (
    | { data?: Reply | null }
    | { code: number; message?: string; data?: unknown }
    | { status: number; done?: boolean }
  )

/** The clinic does what it is asked, and nobody hears of it. */
export const answerLost = { status: 0, done: true }

/** The rest of the world: what the clinic answers next, what it was sent, what it pushes. */
export class ClinicDoor {
  constructor(readonly url: string) {}

  private async call(name: string, body?: unknown): Promise<unknown> {
    const reply = await fetch(`${this.url}/_clinic/${name}`, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(`/_clinic/${name}: ${reply.status} ${await reply.text()}`)
    return reply.json()
  }

  reset = () => this.call('reset', {})
  /** Decides the next reply, or the next `times` replies, of an endpoint. */
  next = <Row extends AnyRow>(path: Row, reply: NextReply<ReplyOf<Row>>) =>
    this.call('next', { path, ...reply })
  requests = (path: string) => this.call(`requests?path=${encodeURIComponent(path)}`) as Promise<Entry[]>
  /** Resolves once a line has been cut, as `next` was told, and the page may go. */
  hasCut = (path: string) =>
    expect.poll(async () => (await this.requests(path)).some(({ code }) => code === undefined)).toBe(true)
  /** A doctor says something, or sends a card of any kind. */
  say = (saying: Pair & Saying) => this.call('say', saying) as Promise<ChatMessage>
  /** A doctor sends one of the cards of `clinic/area/cards.ts`. */
  sendCard = (card: string, talk: Pair) => this.call('card', { card, ...talk })
  /** Brings a paid video consultation to a state, and makes one where there is none. */
  moveVideo = (
    order: Partial<Pair & VideoOrder> & { videoStatus: VideoStatus; startTime?: string; rings?: boolean },
  ) => this.call('video', order) as Promise<VideoOrder>
  /** Moves a paid visit or treatment on, or to another time. */
  moveVisit = (visit: Pick<BookedVisit, 'orderId' | 'stage'> & Partial<BookedVisit>) =>
    this.call('visit', visit)
  /** A doctor calls by video, without an appointment. */
  doctorCall = (pair: Pair) => this.call('doctorCall', pair)
  push = (socket: string, frame: unknown) => this.call('push', { socket, frame })
  drop = (socket: string) => this.call('drop', { socket })
  state = (change: Record<string, unknown>) => this.call('state', change)
}

/** A person with the app in their hand: sees, taps and fills in what is in sight, never what a page covers. */
export class Patient {
  constructor(
    readonly page: Page,
    private readonly clinic: ClinicDoor,
  ) {}

  /** Starts the app on a page, as a link does. What the phone kept of earlier starts is still there. */
  async open(route: Route, query?: Query): Promise<void> {
    await this.page.goto('about:blank')
    await this.page.goto(`${this.clinic.url}/#${buildAddress(route, query)}`)
  }

  /** Goes on to a page above the present one, as a link inside the app does. */
  async follows(route: Route, query?: Query): Promise<void> {
    await this.page.evaluate(hash => void (location.hash = hash), buildAddress(route, query))
  }

  /** Waits until this page is on top, opened with these values and perhaps more. */
  async arrivesAt(route: Route, query: Query = {}): Promise<void> {
    const values = Object.fromEntries(Object.entries(query).map(([name, value]) => [name, String(value)]))
    const top = () => parseAddress(new URL(this.page.url()).hash.slice(1))
    await expect.poll(top).toMatchObject({ route, query: values })
  }

  /** The phone keeps these entries from earlier starts. */
  async remembers(entries: Partial<StorageKeys>): Promise<void> {
    await this.page.goto(`${this.clinic.url}/favicon.svg`)
    await this.page.evaluate(entries => {
      for (const [name, value] of Object.entries(entries)) {
        localStorage.setItem(`qinghe.${name}`, JSON.stringify(value))
      }
    }, entries)
  }

  /** Is logged in from the next start on, with this account at WeChat. */
  async isLoggedIn(account = 'patient'): Promise<void> {
    const ticket = randomUUID()
    await this.clinic.state({ tickets: { [ticket]: account } })
    await this.remembers({ ticket })
  }

  /** Plays the phone: `phone(phone => phone.set({ platform: 'ios' }))`. The function runs there and sees no test. */
  async phone<Answer>(play: (phone: NonNullable<Window['phone']>) => Answer) {
    const phone = await this.page.waitForFunction(() => window.phone)
    return phone.evaluate(play)
  }

  private inSight(found: Locator): Locator {
    return found
      .and(this.page.locator(':not([inert] *, section[aria-hidden] *)'))
      .filter({ visible: true })
      .first()
  }

  private text = (text: string | RegExp) => this.inSight(this.page.getByText(text))

  sees = (text: string | RegExp) => this.text(text).waitFor()
  seesNo = (text: string | RegExp) => this.text(text).waitFor({ state: 'detached' })

  /** Taps what bears exactly this text or, as an icon does, this label. */
  taps = (name: string) => touch(this.named(name))

  /** As an older or hurried hand does it: twice, where once is meant. */
  tapsTwice = (name: string, pause = 420) => touchTwice(this.named(name), pause)

  /**
   * Pays in the payment app, which takes the money and tells the phone of a failure or, when it is mute, nothing at all.
   * Yields once the money is taken.
   */
  async paysUnheard(isMute = false): Promise<void> {
    await this.sees('取消支付')
    const taken = new Promise<void>(done => {
      void this.page.route('**/_clinic/pay', async route => {
        await route.fetch()
        if (!isMute) await route.abort()
        done()
      })
    })
    await this.taps('确认支付')
    await taken
  }

  private named(name: string): Locator {
    const { page } = this
    return this.inSight(page.getByText(name, { exact: true }).or(page.getByLabel(name, { exact: true })))
  }

  /** Fills the field with this placeholder or label. */
  fills(field: string, text: string): Promise<void> {
    return this.inSight(this.page.getByPlaceholder(field).or(this.page.getByLabel(field))).fill(text)
  }

  /** Goes on typing in this field, with a word that the keyboard still holds, underlined: `keyboard.insertText` ends it. */
  async holdsWord(field: string, text: string): Promise<void> {
    await this.inSight(this.page.getByPlaceholder(field)).focus()
    const keyboard = await this.page.context().newCDPSession(this.page)
    const { length } = text
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: length, selectionEnd: length })
  }

  /** Goes through the app's login, which lies over the page. */
  async logsIn(): Promise<void> {
    await this.taps('同意协议')
    await this.taps('微信账号登录')
    await this.taps('允许')
    await this.seesNo('微信账号登录')
  }

  /** Types the code that the clinic has sent by SMS: until another one can be had, the seconds run. */
  async typesCode(): Promise<void> {
    await this.sees(/^\d+(秒|S后)/)
    await this.fills('验证码', '1234')
  }

  /** Resolves when the answer to the next question for this endpoint has come, however late, and is drawn. */
  async nextAnswer(path: string): Promise<void> {
    const question = await this.page.waitForRequest(request => request.url().includes(path))
    await (await question.response())?.finished()
    await this.page.evaluate(() => new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn))))
  }
}

interface World {
  clinic: ClinicDoor
  browser: Browser
  patient: Patient
}

/** A test with a patient and a clinic. Each file has a clinic of its own, each test a phone as it is sold. */
export const journey = test.extend<World>({
  clinic: [
    async ({}, use) => {
      const clinic = await startClinic({ port: 0, built: 'dist-test' })
      await use(new ClinicDoor(clinic.url))
      await clinic.stop()
    },
    { scope: 'file' },
  ],

  browser: [
    async ({}, use) => {
      // A green picture with a clock stands for what the camera sees.
      const args = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream']
      const browser = await chromium.launch({ executablePath: process.env.CHROMIUM, args })
      await use(browser)
      await browser.close()
    },
    { scope: 'file' },
  ],

  patient: async ({ browser, clinic, task }, use) => {
    await clinic.reset()
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      locale: 'zh-CN',
    })
    context.setDefaultTimeout(20_000)
    const page = await context.newPage()
    await use(new Patient(page, clinic))
    if (task.result?.state === 'fail') {
      const name = task.name.replace(/[^\p{L}\p{N}]+/gu, '-')
      await page.screenshot({ path: join(import.meta.dirname, 'screenshots', `${name}.png`) })
    }
    // What the page still asks has nobody to answer it.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
    await context.close()
  },
})
