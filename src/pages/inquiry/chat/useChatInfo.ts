import { setNavigationBar } from '@/runtime/bars'
import { usePage } from '@/runtime/hooks'
import { useRefresh } from '@/runtime/use/useRefresh'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import type { ChatOnlinePage, TalkRequest } from '@/server/types/chatPage'
import { titleOf, type Talk } from './talk'

/** What stands around the conversation: who speaks, how the order is, what can be bought. */
export function useChatInfo(talk: Talk) {
  const page = usePage()

  const ids = (): TalkRequest => {
    const { doctorId, patientId, topicId } = talk
    return { doctorId, patientId, topicId }
  }

  /** Which of the page's styles the clinic wants this patient to see. */
  async function loadStyle(): Promise<void> {
    const asked = { featureId: 'patientChatPageStyleGray' }
    // Without an answer the conversation opens all the same.
    const reply = await http.get(chatApi.chatGray, asked, { silent: true }).catch(() => undefined)
    talk.style = reply?.grayVersion ?? talk.style
  }

  /** The studio may have changed, or who of it writes. */
  async function loadBaseInfo(): Promise<void> {
    talk.baseInfo = await http.get(chatApi.chatPageBaseInfo, ids())
    setNavigationBar({ title: `${talk.baseInfo.doctorName ?? ''}医生` }, page)
  }

  const loadInfo = useRefresh(askInfo, info => {
    talk.info = info
    talk.isQuick = Boolean(info.quick)
    talk.orderId = info.newestOrderId || talk.orderId
    talk.hasOnceChat = Boolean(info.outsideDiagnoseCanChat)
  })

  /** Asks in the way of the page's style. */
  async function askInfo(): Promise<ChatOnlinePage> {
    if (talk.style === 'DEFAULT') {
      // Only there it stands who of a studio has written what.
      const members = http.get(chatApi.chatPageBaseInfo, ids(), { silent: true })
      const info = await http.get(chatApi.chatMore, ids())
      talk.baseInfo = await members.catch(() => talk.baseInfo)
      const { doctorName, doctorImg, patientImg } = info
      talk.baseInfo = { ...talk.baseInfo, doctorName, doctorImg, patientImg }
      setNavigationBar({ title: titleOf(talk) }, page)
      return info
    }
    const services = http.get(chatApi.getDoctorServiceEntryList, ids())
    services.then(reply => (talk.services = reply)).catch(() => undefined)
    const [info] = await Promise.all([http.get(chatApi.chatPageOrderInfo, ids()), loadBaseInfo()])
    return info
  }

  return { loadStyle, loadBaseInfo, loadInfo }
}
