import { onScopeDispose } from 'vue'
import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import type { PagedList } from '@/runtime/use/usePagedList'

/** Shows how far a list's hospitals are as soon as the phone tells where the patient is. Nobody waits for that. */
export function useDistances(list: PagedList<unknown>): void {
  if (Object.keys(globalData.local).length) return
  let isOver = false
  onScopeDispose(() => (isOver = true))
  void getLocationFn().then(({ rejected }) => {
    if (rejected === false && !isOver) void list.update()
  })
}
