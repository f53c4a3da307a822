import { ref, type Ref } from 'vue'

/** The unread messages and the waiting video consultations, on the tab bar and for the page that asks. */
export function useUnreadCount(): {
  unreadNum: Readonly<Ref<number>>
  /** Asks the clinic for both counts and refreshes both badges. */
  mainUnreadNum: () => Promise<void>
} {
  return { unreadNum: ref(0), mainUnreadNum: () => Promise.reject(new Error('Not there yet')) }
}
