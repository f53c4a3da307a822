import { watch } from 'vue'
import { APOLOGY, showToast } from '@/runtime/feedback'
import { whileTheirs } from '@/runtime/person'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import { md5 } from '@/utils/md5'
import { isOnItsWay } from './messages'
import type { LastingConversation } from './useLastingConversation'

/** A second tap of a hasty finger finds only what the first has left. */
const HASTE = 600

interface Road {
  conversation: LastingConversation
  /** who writes to whom, and in which conversation */
  envelope: () => Partial<ChatMessage>
  /** what whoever sends nothing reads */
  emptyHint: string
  /** how many characters a message holds; the others stay in the field */
  most?: number
  /** Yields whether the patient may say this. */
  check?: (message: ChatMessage) => Promise<boolean>
  /** Brings it to the clinic. */
  post: (message: ChatMessage) => Promise<unknown>
  /** The bubble stands: show it. */
  shown: () => void
  /** The words are back in the field. */
  returned?: (reason?: unknown) => void
}

/** What the patient writes, and their pictures. The bubble stands from the tap on; on a bad line it waits there until the clinic has it. */
export function useTextSending(road: Road) {
  const { conversation, envelope, emptyHint, most = Infinity, check, post, shown, returned } = road
  const { writing, isKnown, hasLostFiles } = conversation
  const msgDesc = writing.text
  let sentAt = 0
  let rest = ''

  function sendMsg(): void {
    const text = msgDesc.value.trim()
    if (text === rest && Date.now() - sentAt < HASTE) return
    if (!text) return showToast({ title: emptyHint })
    rest = text.slice(most).trim()
    msgDesc.value = rest
    sentAt = Date.now()
    say({ msgType: 'MsgText', msgDesc: text.slice(0, most) })
  }

  /** Words, or a picture that is uploaded already. */
  function say(said: Pick<ChatMessage, 'msgType' | 'msgDesc'>): void {
    const record = { ...said, sendOver: false, clientMeta: '', msgTime: Date.now(), ...envelope() }
    const message = { ...record, msgId: md5(JSON.stringify(record)) + Date.now() }
    conversation.add(message)
    shown()
    void deliver(message)
  }

  async function deliver(message: ChatMessage): Promise<void> {
    let isAllowed = true
    const send = async () => {
      isAllowed = !check || (await whileTheirs(check(message)))
      if (isAllowed) await post(message)
    }
    try {
      await writing.bring({ send, hasArrived: () => hasArrived(message) })
      if (isAllowed) conversation.change(message.msgId, { sendOver: true })
      else takeBack(message)
    } catch (reason) {
      takeBack(message, reason)
    }
  }

  /** Only the answer may have been lost: the clinic's own word, as it comes or in the history, says so. */
  async function hasArrived({ msgId }: ChatMessage): Promise<boolean> {
    await conversation.refresh()
    const message = conversation.find(msgId)
    return !message || !isOnItsWay(message)
  }

  function takeBack({ msgId, msgType, msgDesc: text = '' }: ChatMessage, reason?: unknown): void {
    conversation.remove(msgId)
    if (msgType === 'MsgText') returnToField(text)
    else if (!writing.pages) hasLostFiles.value = true
    returned?.(reason)
    if (reason && writing.pages) showToast({ title: refusal(reason).message || APOLOGY, duration: 3500 })
  }

  /** After the words that came back before, and on lines above what was written since. */
  function returnToField(text: string): void {
    const former = writing.returned && msgDesc.value.startsWith(writing.returned) ? writing.returned : ''
    const since = msgDesc.value.slice(former.length).replace(/^\n/, '')
    writing.returned = former ? `${former}\n${text}` : text
    msgDesc.value = since ? `${writing.returned}\n${since}` : writing.returned
  }

  /** What was on its way when the phone ended the app goes on, unless the clinic has it. What can't is told. */
  function goOn(): void {
    if (!isKnown.value) return
    for (const msgId of writing.stranded.splice(0)) {
      const message = conversation.find(msgId)
      if (message && isOnItsWay(message)) void deliver(message)
    }
    if (!hasLostFiles.value) return
    hasLostFiles.value = false
    showToast({ title: '上次的图片或视频可能没有发送成功，请检查', duration: 3500 })
  }
  watch(isKnown, goOn, { immediate: true })

  return { msgDesc, sendMsg, say }
}
