import { onScopeDispose, ref } from 'vue'
import type { useConversation } from '@/components/chat/useConversation'
import { showToast } from '@/runtime/feedback'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import { md5 } from '@/utils/md5'
import type { Talk } from './talk'

/** in milliseconds: how long a message waits before the clinic is asked whether it has it, and gets it again */
const PAUSES = [2_000, 5_000, 15_000, 30_000]

/** A second tap of a hasty finger finds an empty field. */
const HASTE = 600

const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

interface Page {
  talk: Talk
  conversation: ReturnType<typeof useConversation<ChatMessage>>
  canWrite: () => boolean
  /** The bubble stands: show it. */
  shown: () => void
  /** tells what was done, as events name it */
  clicked: (what: string) => void
}

/** What the patient writes. The bubble stands from the tap on; on a bad line it waits there until the clinic has it. */
export function useSending({ talk, conversation, canWrite, shown, clicked }: Page) {
  /** what is being written */
  const msgDesc = ref('')
  /** what the clinic lets nobody write; while it is there, a dialog asks to change it */
  const sensitiveWords = ref<readonly string[]>([])
  let sentAt = 0
  /** One after another: what was written first arrives first. */
  let last: Promise<unknown> = Promise.resolve()

  function sendMsg(): void {
    if (!canWrite()) return
    const text = msgDesc.value.trim()
    if (!text) {
      if (Date.now() - sentAt > HASTE) showToast({ title: '消息不可为空' })
      return
    }
    const message = newText(text)
    conversation.add(message)
    msgDesc.value = ''
    sentAt = Date.now()
    talk.hasOnceChat = false
    shown()
    clicked('文本发送')
    last = last.then(() => deliver(message)).catch(reason => takeBack(message, reason))
  }

  function newText(text: string): ChatMessage {
    const record = {
      msgType: 'MsgText',
      topicId: talk.topicId,
      msgDesc: text,
      sendOver: false,
      clientMeta: '',
      msgTime: Date.now(),
      from: talk.patientId,
      to: talk.doctorId,
    } as const
    return { ...record, msgId: md5(JSON.stringify(record)) + Date.now() }
  }

  async function deliver(message: ChatMessage): Promise<void> {
    const { sensitiveWords: words = [] } = await http.post(chatTriageApi.checkChatMsg, message)
    sensitiveWords.value = words
    if (words.length) return takeBack(message)
    for (const wait of [...PAUSES, 0]) {
      try {
        await http.post(chatTriageApi.sendChatMsg, message, { silent: true })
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
    talk.hasOnceChat = Boolean(talk.info?.outsideDiagnoseCanChat)
    if (reason && !isOver)
      showToast({ title: refusal(reason).message || '请求失败,请稍后再试', duration: 3500 })
  }

  // A message that is on its way arrives also when the patient has left.
  let isOver = false
  onScopeDispose(() => (isOver = true))

  return { msgDesc, sensitiveWords, sendMsg }
}
