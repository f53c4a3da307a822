import { onScopeDispose } from 'vue'
import { isInBackground } from '../failures'
import { hideOwnLoading, showLoading, type Loading } from '../feedback'
import { onHide } from '../hooks'
import { useTimer } from './useTimer'

/** Says "加载中" while the page waits for a clinic that takes its time; a quick one answers before anybody wonders. */
export function useWaitNote() {
  const timer = useTimer()
  let own: Loading | undefined

  function stop(): void {
    timer.clear()
    hideOwnLoading(own)
    own = undefined
  }
  onHide(stop)
  onScopeDispose(stop)

  return async <T>(request: Promise<T>): Promise<T> => {
    if (isInBackground()) return request
    stop()
    timer.after(600, () => {
      own = { title: '加载中' }
      showLoading(own)
    })
    return request.finally(stop)
  }
}
