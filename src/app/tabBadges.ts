import { setTabBarBadge } from '@/runtime/bars'
import { MESSAGE_TAB, VIDEO_TAB } from './tabs'

/** Empty where there is nothing to count. */
export function badgeOf(count: number): string {
  if (count <= 0) return ''
  return count > 99 ? '99+' : String(count)
}

/** The patient's unread messages. */
export const setMessageTabBadge = (count: number): void => setTabBarBadge(MESSAGE_TAB, badgeOf(count))

/** The consultations that wait for the patient. */
export const setVideoTabBadge = (count = 0): void => setTabBarBadge(VIDEO_TAB, badgeOf(count))
