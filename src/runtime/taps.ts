import { topPage, type Page } from './pages'

/** in milliseconds: what a tap asks for one after the other has begun by then */
const LASTS = 5000

let latest: { page: Page | undefined; at: number } | undefined

export function watchTaps(): void {
  const note = () => (latest = { page: topPage(), at: performance.now() })
  window.addEventListener('click', note, { capture: true })
}

/** Whether what happens now follows from a tap on the page in front. That it has just been opened is none. */
export const isAfterTap = (): boolean =>
  latest !== undefined && latest.page === topPage() && performance.now() < latest.at + LASTS
