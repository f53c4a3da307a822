import { computed, ref, watch, type ComputedRef } from 'vue'
import { afterPaint } from '@/runtime/idle'
import type { PagedList } from '@/runtime/use/usePagedList'

/**
 * Rich rows take a weak phone a while to draw: what fills the screen comes at once, the rest right after it.
 * `screenful` is more than a phone shows.
 */
export function useDrawnRows<Row>(list: PagedList<Row>, screenful = 3): ComputedRef<readonly Row[]> {
  const hasBegun = ref(false)
  watch(
    () => list.rows.length > 0,
    async hasRows => {
      if (hasRows) await afterPaint()
      hasBegun.value = hasRows
    },
    { immediate: true },
  )
  return computed(() => (hasBegun.value ? list.rows : list.rows.slice(0, screenful)))
}
