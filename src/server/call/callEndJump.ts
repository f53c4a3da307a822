import { navigateBackOrReLaunch, openPage, replaceLink, replacePage } from '@/app/openPage'
import { isAt, pageAddress } from '@/runtime/address'
import { ANY_PAGE, showModal } from '@/runtime/feedback'
import { getCurrentPages, moveFrom, navigateBack, topPage } from '@/runtime/pages'
import { useCallStore } from '@/store/call'
import { videoCallsApi } from '../endpoints/videoCalls'
import { http } from '../http'
import { CALL_TYPE } from '../types/videoCall'
import type { CallOptions } from './tuiCallkitApp'

/** A prescription that was written during a call. */
interface InquiryHerbInfo {
  /** what it is, for example "中药饮片" */
  herbText: string
  /** the prescription's id */
  msgId: string
  videoOrderId: string
}

export interface EndedCall extends CallOptions {
  herb?: InquiryHerbInfo
}

const ROOM = 'pages/tuicallkit/inquiryCall'

/** Where a patient goes on when a call is over. */
export const callEndJump = (call: EndedCall): Promise<void> =>
  call.type === CALL_TYPE.INQUIRY ? returnToOrder(call) : returnToChat(call)

/** To the page that says how it goes on with the consultation, and to the medicine. */
async function returnToOrder({ doctorId, orderId, herb }: EndedCall): Promise<void> {
  const status = pageAddress('pages/videoChat/order/status', { doctorId, orderId })
  const pages = getCurrentPages()
  const top = pages.length - 1
  const place = pages.findLastIndex(page => isAt(page, status))
  const room = pages.findIndex(({ route }) => route === ROOM)
  // Who has left the room meanwhile stays where they are.
  if (room >= 0 && place !== top) {
    const back = moveFrom(pages[top], () =>
      place < 0 ? replaceLink(status, pages.length - room) : navigateBack(top - place),
    )
    // A way that fails keeps nobody from the medicine.
    await back.catch(() => undefined)
  }
  // Until now nobody else was to lead the patient anywhere.
  useCallStore().isOnCall = false

  if (!herb) return
  const { herbText, msgId: diagnosisId, videoOrderId } = herb
  const { confirm } = await showModal(ANY_PAGE, {
    content: `医生已为您开具${herbText}，请及时取药，以免耽误病情`,
    confirmText: '点击取药',
    showCancel: false,
  })
  if (confirm) void openPage('pages/order/medicine/index', { videoOrderId, diagnosisId })
}

/** Whoever was prescribed something talks about it in the chat. */
async function returnToChat({ callId, userId: patientId, doctorId }: EndedCall): Promise<void> {
  useCallStore().chatCallInfo = { isOnChatCall: false, doctorId }
  const room = topPage()
  if (room?.route === ROOM) await moveFrom(room, navigateBackOrReLaunch).catch(() => undefined)

  const page = topPage()
  const { normalHangUp, hadDiagnosis, boughtHerb } = await http
    .get(videoCallsApi.getVideoRelationOrderStatus, { callId, patientId, doctorId }, { silent: true })
    .catch(() => ({}) as Partial<Record<string, boolean>>)
  if (!page || topPage() !== page || !normalHangUp || !hadDiagnosis || boughtHerb) return
  // The next doctor already calls.
  if (page.route === 'pages/tuicallkit/reminder') return
  const chat = pageAddress('pages/inquiry/chat', { doctorId, patientId })
  // What the patient is writing there stays.
  if (isAt(page, chat)) return
  await (page.route === 'pages/inquiry/chat' ? replacePage(chat) : openPage(chat))
}
