import { ref } from 'vue'
import type { LastingConversation } from '@/components/chat/useLastingConversation'
import { useTextSending } from '@/components/chat/useTextSending'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import type { Talk } from './talk'

interface Page {
  talk: Talk
  conversation: LastingConversation
  canWrite: () => boolean
  /** The bubble stands: show it. */
  shown: () => void
  /** tells what was done, as events name it */
  clicked: (what: string) => void
}

/** What the patient writes, where some things aren't for a chat. */
export function useSending({ talk, conversation, canWrite, shown, clicked }: Page) {
  /** what the clinic lets nobody write; while it is there, a dialog asks to change it */
  const sensitiveWords = ref<readonly string[]>([])

  const { msgDesc, sendMsg } = useTextSending({
    conversation,
    emptyHint: '消息不可为空',
    envelope: () => ({ topicId: talk.topicId, from: talk.patientId, to: talk.doctorId }),
    async check(message) {
      const { sensitiveWords: words = [] } = await http.post(chatApi.checkChatMsg, message)
      sensitiveWords.value = words
      return !words.length
    },
    post: message => http.post(chatApi.sendChatMsg, message, { silent: true }),
    shown() {
      talk.hasOnceChat = false
      shown()
      clicked('文本发送')
    },
    returned: () => (talk.hasOnceChat = Boolean(talk.info?.outsideDiagnoseCanChat)),
  })

  return {
    msgDesc,
    sensitiveWords,
    sendMsg() {
      if (canWrite()) sendMsg()
    },
  }
}
