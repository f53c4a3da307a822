import { onScopeDispose, ref } from 'vue'
import { showToast } from '@/runtime/feedback'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import { md5 } from '@/utils/md5'
import { pause } from '@/utils/timing'
import type { useConversation } from './useConversation'

/** in milliseconds: how long a message waits before the clinic is asked whether it has it, and gets it again */
const PAUSES = [2_000, 5_000, 15_000, 30_000]

/** A second tap of a hasty finger finds an empty field. */
const HASTE = 600

interface Road {
  conversation: ReturnType<typeof useConversation<ChatMessage>>
  /** who writes to whom, and in which conversation */
  envelope: () => Partial<ChatMessage>
  /** what whoever sends nothing reads */
  emptyHint: string
  /** Yields whether the patient may say this. */
  check?: (message: ChatMessage) => Promise<boolean>
  /** Brings it to the clinic. */
  post: (message: ChatMessage) => Promise<unknown>
  /** The bubble stands: show it. */
  shown: () => void
  /** The words are back in the field. */
  returned?: () => void
}

/** What the patient writes. The bubble stands from the tap on; on a bad line it waits there until the clinic has it. */
export function useTextSending({ conversation, envelope, emptyHint, check, post, shown, returned }: Road) {
  /** what is being written */
  const msgDesc = ref('')
  let sentAt = 0
  /** One after another: what was written first arrives first. */
  let last: Promise<unknown> = Promise.resolve()

  function sendMsg(): void {
    const text = msgDesc.value.trim()
    if (!text) {
      if (Date.now() - sentAt > HASTE) showToast({ title: emptyHint })
      return
    }
    const message = newMessage({ msgType: 'MsgText', msgDesc: text })
    conversation.add(message)
    msgDesc.value = ''
    sentAt = Date.now()
    shown()
    last = last.then(() => deliver(message)).catch(reason => takeBack(message, reason))
  }

  function newMessage(said: Pick<ChatMessage, 'msgType' | 'msgDesc'>): ChatMessage {
    const record = { ...said, sendOver: false, clientMeta: '', msgTime: Date.now(), ...envelope() }
    return { ...record, msgId: md5(JSON.stringify(record)) + Date.now() }
  }

  async function deliver(message: ChatMessage): Promise<void> {
    if (check && !(await check(message))) return takeBack(message)
    for (const wait of [...PAUSES, 0]) {
      try {
        await post(message)
        return conversation.change(message.msgId, { sendOver: true })
      } catch (reason) {
        // Refused, or given up.
        if (refusal(reason).code || !wait) throw reason
      }
      await pause(wait)
      if (await hasArrived(message)) return
    }
  }

  /** Only the answer may have been lost: the clinic's own word, as it comes or in the history, says so. */
  async function hasArrived({ msgId }: ChatMessage): Promise<boolean> {
    await conversation.refresh().catch(() => undefined)
    return conversation.find(msgId)?.sendOver !== false
  }

  /** The words return to the field, before what was written since. */
  function takeBack({ msgId, msgDesc: text = '' }: ChatMessage, reason?: unknown): void {
    conversation.remove(msgId)
    msgDesc.value = text + msgDesc.value
    returned?.()
    if (reason && !isOver)
      showToast({ title: refusal(reason).message || '请求失败,请稍后再试', duration: 3500 })
  }

  // A message that is on its way arrives also when the patient has left.
  let isOver = false
  onScopeDispose(() => (isOver = true))

  return { msgDesc, sendMsg, newMessage }
}
