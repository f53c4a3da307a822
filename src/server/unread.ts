import { readonly, ref } from 'vue'
import { setMessageTabBadge, setVideoTabBadge } from '@/app/tabBadges'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { bus } from '@/runtime/bus'
import { whenAtRest } from '@/runtime/idle'
import { useLatest } from '@/runtime/use/useLatest'
import { useTrackStore } from '@/store/track'
import { readVideoPush } from './call/videoPush'
import { accountsApi } from './endpoints/accounts'
import { http } from './http'
import { onLogin } from './login'
import type { SocketMessage } from './types/socket'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** The patient has the newest messages of a conversation before them. */
    conversationRead: (topicId: string) => void
  }
}

/** One count for the whole app, so that no page shows an older one than the next. */
const unreadNum = ref(0)

function setUnread(count: number): void {
  unreadNum.value = count
  setMessageTabBadge(count)
}

const latest = useLatest()

/** Asks the clinic for both counts and shows them on the tab bar. A failure leaves what is shown. */
async function mainUnreadNum(): Promise<void> {
  const ticket = getTicket()
  useTrackStore().bigDataClickPath = ''
  await whenAtRest()
  try {
    const counts = await latest(http.get(accountsApi.mainUnreadNum))
    if (ticket !== getTicket()) return
    setUnread(counts.unreadNum ?? 0)
    setVideoTabBadge(counts.videoOrderNum)
  } catch {
    // The patient has seen what there is to say.
  }
}

/** The patient has read so many, as far as the app knows. */
const countRead = (count: number): void => setUnread(Math.max(0, unreadNum.value - count))

/** Between two fetches the socket keeps the count. */
function count(message: SocketMessage): void {
  if (message.msgId) setUnread(unreadNum.value + 1)
  if (readVideoPush(message)?.type === 'REFRESH_HOME_VIDEO_TAB_NUM') void mainUnreadNum()
}

bus.on('GLOBAL_WS_NOTIFICATION', count)
onLogin(() => void mainUnreadNum())
onTicketDropped(() => {
  setUnread(0)
  setVideoTabBadge()
})

/** The patient's unread messages. New ones are counted here: a list of conversations only updates its rows. */
export const useUnreadCount = () => ({ unreadNum: readonly(unreadNum), mainUnreadNum, countRead })
