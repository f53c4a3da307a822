import { watch } from 'vue'
import { getCurrentPages, openAddress, opening, pressBack, reLaunch } from './pages'

interface Mark {
  depth: number
}

/** Depth of the stack's lowest page in the browser's history: above 0 after a reload. */
let ground = 0
/** Resolves when a step that we asked for ourselves has arrived. */
let arrived: (() => void) | undefined
let following: Promise<void> = Promise.resolve()

/** The address that the browser shows, as a page address. */
export function shownAddress(): string {
  return location.hash.replace(/^#/, '')
}

const depth = (): number | undefined => (history.state as Mark | null)?.depth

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

/** What the browser's history holds: the open pages, and already the one that is on its way. */
function addresses(): string[] {
  const open = getCurrentPages().map(page => page.fullPath)
  return opening.value?.isAbove ? [...open, opening.value.address] : open
}

/** Brings the address bar and the browser's own history to where the page stack is. */
async function follow(): Promise<void> {
  const pages = addresses()
  if (!pages.length) return
  const top = ground + pages.length - 1
  await returnTo(top)
  const here = depth() ?? top
  for (let level = here + 1; level <= top; level++) {
    history.pushState({ depth: level } satisfies Mark, '', `#${pages[level - ground]}`)
  }
  history.replaceState({ depth: top } satisfies Mark, '', `#${pages[pages.length - 1]}`)
}

/**
 * The page stack is the truth and the browser's history its picture: each page is an entry, so that the browser's back
 * is the patient's back, and a reload opens the page that was on top.
 */
export function tieToBrowserHistory(): void {
  ground = depth() ?? 0
  watch(addresses, () => (following = following.then(follow)))
  window.addEventListener('popstate', async () => {
    if (arrived) return arrived()
    const top = ground + addresses().length - 1
    const here = depth() ?? top + 1
    // One of our own steps that took its time.
    if (here === top) return
    if (here > top) {
      // Forward again, or an address that was typed in.
      history.replaceState({ depth: here } satisfies Mark, '')
      await openAddress(shownAddress()).catch(() => undefined)
    } else if (here >= ground) {
      await pressBack(top - here)
    } else {
      // A page from before the last reload opens anew.
      ground = here
      await reLaunch(shownAddress()).catch(() => undefined)
    }
    // A page that refused to go, or an address without a page: the address bar returns to what is shown.
    following = following.then(follow)
  })
}
