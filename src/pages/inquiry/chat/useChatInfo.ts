import { setNavigationBar } from '@/runtime/bars'
import { usePage } from '@/runtime/hooks'
import { useLatest } from '@/runtime/use/useLatest'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { http } from '@/server/http'
import type { TalkRequest } from '@/server/types/chatPage'
import { titleOf, type Talk } from './talk'

/** What stands around the conversation: who speaks, how the order is, what can be bought. */
export function useChatInfo(talk: Talk) {
  const page = usePage()
  const latest = useLatest()

  const ids = (): TalkRequest => {
    const { doctorId, patientId, topicId } = talk
    return { doctorId, patientId, topicId }
  }

  /** Which of the page's styles the clinic wants this patient to see. */
  async function loadStyle(): Promise<void> {
    const { grayVersion } = await http.get(chatTriageApi.chatGray, { featureId: 'patientChatPageStyleGray' })
    talk.style = grayVersion ?? 'DEFAULT'
  }

  /** The studio may have changed, or who of it writes. */
  async function loadBaseInfo(): Promise<void> {
    talk.baseInfo = await http.get(chatTriageApi.chatPageBaseInfo, ids())
    setNavigationBar({ title: `${talk.baseInfo.doctorName ?? ''}医生` }, page)
  }

  /** Asks in the way of the page's style. What a late answer says, the next one knows better. */
  async function loadInfo(): Promise<void> {
    if (talk.style === 'DEFAULT') {
      const info = await latest(http.get(chatTriageApi.chatMore, ids()))
      const { doctorName, doctorImg, patientImg } = info
      talk.baseInfo = { ...talk.baseInfo, doctorName, doctorImg, patientImg }
      setNavigationBar({ title: titleOf(talk) }, page)
      return take(info)
    }
    const services = http.get(chatTriageApi.getDoctorServiceEntryList, ids())
    services.then(reply => (talk.services = reply)).catch(() => undefined)
    const [info] = await latest(
      Promise.all([http.get(chatTriageApi.chatPageOrderInfo, ids()), loadBaseInfo()]),
    )
    take(info)
  }

  function take(info: NonNullable<Talk['info']>): void {
    talk.info = info
    talk.isQuick = Boolean(info.quick)
    talk.orderId = info.newestOrderId || talk.orderId
    talk.hasOnceChat = Boolean(info.outsideDiagnoseCanChat)
  }

  return { loadStyle, loadBaseInfo, loadInfo }
}
