import { readonly, ref, shallowReadonly, shallowRef } from 'vue'
import { useRefresh } from '@/runtime/use/useRefresh'
import { beginningOf, hasGap, withNewest, withOlder, type Said } from './messages'

/** Loads the page before a message's time, or the newest one. The oldest message comes first. */
type Load<Message> = (before: string | number | undefined) => Promise<readonly Message[]>

/**
 * The messages of one conversation, each once and in order, whatever road they came: the history, the open socket, the
 * patient's own on their way. Messages are replaced, never changed, so that only their own row is drawn anew.
 */
export function useConversation<Message extends Said>(load: Load<Message>) {
  const messages = shallowRef<readonly Message[]>([])
  /** the first message of all is there */
  const isOver = ref(false)
  /** the clinic has told what it has */
  const isKnown = ref(false)
  const isLoadingOlder = ref(false)
  /** ids of what came while the newest page was on its way */
  let cameSince = new Set<string>()

  /** Fetches the newest messages, and all that were missed since the last one. */
  const refresh = useRefresh(fetchMissed, missed => {
    const [oldest] = messages.value
    messages.value = withNewest(messages.value, missed, cameSince)
    const isLonger = isOver.value && oldest?.msgId === messages.value[0]?.msgId
    isOver.value = isLonger || !missed.length
    isKnown.value = true
  })

  async function fetchMissed(): Promise<readonly Message[]> {
    cameSince = new Set()
    let missed = await load(undefined)
    while (hasGap(messages.value, missed)) {
      const before = await load(beginningOf(missed)?.msgTime)
      if (!before.length) break
      missed = withOlder(missed, before)
    }
    return missed
  }

  /** Fetches the page before the oldest message, unless it is on its way. A page that failed is asked for again. */
  async function loadOlder(): Promise<void> {
    const oldest = beginningOf(messages.value)
    if (!oldest || isOver.value || isLoadingOlder.value) return
    isLoadingOlder.value = true
    try {
      const page = await load(oldest.msgTime)
      // Of a conversation that was replaced meanwhile this page is no part.
      if (!find(oldest.msgId)) return
      isOver.value = !page.length
      messages.value = withOlder(messages.value, page)
    } finally {
      isLoadingOlder.value = false
    }
  }

  const find = (msgId: string): Message | undefined =>
    messages.value.findLast(message => message.msgId === msgId)

  /** Puts a message at the end. One that is there already moves there. */
  function add(message: Message): void {
    remove(message.msgId)
    cameSince.add(message.msgId)
    messages.value = [...messages.value, message]
  }

  /** Changes a message in its place, such as one that was recalled. One that isn't there stays away. */
  function change(msgId: string, values: Partial<Message>): void {
    cameSince.add(values.msgId ?? msgId)
    messages.value = messages.value.map(message =>
      message.msgId === msgId ? { ...message, ...values } : message,
    )
  }

  function remove(msgId: string): void {
    if (find(msgId)) messages.value = messages.value.filter(message => message.msgId !== msgId)
  }

  return {
    messages: shallowReadonly(messages),
    isOver: readonly(isOver),
    isKnown: readonly(isKnown),
    isLoadingOlder: readonly(isLoadingOlder),
    refresh,
    loadOlder,
    find,
    add,
    change,
    remove,
  }
}
