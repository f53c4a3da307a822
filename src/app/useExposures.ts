import { watch, type Ref } from 'vue'
import { watchExposure } from './exposure'

/**
 * Tells once for each row that the patient has had it in view for a second. The rows are drawn as the children of `box`;
 * a new list starts anew.
 */
export function useExposures<Row>(
  box: Readonly<Ref<HTMLElement | null | undefined>>,
  rows: () => readonly Row[],
  seen: (row: Row, index: number) => void,
  margins?: { right?: number },
): void {
  watch(
    [box, rows] as const,
    ([element, rows], _, onCleanup) => {
      const stops = rows.map((row, index) => {
        const selector = element?.children[index]
        return selector && watchExposure({ selector, ...margins, cb: () => seen(row, index) })
      })
      onCleanup(() => stops.forEach(stop => stop?.()))
    },
    { immediate: true, flush: 'post' },
  )
}
