import { observe } from '@/runtime/layout'

interface Exposure {
  selector: string | Element
  within?: Element
  /** pixels at that side of the screen that count as out of sight */
  bottom?: number
  right?: number
  cb: () => void
}

const LONG_ENOUGH = 1000

/** Tells once when the patient has had a part of the element in view for a second. The result ends the watch. */
export function watchExposure({ selector, within, bottom = 0, right = 0, cb }: Exposure): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  const unwatch = observe(selector, { within, bottom: -bottom, right: -right }, visible => {
    clearTimeout(timer)
    if (visible) timer = setTimeout(seen, LONG_ENOUGH)
  })

  function stop(): void {
    clearTimeout(timer)
    unwatch()
  }
  function seen(): void {
    stop()
    cb()
  }
  return stop
}
