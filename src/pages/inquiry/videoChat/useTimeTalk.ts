/*
 * Runs a short text talk that belongs to an order, in which the server says how many messages the
 * patient may still send. Loading the page asks for that number and the topic, opens the socket of
 * that topic, and then loads the messages; whenever the socket opens, messages and number are
 * fetched again. Frames from the socket add the doctor's messages, mark recalled ones or correct
 * the number, while the patient's text leaves through `useTextSending`. The conversation and
 * `remainingTimes` are the state that these paths share.
 */
import { reactive, ref } from 'vue'
import { provideChat } from '@/components/chat/chat'
import { useLastingConversation } from '@/components/chat/useLastingConversation'
import { useTextSending } from '@/components/chat/useTextSending'
import { useVoice } from '@/components/chat/useVoice'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { timeTalkApi } from '@/server/endpoints/timeTalk'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'
import { socketAddress } from '@/server/socket'
import type { ChatMessage } from '@/server/types/chat'
import type { SocketMessage } from '@/server/types/socket'
import type { TimeTalkPage } from '@/server/types/videoOrder'
import { parseJson } from '@/utils/text'

/** A frame of this talk: a message of the doctor's, one that was recalled, or the echo of the patient's own. */
interface TalkPush {
  type?: string
  data?: ChatMessage
}

/** characters of a message */
export const MOST = 200

/** A few messages in which patient and doctor agree when to meet. The clinic counts the patient's. */
export function useTimeTalk({ shown }: { /** There is something new to see. */ shown: () => void }) {
  const { orderId, doctorId = '', patientId = '' } = usePage('pages/inquiry/videoChat').query
  const remainingTimes = ref(0)
  // The list is asked for by order alone, with no position in it, so a request for what lies
  // before a known message gets an empty list without a call.
  const conversation = useLastingConversation(['time', orderId], async before =>
    before === undefined ? ((await http.get(timeTalkApi.fakeChatMessageList, { orderId })) ?? []) : [],
  )

  const { speakMsgId, singTap } = useVoice({
    started({ msgId, from, msgPayload }) {
      // Only the doctor's voice messages are reported as heard. The local mark follows the
      // server's answer, so a failed report leaves the message unmarked.
      if (from !== doctorId) return
      http
        .get(timeTalkApi.clickVideoFakeChatMsgSound, { msgId }, { silent: true })
        .then(() => conversation.change(msgId, { msgPayload: { ...msgPayload, msgSoundRead: '1' } }))
        .catch(() => undefined)
    },
  })
  const chat = reactive({ doctorId, patientId, topicId: '', baseInfo: {}, speakMsgId, singTap })
  provideChat(chat)

  const line = useSocket({
    hear,
    opened: () => void Promise.all([catchUp(), askPage()]).catch(() => undefined),
  })

  /** The clinic counts the messages, also those whose echo was lost. */
  async function askPage(): Promise<TimeTalkPage> {
    const info = await http.get(timeTalkApi.fakeChatPage, { orderId }, { silent: true })
    remainingTimes.value = info.remainTimes ?? 0
    return info
  }

  const page = useRecord(
    async () => {
      const info = await askPage()
      const { topicId, patientImg, doctorImg } = info
      // Assigning into the same reactive object lets those who got it from `provideChat` see the
      // topic and the pictures; a new object would not reach them.
      Object.assign(chat, { topicId, baseInfo: { patientImg, doctorImg } })
      line.open(() => socketAddress(`/hisWebsocket/ws/aLi/chatMsg/${topicId}`))
      await catchUp()
      return info
    },
    { when: 'show' },
  )

  async function catchUp(): Promise<void> {
    await conversation.refresh()
    shown()
  }

  function hear(text: string): void {
    // The frame is JSON within JSON: `clientMeta` is itself a string and is parsed a second time,
    // but only for the one message type used here.
    const { msgType, clientMeta = '', ...frame } = parseJson<SocketMessage & { from?: string }>(text) ?? {}
    const push = msgType === 'PUSHPatientVideoList' ? parseJson<TalkPush>(clientMeta) : undefined
    if (push?.type !== 'FAKE_CHAT_MSG' || !push.data) return
    const { data: message } = push
    // A recall is handled before the sender is looked at, so it applies to both sides.
    if (Number(message.deleted) === 1) return conversation.change(message.msgId, { deleted: 1 })
    if (frame.from === doctorId) {
      conversation.add(message)
      shown()
    } else {
      // The echo of the patient's own message isn't added here, only read for the number left.
      // With `??` a 0 is taken over, while an echo without a number keeps the old one.
      const counts = parseJson<{ patientRemainTimes?: number }>(message.clientMetaNew ?? '')
      remainingTimes.value = counts?.patientRemainTimes ?? remainingTimes.value
    }
  }

  const { msgDesc, sendMsg } = useTextSending({
    conversation,
    envelope: () => ({ orderId, from: patientId, to: doctorId }),
    emptyHint: '消息不可为空',
    most: MOST,
    async post(message) {
      try {
        await http.post(timeTalkApi.sendFakeChatMsg, message, { silent: true })
      } catch (error) {
        const { name } = refusal(error, timeTalkApi.sendFakeChatMsg)
        // A failure of this extra question is swallowed, so that the refusal itself is what gets
        // thrown on and reaches `returned`.
        if (name === 'NONE_LEFT') await askPage().catch(() => undefined)
        throw error
      }
    },
    shown,
    returned: reason => {
      // Nobody can send them any more.
      if (refusal(reason, timeTalkApi.sendFakeChatMsg).name === 'NONE_LEFT') msgDesc.value = ''
    },
  })

  function send(): void {
    if (remainingTimes.value) sendMsg()
  }

  return { page, messages: conversation.messages, remainingTimes, msgDesc, send }
}
