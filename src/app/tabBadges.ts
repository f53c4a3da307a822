import { removeTabBarBadge, setTabBarBadge } from '@/runtime/bars'

function setCount(index: number, count: number): void {
  if (count > 0) setTabBarBadge(index, count > 99 ? '99+' : count)
  else removeTabBarBadge(index)
}

/** The patient's unread messages. */
export const setMessageTabBadge = (count: number): void => setCount(1, count)

/** The consultations that wait for the patient. */
export const setVideoTabBadge = (count = 0): void => setCount(2, count)
