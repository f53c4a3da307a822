import { setTabBarBadge } from '@/runtime/bars'

/** Empty where there is nothing to count. */
export function badgeOf(count: number): string {
  if (count <= 0) return ''
  return count > 99 ? '99+' : String(count)
}

/** The patient's unread messages. */
export const setMessageTabBadge = (count: number): void => setTabBarBadge(1, badgeOf(count))

/** The consultations that wait for the patient. */
export const setVideoTabBadge = (count = 0): void => setTabBarBadge(2, badgeOf(count))
