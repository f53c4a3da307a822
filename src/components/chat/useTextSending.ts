import { APOLOGY, showToast } from '@/runtime/feedback'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import { md5 } from '@/utils/md5'
import { bring } from './bring'
import type { LastingConversation } from './useLastingConversation'

/** A second tap of a hasty finger finds an empty field. */
const HASTE = 600

interface Road {
  conversation: LastingConversation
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
  const { writing } = conversation
  const msgDesc = writing.text
  let sentAt = 0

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
    writing.last = writing.last.then(() => deliver(message)).catch(reason => takeBack(message, reason))
  }

  function newMessage(said: Pick<ChatMessage, 'msgType' | 'msgDesc'>): ChatMessage {
    const record = { ...said, sendOver: false, clientMeta: '', msgTime: Date.now(), ...envelope() }
    return { ...record, msgId: md5(JSON.stringify(record)) + Date.now() }
  }

  async function deliver(message: ChatMessage): Promise<void> {
    let isAllowed = true
    const send = async () => {
      isAllowed = !check || (await check(message))
      if (isAllowed) await post(message)
    }
    await bring(send, () => hasArrived(message))
    if (isAllowed) conversation.change(message.msgId, { sendOver: true })
    else takeBack(message)
  }

  /** Only the answer may have been lost: the clinic's own word, as it comes or in the history, says so. */
  async function hasArrived({ msgId }: ChatMessage): Promise<boolean> {
    await conversation.refresh().catch(() => undefined)
    return conversation.find(msgId)?.sendOver !== false
  }

  /** The words return to the field, after those that came back before and on lines above what was written since. */
  function takeBack({ msgId, msgDesc: text = '' }: ChatMessage, reason?: unknown): void {
    conversation.remove(msgId)
    const former = writing.returned && msgDesc.value.startsWith(writing.returned) ? writing.returned : ''
    const since = msgDesc.value.slice(former.length).replace(/^\n/, '')
    writing.returned = former ? `${former}\n${text}` : text
    msgDesc.value = since ? `${writing.returned}\n${since}` : writing.returned
    returned?.()
    if (reason && writing.pages) showToast({ title: refusal(reason).message || APOLOGY, duration: 3500 })
  }

  return { msgDesc, sendMsg, newMessage }
}
