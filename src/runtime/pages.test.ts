/*
 * Drives the page stack through a mounted `PageStack`, in the way that pages and the patient do.
 * Pages built by `pageOf` write what they hear into `heard`, and `open` gives the last part of
 * each route on the stack, so a test can compare both the order of events and what is left open.
 * Stack, guard and `stays` are shared by all tests; before each one they are set back, and `heard`
 * is emptied last.
 */
import { createApp, defineComponent, h, nextTick, onUnmounted } from 'vue'
import { beforeEach, expect, it, vi } from 'vitest'
import { ahead } from './ahead'
import { ANY_PAGE, askedModal, feedback, showLoading, showModal } from './feedback'
import { onBackPress, onHide, onLoad, onReady, onShow, onUnload, usePage } from './hooks'
import { observe } from './layout'
import {
  closeBelow,
  definePages,
  getCurrentPages,
  guardNavigation,
  isStillOn,
  moveFrom,
  navigateBack,
  navigateTo,
  openAbove,
  pressBack,
  pressBackTo,
  pressTab,
  redirectTo,
  reLaunch,
  switchTab,
  topPage,
  watchPages,
} from './pages'

// Static imports run before this line, so the two components are imported dynamically after it and
// find `matchMedia` in place from the start.
vi.stubGlobal('matchMedia', () => ({ matches: true }))
const { default: PageStack } = await import('./ui/PageStack')
const { default: OverPage } = await import('./ui/OverPage.vue')

let heard: string[] = []
/**
 * What each page answers to a back press: `true` keeps the patient where they are.
 */
let stays = false

/** a page whose code doesn't come */
const slow = 'pages/jump/index'
/**
 * A flag is present only where it applies: `rings` becomes `{ path: 'pages/rings', urgent: true
 * }`, and `a` has nothing but its path.
 */
const routes = ['tabs/home', 'tabs/me', 'a', 'b', 'c', 'lost', 'rings', 'jump/index'].map(path => ({
  path: `pages/${path}`,
  ...(path.startsWith('tabs') && { tab: true as const }),
  ...(path === 'rings' && { urgent: true as const }),
}))

/** A page that tells what it hears, and whether it is on the stack at that moment. */
const pageOf = (route: string) =>
  defineComponent(() => {
    const name = route.split('/').at(-1)
    const tell = (what: string) => () => {
      // The search goes by route, so ` off` appears only when no page of that route is left on the
      // stack, not merely when this one has gone.
      const open = getCurrentPages().some(page => page.route === route)
      heard.push(`${name} ${what}${open ? '' : ' off'}`)
    }
    const { query } = usePage()
    onLoad(() => heard.push(`${name} load ${JSON.stringify(query)}`))
    onShow(tell('show'))
    onReady(tell('ready'))
    onHide(tell('hide'))
    onUnload(tell('unload'))
    onUnmounted(tell('ended'))
    onBackPress(() => stays)
    // The two layers give the sheet test something that already lies over the page.
    return () => [h('p', name), ...[1, 2].map(layer => h(OverPage, () => h('p', `${name} ${layer}`)))]
  })

definePages(routes, async route => {
  if (route === 'pages/lost') throw new Error('no network')
  // This promise never settles: a navigation to `slow` stays on its way until something gives it
  // up.
  if (route === slow) await new Promise(() => {})
  return pageOf(route)
})
createApp(PageStack).mount(document.body.appendChild(document.createElement('div')))
const open = () => getCurrentPages().map(page => page.route.split('/').at(-1))

beforeEach(async () => {
  guardNavigation(() => true)
  stays = false
  // Leaving the former pages makes them speak, so `heard` can be emptied only after this.
  await moveFrom('patient', () => reLaunch('/pages/tabs/home'))
  heard = []
})

it('opens a page and returns: load and show come together, the covered page hears of both', async () => {
  await navigateTo('/pages/a?id=1')
  await navigateBack(1)
  // `unload` comes when the page is already off the stack but still mounted; its component ends
  // only after the page below has been shown.
  expect(heard).toEqual([
    'home hide',
    'a load {"id":"1"}',
    'a show',
    'a ready',
    'a unload off',
    'home show',
    'a ended off',
  ])
})

it('replaces a page: the former one has left before the next one loads', async () => {
  await navigateTo('/pages/a')
  heard = []
  await redirectTo('/pages/b')
  // Only the first two entries matter here: `a` must be gone before `b` loads. What follows is
  // left open.
  expect(heard.slice(0, 2)).toEqual(['a unload off', 'b load {}'])
  expect(open()).toEqual(['home', 'b'])
})

it('closes what lies below a page, but for its tab', async () => {
  await navigateTo('/pages/a')
  await navigateTo('/pages/b')
  const former = topPage()
  await navigateTo('/pages/c')
  heard = []
  await closeBelow()
  expect(heard.slice(0, 2)).toEqual(['a unload off', 'b unload off'])
  expect(open()).toEqual(['home', 'c'])
  // The page object outlives its place on the stack, so whoever still holds it can read that it is
  // no longer shown.
  expect(former?.shown).toBe(false)
})

it('keeps tabs alive between their visits and drops what lay above them', async () => {
  await navigateTo('/pages/a')
  await openAbove('/pages/tabs/me')
  heard = []
  await switchTab('/pages/tabs/home')
  // No `load` for home and no `unload` for me: both tabs stay alive, and only their visibility
  // changes.
  expect(heard).toEqual(['me hide', 'home show'])
  expect(open()).toEqual(['home'])
})

it('refuses what a phone refuses', async () => {
  await expect(navigateTo('/pages/tabs/me')).rejects.toEqual({
    errMsg: 'navigateTo:fail can not open a tab page',
  })
  await expect(navigateTo('/pages/none')).rejects.toHaveProperty(
    'errMsg',
    expect.stringContaining('not found'),
  )
  await expect(switchTab('/pages/a')).rejects.toHaveProperty('errMsg', expect.stringContaining('no tab'))
  await expect(navigateBack(1)).rejects.toHaveProperty('errMsg', expect.stringContaining('navigateBack:fail'))
  // Counts from 2 because home is the first page: nine more make ten, and the next one is refused.
  for (let count = 2; count <= 10; count++) await navigateTo(`/pages/a?n=${count}`)
  await expect(navigateTo('/pages/b')).rejects.toHaveProperty('errMsg', expect.stringContaining('10 pages'))
  // Going back further than the stack is deep ends at its first page instead of failing.
  await navigateBack(99)
  expect(open()).toEqual(['home'])
})

it('opens a page in place of the tenth, and above it what is urgent', async () => {
  for (let count = 2; count <= 10; count++) await openAbove(`/pages/a?n=${count}`)
  await openAbove('/pages/b')
  await openAbove('/pages/rings')
  // `b` took the place of the tenth page, so the stack stayed at ten; the urgent `rings` came on
  // top as the eleventh.
  expect(open().slice(-3)).toEqual(['a', 'b', 'rings'])
  expect(open()).toHaveLength(11)
})

it('lets a call ring, whatever the pages below ask for: that happens once it is over', async () => {
  await navigateTo('/pages/a')
  const page = getCurrentPages()[1]
  await navigateTo('/pages/rings')
  const ways = [redirectTo('/pages/b'), redirectTo('/pages/b'), navigateTo('/pages/c')]
  const isStillThere = isStillOn(page)
  // Gives the three requests a turn of the event loop, so that an unchanged stack shows they are
  // held back by the call.
  await new Promise(resolve => setTimeout(resolve))
  expect(open()).toEqual(['home', 'a', 'rings'])
  await pressBack()
  // The outcome of each request is left open; what counts is that `b` replaced `a` once and `c`
  // was not opened.
  await Promise.allSettled(ways)
  expect(open()).toEqual(['home', 'b'])
  expect(await isStillThere).toBe(true)

  await navigateTo('/pages/rings')
  // This one waits for the call to end, but the patient's new start comes first and cancels it.
  const late = navigateBack(1)
  await moveFrom('patient', () => reLaunch('/pages/tabs/me'))
  await expect(late).rejects.toEqual({ errMsg: 'navigateBack:fail cancel' })
  expect(open()).toEqual(['me'])
})

it('opens what is tapped after a call, though a page below waits to open the same', async () => {
  await navigateTo('/pages/a')
  await navigateTo('/pages/rings')
  const below = navigateTo('/pages/b').catch(() => 'given up')
  // Acts in the name of the ringing page, which is on top, so it need not wait as `below` does;
  // `c` takes the place of `rings`.
  await moveFrom(topPage(), () => redirectTo('/pages/c'))
  // Asks for the same route as `below`, which has not been settled. Were it taken for a second tap
  // on that one, `b` would not open above `c`.
  await navigateTo('/pages/b')
  expect(open()).toEqual(['home', 'a', 'c', 'b'])
  await moveFrom('patient', () => reLaunch('/pages/tabs/home'))
  expect(await below).toBe('given up')
})

it('asks for a page what it asks first while its code is on its way, as if it were open', async () => {
  // Reads the stack at the moment it is called, so its answer tells which pages the question saw.
  const asked = vi.fn<() => Promise<string>>(async () => open().join())
  const ask = ahead(slow, asked)
  void navigateTo(slow).catch(() => undefined)
  await nextTick()
  // The question sees the coming page on the stack, while the real stack one line later still
  // holds only home.
  expect(await asked.mock.results[0].value).toBe('home,index')
  expect(open()).toEqual(['home'])
  await pressBack()

  await navigateTo('/pages/a')
  const page = getCurrentPages()[1]
  // Nothing was asked ahead for this page, so `asked` runs anew, which makes the second call.
  await ask(page)
  expect(asked).toHaveBeenCalledTimes(2)
})

it('tells the patient when a page can not be fetched', async () => {
  vi.stubGlobal('reportError', vi.fn())
  await expect(navigateTo('/pages/lost')).rejects.toBeTruthy()
  expect(feedback.toast?.title).toBe('请求失败,请稍后再试')
  expect(open()).toEqual(['home'])
})

it('leads the patient out of what they wait for before it leaves a page', async () => {
  const waits = navigateTo(slow)
  await nextTick()
  // `false` says that no page was left: this press only gave up the navigation under way.
  expect(await pressBack()).toBe(false)
  await expect(waits).rejects.toEqual({ errMsg: 'navigateTo:fail cancel' })

  await navigateTo('/pages/a')
  showLoading({ mask: true })
  const question = showModal(topPage(), { content: '确认退出吗？' })
  expect(await pressBack()).toBe(false)
  // Neither `confirm` nor `cancel` is set, so the asker can tell a back press from a pressed
  // button. Only the next press leaves the page, and takes the loading sign with it.
  expect(await question).toEqual({ confirm: false, cancel: false })
  expect(await pressBack()).toBe(true)
  expect(feedback.loading).toBeUndefined()
  expect(open()).toEqual(['home'])
})

it('opens the tab that the patient tapped last, unless a call is on its way', async () => {
  const left = navigateTo(slow).catch(() => 'given up')
  await nextTick()
  await pressTab('/pages/tabs/me')
  expect(await left).toBe('given up')
  expect(open()).toEqual(['me'])

  // `rings` is urgent: unlike the navigation to `slow` above, neither a tab nor a back press gives
  // it up, and the tab's own promise rejects.
  const call = navigateTo('/pages/rings')
  await nextTick()
  const tab = pressTab('/pages/tabs/home')
  expect(await pressBack()).toBe(false)
  await expect(tab).rejects.toBeTruthy()
  await call
  expect(open()).toEqual(['me', 'rings'])
})

it('takes a second tap on the same link for the first', async () => {
  // Both promises fulfil although only one page opens, so the second caller sees no error.
  await Promise.all([navigateTo('/pages/a'), navigateTo('/pages/a')])
  expect(open()).toEqual(['home', 'a'])
})

it('lets the guard stop a navigation or send it elsewhere, and survives a broken one', async () => {
  // The guard has three answers: `false` refuses, a path leads elsewhere, `true` lets pass.
  guardNavigation(to => (to.route === 'pages/a' ? false : to.route === 'pages/b' ? '/pages/c?x=1' : true))
  await expect(navigateTo('/pages/a')).rejects.toBeTruthy()
  await navigateTo('/pages/b')
  expect(getCurrentPages().at(-1)?.fullPath).toBe('/pages/c?x=1')

  const guard = vi.fn(() => false)
  guardNavigation(guard)
  // A tab that the patient presses opens without the guard being asked, even while it would refuse
  // everything.
  await pressTab('/pages/tabs/me')
  expect(open()).toEqual(['me'])
  expect(guard).not.toHaveBeenCalled()

  vi.stubGlobal('reportError', vi.fn())
  // A guard that throws counts as one that lets pass; otherwise its failure would lock the patient
  // in.
  guardNavigation(() => {
    throw new Error('broken')
  })
  await navigateTo('/pages/b')
  expect(open()).toEqual(['me', 'b'])
})

it('stays where a page asks to stay, and tells app-wide listeners first', async () => {
  const stop = watchPages({ load: page => heard.push(`watched ${page.route}`) })
  await navigateTo('/pages/a')
  stop()
  // One place earlier means that the watcher heard of the load directly before the page itself
  // did.
  expect(heard.indexOf('watched pages/a')).toBe(heard.indexOf('a load {}') - 1)

  stays = true
  expect(await pressBack()).toBe(false)
  expect(await pressBackTo('/pages/tabs/me')).toBe(false)
  stays = false
  expect(await pressBack()).toBe(true)
  await nextTick()
  expect(open()).toEqual(['home'])
})

it('watches nothing on a covered page, which is out of sight', async () => {
  // Shared by all observers made here, so its size tells how many elements are being watched right
  // now.
  const watched = new Set<Element>()
  let report: (entries: { isIntersecting: boolean }[]) => void = () => {}
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(listener: typeof report) {
        report = listener
      }
      observe = (element: Element) => watched.add(element)
      disconnect = () => watched.clear()
    },
  )
  await navigateTo('/pages/a')
  const tell = vi.fn<(visible: boolean) => void>()
  observe('p', {}, tell)
  await nextTick()
  report([{ isIntersecting: true }])
  await navigateTo('/pages/b')
  expect(watched.size).toBe(0)
  // The `false` comes without any report from the observer: covering the page is enough to call
  // its element invisible.
  expect(tell.mock.calls).toEqual([[true], [false]])
  await navigateBack(1)
  expect(watched.size).toBe(1)
})

it('leaves tabs for a new start only when nothing is open any more', async () => {
  await switchTab('/pages/tabs/me')
  heard = []
  await reLaunch('/pages/tabs/home')
  // Sorted, because the order of the two tabs does not matter. What matters is ` off`: neither is
  // on the stack any more when it hears `unload`.
  expect(heard.slice(0, 2).sort()).toEqual(['home unload off', 'me unload off'])
})

it('takes a question along with its page, and shows a call’s on every page', async () => {
  await navigateTo('/pages/a')
  const asked = () => askedModal()?.question.title
  void showModal(topPage(), { title: 'a' })
  await navigateTo('/pages/b')
  // The question belongs to page `a`, so it is hidden while `b` covers it and returns later.
  expect(asked()).toBeUndefined()
  void showModal(ANY_PAGE, { title: 'call' })
  await navigateBack(1)
  // Both questions are open now, and the one for any page goes first; answering it uncovers the
  // one that `a` asked.
  expect(asked()).toBe('call')
  askedModal()?.answer({ confirm: true, cancel: false })
  expect(asked()).toBe('a')
  const former = topPage()
  await navigateBack(1)
  void showModal(former, { title: 'too late' })
  // Empty for two reasons: the question of `a` left with its page, and one asked for a page
  // already gone is not kept.
  expect(feedback.modals).toHaveLength(0)
})

it('lays a sheet over a page again and again, whatever else lies there', async () => {
  await navigateTo('/pages/a')
  const { sheet } = topPage()!
  // Two rounds, since a layer that was taken away once must be able to come back.
  for (const name of ['login', 'login again']) {
    sheet.value = () => h(OverPage, () => h('p', name))
    await nextTick()
    expect(document.body.textContent).toContain(name)
    sheet.value = undefined
    await nextTick()
    expect(document.body.textContent).not.toContain(name)
  }
})
