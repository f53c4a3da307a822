import { computed, watch } from 'vue'
import { missingVideoStep } from '@/components/chat/dealInquiryBlank'
import { onShow, usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useRecord, type ClinicRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { cardsApi } from '@/server/endpoints/cards'
import { videoOrdersApi } from '@/server/endpoints/videoOrders'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { SocketMessage, VideoPush } from '@/server/types/socket'
import {
  VIDEO_MODE,
  VIDEO_ORDER_STATUS,
  type MissingIntake,
  type VideoOrderBasicInfo,
  type VideoOrderInfo,
} from '@/server/types/videoOrder'
import { parseJson } from '@/utils/text'

const changesOrder: readonly VideoPush['type'][] = ['REFRESH_VIDEO_DETAIL', 'CALL_START', 'CALL_CANCEL']

/** Whether a frame of the app-wide socket may say something new about a video consultation. */
function isOrderNews({ msgType, clientMeta }: SocketMessage): boolean {
  if (msgType === 'PUSHPatientVideoList') return true
  const push = clientMeta ? parseJson<Partial<VideoPush>>(clientMeta) : undefined
  return push?.type !== undefined && changesOrder.includes(push.type)
}

/** As long as the clinic hasn't said otherwise. */
const blankOrder = {
  mode: VIDEO_MODE.DOCTOR_SELECT_TIME,
  fakeDialogueInfo: { doctorReplied: false, fakeUnread: false, remainDialogueTimes: 0 },
  patientInquiryStatusVO: {
    useOldVersion: false,
    needFillInquiry: false,
    fillInquiryFinished: false,
    patientProfileFinished: false,
    snapshotId: '',
  },
}

const blankBasics: VideoOrderBasicInfo = {
  assistant: false,
  customerTel: '',
  doctorSetting: { doctorId: '', doctorName: '', headPic: '', tip: '' },
  patientId: '',
}

/** One order, as the clinic has it right now: asked for at each show of the page and whenever the clinic has news. */
export function useVideoOrder() {
  const { query } = usePage('pages/videoChat/order/status')
  const { doctorId = '', orderId, platform = '', trackId = '' } = query
  const { leaveFor } = useWayOn()

  const order: ClinicRecord<VideoOrderInfo | undefined> = useRecord(ask, { when: 'call' })
  const known = useRecord(askBasics, { when: 'show' })
  /** The order stands by itself where this is missing. */
  const basics = computed(() => known.data ?? (known.failed ? blankBasics : undefined))
  const result = useRecord(() => http.get(videoOrdersApi.getVideoMedicalInfo, { videoOrderId: orderId }), {
    when: 'call',
  })

  /** What a reply leaves out stays as it was. */
  async function ask(): Promise<VideoOrderInfo | undefined> {
    const reply: VideoOrderInfo | undefined = await http.get(videoOrdersApi.getVideoOrderInfo, {
      videoOrderId: orderId,
    })
    if (!reply) return order.data
    const former = order.data ?? { ...blankOrder, doctorId, videoOrderId: orderId }
    return {
      ...former,
      ...reply,
      fakeDialogueInfo: reply.fakeDialogueInfo ?? former.fakeDialogueInfo,
      patientInquiryStatusVO: reply.patientInquiryStatusVO ?? former.patientInquiryStatusVO,
    }
  }

  let underWay: Promise<VideoOrderInfo | undefined> | undefined
  let hasNews = false

  /**
   * Yields the order as far as it is known. One request at a time: news that come meanwhile are asked for when it has
   * ended, as its reply may be older.
   */
  function refresh(): Promise<VideoOrderInfo | undefined> {
    hasNews = true
    return (underWay ??= catchUp().finally(() => (underWay = undefined)))
  }

  async function catchUp(): Promise<VideoOrderInfo | undefined> {
    while (hasNews) {
      hasNews = false
      await order.load()
    }
    return order.data
  }
  watch(
    () => order.data,
    latest => {
      if (latest?.videoStatus === VIDEO_ORDER_STATUS.COMPLETE) void result.load()
    },
  )

  async function askBasics(): Promise<VideoOrderBasicInfo> {
    try {
      const reply: Partial<VideoOrderBasicInfo> = await http.get(videoOrdersApi.getVideoOrderBasicInfo, {
        orderId,
      })
      return { ...blankBasics, ...reply }
    } catch (error) {
      const { name, data } = refusal(error, videoOrdersApi.getVideoOrderBasicInfo)
      if (name !== 'INTAKE_DUE' || !data) throw error
      await goToIntake(data).catch(showRefusal)
      return blankBasics
    }
  }

  /** The doctor doesn't know enough yet: the patient tells it first, and comes back here. */
  async function goToIntake(missing: MissingIntake): Promise<void> {
    const { useOldVersion, needFillInquiry, doctorId, patientId } = missing
    const ids = { doctorId, patientId, orderId }
    if (useOldVersion) {
      const question = http.get(cardsApi.videoPatientProfileJump, ids)
      const page = await missingVideoStep(question, { ...ids, platform })
      return page && leaveFor(page)
    }
    const query = { ...ids, skipStep: 0, trackId }
    return needFillInquiry
      ? leaveFor('pages/consult/patientInfo', query)
      : leaveFor('pages/consult/completePatientInfo', { ...query, type: 'video' })
  }

  onShow(() => void refresh())
  useBus('GLOBAL_WS_NOTIFICATION', message => {
    if (isOrderNews(message)) void refresh()
  })
  // What the clinic said while the line was cut is lost.
  useBus('GLOBAL_WS_OPENED', () => {
    void refresh()
    void known.load()
  })

  return { orderId, doctorId, platform, order, basics, result, refresh }
}
