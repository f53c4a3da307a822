import {
  markRaw,
  nextTick,
  reactive,
  shallowReactive,
  shallowRef,
  type Component,
  watchSyncEffect,
  type ShallowRef,
} from 'vue'
import { questionOf } from './ahead'
import { parseAddress, type Address } from './address'
import {
  APOLOGY,
  callAway,
  dismissQuestion,
  dropQuestions,
  feedback,
  hideLoading,
  isAsking,
  showToast,
} from './feedback'
import { fail, quiet, type Result } from './result'
import type { Route, RouteRecord, Routes } from './route'

/** The phone's own limit. `navigateTo` refuses the eleventh page, unless it is urgent. */
const MOST_PAGES = 10

/** in milliseconds, for a page's code: longer than that, a stuck line would hold up every later tap */
const LONGEST_WAIT = 20_000

export interface ShareCard {
  title: string
  path?: string
  imageUrl?: string
  desc?: string
}

/** What a page, or a component inside it, can hear. */
export interface PageHooks {
  load: () => void
  show: () => void
  ready: () => void
  hide: () => void
  unload: () => void
  pageScroll: (event: { scrollTop: number }) => void
  reachBottom: () => void
  pullDownRefresh: () => Promise<void> | void
  tabItemTap: (event: { index: number }) => void
  titleButtonTap: () => void
  /** true: the page stays */
  backPress: (event: { from: 'user' | 'app' }) => boolean | void
  /** the patient has logged in over the page */
  login: () => void
  /** nothing: the page isn't to be shared */
  shareAppMessage: () => ShareCard | undefined | Promise<ShareCard | undefined>
}

export interface NavigationBarState {
  title: string
  front: '#000000' | '#ffffff'
  background: string
  /** The page has scrolled: something of it lies behind a bar that floats. */
  covers?: boolean
}

export interface Page<Query = Address['query']> {
  readonly id: number
  /** without a leading slash */
  readonly route: Route
  /** the address as it was opened, with a leading slash */
  readonly fullPath: string
  readonly query: Query
  readonly isTab: boolean
  readonly settings: RouteRecord
  /** missing while its code is on its way */
  component?: Component
  readonly bar: NavigationBarState
  /** what the app lays over the page, whatever the page itself shows */
  readonly sheet: ShallowRef<Component | undefined>
  /** what the page lets others read, for example the parameters that its requests were sent with */
  readonly shared: Record<string, unknown>
  readonly hooks: { [name in keyof PageHooks]: Set<PageHooks[name]> }
  /** how far the page has come */
  phase: 'new' | 'loaded' | 'ready' | 'gone'
  shown: boolean
  /** A call has covered the page. It is over when the page shows again, or closes. */
  absence?: { over: Promise<void>; end: () => void }
  /** the element that scrolls */
  scroller: HTMLElement | null
}

/** open: the page is on the stack, and its own code hasn't begun */
type Moment = 'open' | 'load' | 'show' | 'ready' | 'hide' | 'unload'
type Watcher = Partial<Record<Moment, (page: Page) => void>>
export type NavigationKind = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab' | 'navigateBack'

/**
 * Sees every navigation of the app before it happens and lets it go on (true), stops it (false) or sends it elsewhere
 * (an address). The start, the tab bar and the patient's own way back pass unseen. A guard that fails lets a navigation
 * go on: a patient is never locked in by a broken guard.
 */
export type NavigationGuard = (to: Address, from: Page, kind: NavigationKind) => boolean | string

const stack = shallowReactive<Page[]>([])
const tabPages = shallowReactive(new Map<string, Page>())
watchSyncEffect(() => (feedback.page = stack.at(-1)))

const watchers = new Set<Watcher>()

/** How the frame shows the latest change. */
export const motion = { current: 'none' as 'push' | 'pop' | 'none' }

/** A page whose code is still on its way. */
interface Opening {
  page: Page
  /** it will lie above the present page */
  isAbove: boolean
  cancel: () => void
}
export const opening = shallowRef<Opening>()

let routes = new Map<string, RouteRecord>()
let loadComponent: (route: string) => Promise<Component>
let IncompletePage: Component
let guard: NavigationGuard | undefined
let nextId = 1
/** The pages as they will lie once the one on its way is open: only its first request sees them so. */
let coming: readonly Page[] | undefined

/**
 * Tells the runtime which pages there are, where their code comes from, and what stands in place of a page whose address
 * leaves out what it needs.
 */
export function definePages(
  records: readonly RouteRecord[],
  load: (route: string) => Promise<Component>,
  incomplete: Component = () => null,
): void {
  routes = new Map(records.map(record => [record.path, record]))
  loadComponent = load
  IncompletePage = incomplete
}

export function guardNavigation(next: NavigationGuard): void {
  guard = next
}

/** Hears every page of the app, each time before the page's own hooks. Returns a function that ends it. */
export function watchPages(watcher: Watcher): () => void {
  watchers.add(watcher)
  return () => watchers.delete(watcher)
}

/** The open pages, the lowest first. */
export function getCurrentPages(): readonly Page[] {
  return coming ?? [...stack]
}

export function topPage(): Page | undefined {
  return getCurrentPages().at(-1)
}

/** By its route a page knows what it was opened with. */
export const isPage = <Its extends Route>(page: Page, route: Its): page is Page<Routes[Its]> =>
  page.route === route

/** Whether the patient is on this page, or on their way to it. What one that they have left brings about is nobody's wish. */
export const isInFront = (page: Page): boolean => page === topPage() || page === opening.value?.page

/**
 * Whether the patient is still on this page. Nobody has left one that only a call covers: then it waits until the page
 * shows again, and says no when it closes instead.
 */
export async function isStillOn(page: Page): Promise<boolean> {
  while (page !== topPage()) {
    if (!page.absence) return false
    await page.absence.over
  }
  return true
}

/** Links from outside leave things out, or say "undefined". */
function isWhole({ settings, query }: Page): boolean {
  const needed = settings.query?.split(' ').filter(name => !name.endsWith('?')) ?? []
  return needed.every(name => query[name] && query[name] !== 'undefined')
}

/** Whether the page on top lets nothing else be asked. */
export const isUrgent = (): boolean => topPage()?.settings.urgent === true

export const navigateTo = (url: string): Promise<Result> => navigate('navigateTo', url)
/** Opens a page in place of the present one, or of the `count` pages on top. */
export const redirectTo = (url: string, count = 1): Promise<Result> => navigate('redirectTo', url, count)
export const reLaunch = (url: string): Promise<Result> => navigate('reLaunch', url)
export const switchTab = (url: string): Promise<Result> => navigate('switchTab', url)

/** The patient's own tap on the tab bar: what they tapped before it, and what is still on its way, no longer opens. */
export async function pressTab(url: string): Promise<Result> {
  if (opening.value?.page.fullPath !== url && !stopOpening()) throw fail('switchTab', 'a call comes first')
  return enqueue('switchTab', () => show('switchTab', url))
}

/**
 * Leaves `delta` pages, or all but the first, for whoever has found the page there: after a restart nothing lies below, and
 * this rejects.
 */
export function navigateBack(delta: number): Promise<Result> {
  return afterCalls('navigateBack', async () => {
    const count = Math.min(Math.max(1, Math.trunc(delta) || 1), stack.length - 1)
    if (count < 1) throw fail('navigateBack', 'there is no page to return to')
    const target = stack[stack.length - 1 - count]
    const verdict = askGuard(parseAddress(target.fullPath), 'navigateBack')
    if (verdict === false) throw fail('navigateBack', 'stopped by the guard')
    if (ask(stack[stack.length - 1], 'app')) throw fail('navigateBack', 'the page stays')
    await leave(count)
  })
}

/**
 * The patient's own way back: the bar's arrow, the browser's or the phone's back. Says whether a page was left.
 */
export async function pressBack(count = 1): Promise<boolean> {
  if (holdsBack() || stack.length < 2) return false
  await enqueue('navigateBack', () => {
    // Nobody waits any longer for what they have left.
    hideLoading()
    return leave(Math.min(count, stack.length - 1))
  })
  return true
}

/** The patient's way back to a page that isn't open, such as home from a page that was opened by a link. */
export async function pressBackTo(address: string): Promise<boolean> {
  if (holdsBack()) return false
  hideLoading()
  await moveFrom('patient', () => reLaunch(address))
  return true
}

/** Before it leaves a page, the way back leads out of a question, out of a page on its way, and out of what is open. */
export function holdsBack(): boolean {
  if (!isUrgent() && dismissQuestion()) return true
  if (opening.value) {
    stopOpening()
    return true
  }
  const page = topPage()
  return page !== undefined && ask(page, 'user')
}

/** The patient has thought better of the page that is on its way. False: it is a call, and comes all the same. */
function stopOpening(): boolean {
  if (opening.value?.page.settings.urgent) return false
  opening.value?.cancel()
  return true
}

/** Whether the way back may have to be held, as far as one can know without asking. */
export function mayHoldBack(): boolean {
  return (!isUrgent() && isAsking()) || Boolean(topPage()?.hooks.backPress.size)
}

const hasRoomFor = (record?: RouteRecord) => stack.length < MOST_PAGES || record?.urgent === true

/** Opens a page above the present one, or in its place when the stack is full. Tabs are switched to. */
export function openAbove(url: string): Promise<Result> {
  const record = routes.get(parseAddress(url).route)
  if (record?.tab) return switchTab(url)
  return hasRoomFor(record) ? navigateTo(url) : redirectTo(url)
}

/** Opens what the patient has chosen in the browser's address bar. */
export function openAddress(url: string): Promise<Result> {
  const open = routes.get(parseAddress(url).route)?.tab ? reLaunch : openAbove
  return moveFrom('patient', () => open(url))
}

/**
 * What the page offers when the patient shares it.
 * @public The phone of a store's app asks it.
 */
export async function shareCardOf(page = topPage()): Promise<ShareCard | undefined> {
  const answer = page && [...page.hooks.shareAppMessage].at(-1)
  return answer?.()
}

/** Runs a hook of a page: the app's own listeners first. One that fails doesn't keep the others from running. */
export function run<Name extends keyof PageHooks>(
  page: Page,
  name: Name,
  ...args: Parameters<PageHooks[Name]>
): void {
  if (name === 'load') page.phase = 'loaded'
  if (name === 'ready') page.phase = 'ready'
  if (name === 'unload') page.phase = 'gone'
  if (name === 'show') page.shown = true
  if (name === 'hide' || name === 'unload') page.shown = false
  tell(page, name as Moment)
  if (name === 'show' || name === 'unload') {
    page.absence?.end()
    page.absence = undefined
  }
  for (const hook of page.hooks[name]) attempt(() => (hook as (...args: unknown[]) => unknown)(...args))
}

function tell(page: Page, moment: Moment): void {
  for (const watcher of watchers) attempt(() => watcher[moment]?.(page))
}

/** The pages that are drawn: living tabs, whether open or not, then what lies above them. */
export function drawnPages(): Page[] {
  return [...tabPages.values(), ...stack.filter(page => !page.isTab)]
}

function attempt(work: () => unknown): void {
  try {
    work()
  } catch (error) {
    reportError(error)
  }
}

function ask(page: Page, from: 'user' | 'app'): boolean {
  // What opened last, such as a picture over the page, closes first.
  return [...page.hooks.backPress].reverse().some(hook => hook({ from }) === true)
}

function askGuard(to: Address, kind: NavigationKind): boolean | string {
  try {
    const from = topPage()
    return (from && guard?.(to, from, kind)) ?? true
  } catch (error) {
    reportError(error)
    return true
  }
}

/** Navigations happen one after the other, so a page never opens above one that is just leaving. */
let last: Promise<unknown> = Promise.resolve()
const waiting = new Map<string, Promise<Result>>()

/** Resolves when what was to open or close by now has done so. */
export const whenMoved = (): Promise<unknown> => last

function enqueue(call: string, work: () => Promise<void>): Promise<Result> {
  const done = last.then(work).then(() => ({ errMsg: `${call}:ok` }))
  last = done.catch(() => undefined)
  return quiet(done)
}

/** in whose name somebody navigates right now */
let mover: Page | 'patient' | undefined

/**
 * Navigates in the name of one page: nothing happens any more once the patient has left it by themselves. A call moves on
 * in no other way, since it holds up whatever else is asked for. Nothing holds up what the patient has chosen in person.
 *
 *     moveFrom(page, () => redirectTo(next))
 *
 * That holds for what `move` asks for before its first `await`, and for nothing after it.
 */
export function moveFrom<Done>(page: typeof mover, move: () => Done): Done {
  mover = page
  try {
    return move()
  } finally {
    mover = undefined
  }
}

/**
 * No page below closes, replaces or covers a call: what it asks for waits until the call is over, and happens if the
 * patient comes back to that page.
 */
function afterCalls(call: string, work: () => Promise<void>): Promise<Result> {
  if (mover === 'patient') return enqueue(call, work)
  const page = mover ?? stack.findLast(({ settings }) => !settings.urgent) ?? topPage()
  let isBound = mover !== undefined

  async function attempt(): Promise<Result> {
    let isHeldUp = false
    const result = await enqueue(call, async () => {
      const isOnTop = page === topPage()
      isHeldUp = isUrgent() && !isOnTop
      if (isHeldUp) return
      if (isBound && !isOnTop) throw fail(call, 'cancel')
      await work()
    })
    if (!isHeldUp) return result
    isBound = true
    if (page && (await isStillOn(page))) return attempt()
    throw fail(call, 'cancel')
  }

  return quiet(attempt())
}

function navigate(
  kind: Exclude<NavigationKind, 'navigateBack'>,
  url: string,
  count?: number,
): Promise<Result> {
  // A second tap while the page is still on its way means the same page, not a second one.
  const key = [topPage()?.id, kind, url].join(' ')
  const underway = waiting.get(key)
  if (underway) return underway
  const isCall = kind === 'navigateTo' && routes.get(parseAddress(url).route)?.urgent
  const done = (isCall ? enqueue : afterCalls)(kind, () => go(kind, url, count))
  waiting.set(key, done)
  quiet(done.finally(() => waiting.delete(key)))
  return done
}

async function go(kind: Exclude<NavigationKind, 'navigateBack'>, url: string, count?: number): Promise<void> {
  const verdict = askGuard(parseAddress(url), kind)
  if (verdict === false) throw fail(kind, 'stopped by the guard')
  await show(kind, typeof verdict === 'string' ? verdict : url, count)
}

async function show(
  kind: Exclude<NavigationKind, 'navigateBack'>,
  target: string,
  replaced = 1,
): Promise<void> {
  const { route } = parseAddress(target)
  const record = routes.get(route)
  if (!record) {
    if (import.meta.env.DEV) console.error(`There is no page "${route}".`)
    throw fail(kind, `page "${route}" is not found`)
  }
  if (record.tab && (kind === 'navigateTo' || kind === 'redirectTo'))
    throw fail(kind, 'can not open a tab page')
  if (!record.tab && kind === 'switchTab') throw fail(kind, 'can not switch to a page that is no tab')
  if (kind === 'navigateTo' && !hasRoomFor(record)) throw fail(kind, `more than ${MOST_PAGES} pages`)

  const page = (kind === 'switchTab' && tabPages.get(route)) || create(record, target)
  if (!isWhole(page)) page.component = markRaw(IncompletePage)
  if (!page.component) {
    askAhead(kind, page)
    page.component = markRaw(await codeOf(kind, page))
  }
  if (record.urgent) callAway()
  motion.current = kind === 'navigateTo' ? 'push' : kind === 'switchTab' && stack.length > 1 ? 'pop' : 'none'
  if (kind === 'navigateTo') {
    const covered = topPage()
    if (covered?.shown) run(covered, 'hide')
    if (covered && record.urgent) covered.absence = createAbsence()
  } else if (kind === 'redirectTo') {
    close(replaced)
  } else if (kind === 'switchTab') {
    close(stack.length - (stack[0]?.isTab ? 1 : 0))
    const former = topPage()
    if (former?.shown && former !== page) run(former, 'hide')
    stack.length = 0
  } else {
    close(stack.length)
    for (const tab of tabPages.values()) end(tab)
    tabPages.clear()
  }
  if (page.isTab) tabPages.set(route, page)
  stack.push(page)
  if (page.phase === 'new') tell(page, 'open')
  else if (!page.shown) run(page, 'show')
  await nextTick()
}

function createAbsence(): Page['absence'] {
  let end = () => {}
  const over = new Promise<void>(resolve => (end = resolve))
  return { over, end }
}

/** Its requests carry the way to the page, and not to the one that still is in front. */
function askAhead(kind: NavigationKind, page: Page): void {
  const ask = questionOf(page.route)
  if (!ask) return
  const below = kind === 'navigateTo' ? stack : kind === 'redirectTo' ? stack.slice(0, -1) : []
  coming = [...below, page]
  tell(page, 'open')
  attempt(() => ask(page))
  coming = undefined
  const front = topPage()
  if (front) tell(front, 'open')
}

async function codeOf(kind: NavigationKind, page: Page): Promise<Component> {
  const cancelled = fail(kind, 'cancel')
  let timer
  const stopped = new Promise<never>((_, reject) => {
    opening.value = { page, isAbove: kind === 'navigateTo', cancel: () => reject(cancelled) }
    timer = setTimeout(reject, LONGEST_WAIT, new Error(`the code of ${page.route} does not come`))
  })
  try {
    return await Promise.race([loadComponent(page.route), stopped])
  } catch (error) {
    if (error === cancelled) throw error
    reportError(error)
    showToast({ title: APOLOGY })
    throw fail(kind, 'the page can not be loaded')
  } finally {
    clearTimeout(timer)
    opening.value = undefined
  }
}

function create(settings: RouteRecord, url: string): Page {
  const { route, search, query } = parseAddress(url)
  return {
    id: nextId++,
    // It stands in the app's table.
    route: route as Route,
    fullPath: `/${route}${search && `?${search}`}`,
    query,
    isTab: settings.tab === true,
    settings,
    bar: reactive({
      title: settings.title ?? '',
      front: settings.front ?? '#000000',
      background: settings.background ?? '#FFFFFF',
    }),
    sheet: shallowRef(),
    shared: {},
    hooks: {
      load: new Set(),
      show: new Set(),
      ready: new Set(),
      hide: new Set(),
      unload: new Set(),
      pageScroll: new Set(),
      reachBottom: new Set(),
      pullDownRefresh: new Set(),
      tabItemTap: new Set(),
      titleButtonTap: new Set(),
      backPress: shallowReactive(new Set()),
      login: new Set(),
      shareAppMessage: new Set(),
    },
    phase: 'new',
    shown: false,
    scroller: null,
  }
}

/** Takes pages off the stack, the top one first; each is off it before it hears of its unload. */
function close(count: number): void {
  for (; count > 0; count--) {
    const page = stack.pop()
    if (!page) return
    if (page.isTab) tabPages.delete(page.route)
    end(page)
  }
}

function end(page: Page): void {
  dropQuestions(page)
  run(page, 'unload')
}

/** Closes all that lies below the page on top, but for the tab at the bottom. */
export function closeBelow(): Promise<Result> {
  return enqueue('closeBelow', async () => {
    motion.current = 'none'
    const lowest = stack[0]?.isTab ? 1 : 0
    for (const page of stack.splice(lowest, stack.length - 1 - lowest)) end(page)
    await nextTick()
  })
}

async function leave(count: number): Promise<void> {
  motion.current = 'pop'
  close(count)
  const page = topPage()
  if (page && !page.shown) run(page, 'show')
  await nextTick()
}
