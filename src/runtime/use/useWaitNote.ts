import { onScopeDispose } from 'vue'
import { hideLoading, showLoading } from '../feedback'
import { onHide } from '../hooks'
import { useTimer } from './useTimer'

/** Says "加载中" while the page waits for a clinic that takes its time; a quick one answers before anybody wonders. */
export function useWaitNote() {
  const timer = useTimer()
  let isShown = false

  function stop(): void {
    timer.clear()
    if (isShown) hideLoading()
    isShown = false
  }
  onHide(stop)
  onScopeDispose(stop)

  return async <T>(request: Promise<T>): Promise<T> => {
    stop()
    timer.after(600, () => {
      isShown = true
      showLoading({ title: '加载中' })
    })
    return request.finally(stop)
  }
}
