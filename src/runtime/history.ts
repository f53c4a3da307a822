import { watch } from 'vue'
import { hideLoading } from './feedback'
import {
  getCurrentPages,
  holdsBack,
  mayHoldBack,
  moveFrom,
  openAddress,
  opening,
  pressBack,
  reLaunch,
  topPage,
  type Page,
} from './pages'

interface Mark {
  depth: number
  /** a second entry of the lowest page */
  spare?: boolean
}

/** Depth of the stack's lowest page in the browser's history: above 0 after a reload. */
let ground = 0
/** Resolves when a step that we asked for ourselves has arrived. */
let arrived: (() => void) | undefined
let following: Promise<void> = Promise.resolve()
/** The patient wants to leave the app from this page. */
let released: Page | undefined

/** The address that the browser shows, as a page address. */
export function shownAddress(): string {
  return location.hash.replace(/^#/, '')
}

const mark = () => history.state as Mark | null
const depth = (): number | undefined => mark()?.depth

/** The browser tells of each step, unless it stayed within the frame of a web page. */
function step(count: number): Promise<void> {
  return new Promise(resolve => {
    arrived = () => {
      clearTimeout(timer)
      arrived = undefined
      resolve()
    }
    const timer = setTimeout(arrived, 500)
    history.go(count)
  })
}

/** Links that were followed in the frame of a web page left entries of their own: it takes further steps past them. */
async function returnTo(level: number): Promise<void> {
  for (let tries = history.length; tries > 0; tries--) {
    const here = depth() ?? level
    if (here <= level) return
    await step(level - here)
  }
}

/**
 * Above the lowest page the browser's back would leave the app before anybody could close a dialog or save a form: a
 * page that may have to be asked has a spare entry.
 */
function needsSpare(): boolean {
  return getCurrentPages().length === 1 && !opening.value?.isAbove && mayHoldBack() && topPage() !== released
}

/** What the browser's history holds: the open pages, and already the one that is on its way. */
function addresses(): string[] {
  const open = getCurrentPages().map(page => page.fullPath)
  if (opening.value?.isAbove) open.push(opening.value.page.fullPath)
  return needsSpare() ? [...open, ...open] : open
}

/** Brings the address bar and the browser's own history to where the page stack is. */
async function follow(): Promise<void> {
  const pages = addresses()
  if (!pages.length) return
  const top = ground + pages.length - 1
  await returnTo(top)
  const here = depth() ?? top
  const spare = needsSpare()
  for (let level = here + 1; level <= top; level++) {
    history.pushState({ depth: level, spare } satisfies Mark, '', `#${pages[level - ground]}`)
  }
  const address = `#${pages[pages.length - 1]}`
  // The browser takes its time for each entry.
  if (depth() === top && mark()?.spare === spare && location.hash === address) return
  history.replaceState({ depth: top, spare } satisfies Mark, '', address)
}

/** What was open before a reload, or another site, lies below the lowest page. */
async function leaveLowest(): Promise<void> {
  released = topPage()
  await step(-1)
  if ((depth() ?? ground) < ground) await openFormer()
}

async function openFormer(): Promise<void> {
  ground = depth() ?? ground
  hideLoading()
  await moveFrom('patient', () => reLaunch(shownAddress())).catch(() => undefined)
}

/**
 * The page stack is the truth and the browser's history its picture: each page is an entry, so that the browser's back
 * is the patient's back, and a reload opens the page that was on top.
 */
export function tieToBrowserHistory(): void {
  ground = (depth() ?? 0) - (mark()?.spare ? 1 : 0)
  watch(addresses, () => (following = following.then(follow)))
  window.addEventListener('popstate', async () => {
    if (arrived) return arrived()
    const top = ground + addresses().length - 1
    const here = depth() ?? top + 1
    // One of our own steps that took its time.
    if (here === top) return
    if (here > top) {
      // Forward again, or an address that was typed in.
      if (!mark()?.spare) {
        history.replaceState({ depth: here } satisfies Mark, '')
        await openAddress(shownAddress()).catch(() => undefined)
      }
    } else if (here < ground) {
      if (holdsBack()) following = following.then(() => step(top - here))
      else await openFormer()
    } else if (getCurrentPages().length > 1) {
      await pressBack(top - here)
    } else if (!holdsBack()) {
      await leaveLowest()
    }
    // A page that refused to go, or an address without a page: the address bar returns to what is shown.
    following = following.then(follow)
  })
}
