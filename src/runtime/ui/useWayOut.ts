import { onBeforeUnmount, watch } from 'vue'
import { topPage } from '../pages'

/** For what covers the whole page: the way back leads out of it, not out of the page. */
export function useWayOut(close: () => void): void {
  function turnBack(): true {
    close()
    return true
  }
  const backPress = topPage()?.hooks.backPress
  backPress?.add(turnBack)
  onBeforeUnmount(() => backPress?.delete(turnBack))
  // A page that opens by itself, such as a doctor's call, must be seen.
  watch(topPage, close)
}
