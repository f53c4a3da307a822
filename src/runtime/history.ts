import { watch } from 'vue'
import { getCurrentPages, navigateTo, pressBack, reLaunch } from './pages'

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

function travel(steps: number): Promise<void> {
  return new Promise(resolve => {
    arrived = resolve
    history.go(steps)
  })
}

/** Brings the address bar and the browser's own history to where the page stack is. */
async function follow(): Promise<void> {
  const pages = getCurrentPages()
  if (!pages.length) return
  const top = ground + pages.length - 1
  const here = depth() ?? top
  if (here > top) await travel(top - here)
  for (let level = here + 1; level <= top; level++) {
    history.pushState({ depth: level } satisfies Mark, '', `#${pages[level - ground].fullPath}`)
  }
  history.replaceState({ depth: top } satisfies Mark, '', `#${pages[pages.length - 1].fullPath}`)
}

/**
 * The page stack is the truth and the browser's history its picture: each page is an entry, so that the browser's back
 * is the patient's back, and a reload opens the page that was on top.
 */
export function tieToBrowserHistory(): void {
  ground = depth() ?? 0
  watch(getCurrentPages, () => (following = following.then(follow)))
  window.addEventListener('popstate', async () => {
    if (arrived) {
      arrived()
      arrived = undefined
      return
    }
    const top = ground + getCurrentPages().length - 1
    const here = depth() ?? top + 1
    if (here > top) {
      // Forward again, or an address that was typed in.
      history.replaceState({ depth: here } satisfies Mark, '')
      await navigateTo(shownAddress())
        .catch(() => reLaunch(shownAddress()))
        .catch(() => undefined)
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
