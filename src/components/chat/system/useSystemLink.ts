/*
 * Turns a tap on a notice's link into an action looked up by the link's type. The message is read
 * at the moment of the tap, then the matching entry gets it with the chat and the link's url. An
 * entry that returns a page address has that page opened by useCardTap; one that returns nothing
 * leaves the patient in the conversation.
 */
import { settings } from '@/app/settings'
import { informedConsent } from '@/app/webPages'
import { pageAddress } from '@/runtime/address'
import { dial } from '@/runtime/device'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import { useChat, type Chat } from '../chat'
import { useCardTap, type Way } from '../useCardTap'
import type { LinkedPiece } from './systemLinks'

type Act = (message: ChatMessage, chat: Chat, url: string) => Way | Promise<Way>

/** What the links of the clinic's notices do, by their type. */
const acts: Partial<Record<string, Act>> = {
  // The number is what follows the first equals sign: 'tel=123' dials '123', and a url without one
  // dials an empty string.
  TEL: (_message, _chat, url) => void dial(url.split('=')[1] ?? ''),
  ROC_ASSISTANT_NEWS_PAGE: () => void dial(settings.hotline),
  WX_PRESC_ALERT: ({ msgId }, chat) => chat.uploadMedical?.(msgId),
  WX_H5: ({ from: doctorId, to: patientId }) => pageAddress('pages/ask/ask', { doctorId, patientId }),
  RISK_NOTIFICATION_INFORMED_CONSENT: () => void informedConsent(),

  GUIDE_SUBSCRIBE_WECHAT: async ({ msgId }, chat) => {
    await http.post(chatServicesApi.sendSubscribeWechat, { msgId })
    // Reached only once the post has succeeded; a failure goes to useCardTap, which shows the
    // refusal.
    chat.refresh?.()
  },

  WX_PICTURE_PAGE: ({ from: doctorId, to: patientId }, { info }) =>
    pageAddress('pages/secret/step/tonguePic', {
      doctorId,
      patientId,
      msgId: info?.toastVo?.msgId,
      source: 'online',
    }),

  MEET_PROFILE_PAGE: async ({ msgId, from: doctorId, to: patientId, orderId }) => {
    await http.get(chatServicesApi.systemMsgStatus, { msgId, type: 'MEET_PROFILE_PAGE' })
    const query = { doctorId, orderId, patientId, msgId, fromPage: 'famousDoctorMeet' }
    return pageAddress('pages/secret/step/patientInfo', query)
  },
}

export function useSystemLink(message: () => ChatMessage) {
  const chat = useChat()
  // A type without an entry yields undefined, so the tap does nothing.
  return useCardTap(({ type, url }: LinkedPiece) => acts[type]?.(message(), chat, url))
}
