import { watch } from 'vue'
import { relaunch } from '@/app/openPage'
import type { useConversation } from '@/components/chat/useConversation'
import { showModal } from '@/runtime/feedback'
import { onLoginHere, usePage } from '@/runtime/hooks'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal, showRefusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import type { ChatPageInfo } from '@/server/types/chatPage'
import { md5 } from '@/utils/md5'
import { fillInAddress } from './fillIn'
import type { Talk } from './talk'

interface Chat {
  talk: Talk
  conversation: ReturnType<typeof useConversation<ChatMessage>>
  /** there is something new to see */
  shown: () => void
}

function isUnheard(reason: unknown): boolean {
  const { code } = refusal(reason)
  return !code || code === LOGGED_OUT
}

/** What the clinic wants of the patient as soon as it has said how the consultation is. */
export function useRequests({ talk, conversation, shown }: Chat) {
  const page = usePage('pages/inquiry/chat')
  const { isHere } = useWayOn()
  /** Whoever has been asked isn't asked again each time the page comes into view. */
  const asked = new Set<string>()

  async function consider({ toastVo, btnStatus }: ChatPageInfo = {}): Promise<void> {
    const { type = 0, msgId = '' } = toastVo ?? {}
    const form = page.query.jumpProfile === '1' && fillInAddress(talk, type)
    if (form) return void ((await isHere()) && relaunch(form))
    if (!btnStatus?.showPhoneAlert || asked.has(msgId)) return
    asked.add(msgId)
    await askForCall(msgId).catch((reason: unknown) => {
      // The clinic hasn't heard the answer.
      if (isUnheard(reason)) asked.delete(msgId)
      showRefusal(reason)
    })
  }
  watch(() => talk.info, consider)
  onLoginHere(() => void consider(talk.info))

  /** The doctor would like to call: can the patient answer the phone? */
  async function askForCall(messageId: string): Promise<void> {
    const { orderId, topicId, patientId, doctorId } = talk
    const { confirm: callMe } = await showModal(page, {
      content: '如医生有电话沟通了解病情的需要，您5分钟内是否方便接听？',
      confirmText: '可以接听',
      cancelText: '不接听',
    })
    await http.get(chatServicesApi.canAnswerThePhone, { messageId, orderId, callMe })
    if (!callMe) return
    const msgDesc = '您现在是否可以和我通一个电话？实在麻烦您了'
    conversation.add({
      msgId: md5(msgDesc) + Date.now(),
      msgType: 'MsgText',
      msgDesc,
      msgTime: Date.now(),
      topicId,
      from: patientId,
      to: doctorId,
      clientMeta: '',
      sendOver: true,
    })
    shown()
  }
}
