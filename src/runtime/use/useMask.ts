import { onScopeDispose } from 'vue'
import { hideOwnLoading, showLoading, type Loading } from '../feedback'
import { useTimer } from './useTimer'

/** Keeps taps from the page while the clinic is asked: for `longest` milliseconds, and not beyond the page's end. */
export function useMask(longest: number) {
  const timer = useTimer()
  let own: Loading | undefined
  let isOver = false

  function uncover(): void {
    timer.clear()
    hideOwnLoading(own)
    own = undefined
  }

  function cover(title?: string, atMost = longest): void {
    uncover()
    if (isOver) return
    own = { title, mask: true }
    showLoading(own)
    timer.after(atMost, uncover)
  }

  /** Covers the page until the clinic has answered. */
  function during<Reply>(request: Promise<Reply>): Promise<Reply> {
    cover()
    return request.finally(uncover)
  }

  onScopeDispose(() => {
    uncover()
    isOver = true
  })
  return { cover, uncover, during }
}
