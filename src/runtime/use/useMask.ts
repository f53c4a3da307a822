import { onScopeDispose } from 'vue'
import { hideLoading, showLoading } from '../feedback'
import { useTimer } from './useTimer'

/** Keeps taps from the page while the clinic is asked: for `longest` milliseconds, and not beyond the page's end. */
export function useMask(longest: number) {
  const timer = useTimer()
  let covers = false
  let isOver = false

  function uncover(): void {
    timer.clear()
    if (covers) hideLoading()
    covers = false
  }

  function cover(title?: string): void {
    uncover()
    if (isOver) return
    covers = true
    showLoading({ title, mask: true })
    timer.after(longest, uncover)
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
