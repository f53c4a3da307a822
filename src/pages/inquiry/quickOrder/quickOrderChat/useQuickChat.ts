import { reactive, ref } from 'vue'
import { provideChat, type Chat } from '@/components/chat/chat'
import { useChatOrder } from '@/components/chat/order/useChatOrder'
import { useLastingConversation } from '@/components/chat/useLastingConversation'
import { useMedicalUpload } from '@/components/chat/useMedicalUpload'
import { useTextSending } from '@/components/chat/useTextSending'
import { choosePictures } from '@/components/pictures/choosePictures'
import { setNavigationBar } from '@/runtime/bars'
import { bus } from '@/runtime/bus'
import { showToast } from '@/runtime/feedback'
import { createDrafts } from '@/runtime/drafts'
import { usePage } from '@/runtime/hooks'
import { whileTheirs } from '@/runtime/person'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { quickChatApi } from '@/server/endpoints/quickChat'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { socketAddress } from '@/server/socket'
import type { ChatMessage } from '@/server/types/chat'
import { parseJson, sentence } from '@/utils/text'
import { endSearch } from '../paidOrder'

const PAGE_SIZE = 30
const SECONDS_TO_ANSWER = 20

/** What a room is called, by its topic and by who talks there: opened either way, it holds what the patient was writing. */
const rooms = createDrafts<readonly string[]>('quickRooms')
const pairOf = (doctorId: string, patientId: string) => `${doctorId}/${patientId}`

/** The room in which a patient talks with whichever doctor was free first. `toEnd` shows the end of the talk. */
export function useQuickChat(toEnd: () => void) {
  const page = usePage('pages/inquiry/quickOrder/quickOrderChat')
  const { topicId = '', doctorId = '', patientId = '' } = page.query
  const talk = reactive({
    topicId,
    doctorId,
    patientId,
    orderId: '',
    baseInfo: {} as Chat['baseInfo'],
    isQuick: true,
    orderType: 'quickOrder' as const,
  })
  const order = useChatOrder(talk, { secondsToAnswer: SECONDS_TO_ANSWER })
  endSearch()

  /** how many messages the clinic had of this talk when it was asked last */
  let totalNum = 0
  const room =
    rooms.of(topicId || pairOf(doctorId, patientId)) ?? (topicId ? [topicId] : [doctorId, patientId])
  const conversation = useLastingConversation(['quick', ...room], async firstMsgTime => {
    const asked = { topicId: talk.topicId, firstMsgTime, pageSize: PAGE_SIZE }
    const history = await whileTheirs(http.get(quickChatApi.quickChatMsgList, asked))
    if (!history) return []
    const { doctorId, patientId, doctorHeadUrl: doctorImg, patientHeadUrl: patientImg } = history
    const baseInfo = { ...talk.baseInfo, doctorImg, patientImg }
    Object.assign(talk, { doctorId, patientId, baseInfo })
    totalNum = history.page?.totalNum ?? 0
    for (const name of [talk.topicId, pairOf(doctorId, patientId)]) rooms.keep(name, room)
    if (!firstMsgTime) bus.emit('conversationRead', talk.topicId)
    return history.page?.result ?? []
  })

  async function loadInfo(): Promise<void> {
    await order.load()
    const { topicId = talk.topicId, orderId = '', doctorName = '' } = order.info
    Object.assign(talk, { topicId, orderId, baseInfo: { ...talk.baseInfo, doctorName } })
    setNavigationBar({ title: sentence`与${doctorName}医生对话` }, page)
  }

  /** There is nothing older than what is shown. */
  const isWhole = ref(true)
  const lookForOlder = () =>
    (isWhole.value = conversation.isOver.value || conversation.messages.value.length >= totalNum)

  const refresh = () => conversation.refresh().then(lookForOlder)

  /** Fetches what was said and decided while nobody listened. */
  async function catchUp(): Promise<void> {
    await Promise.all([loadInfo(), refresh()])
  }

  const line = useSocket({ hear, opened: () => void catchUp().catch(() => undefined) })

  const opening = useRecord(
    async () => {
      // Whoever comes by the doctor's name learns here which talk it is.
      await loadInfo()
      line.open(() => socketAddress(`/hisWebsocket/ws/quickOrder/chatMsg/patient/${talk.topicId}`))
      await refresh()
      return true
    },
    { when: 'show' },
  )

  function hear(text: string): void {
    // The answer to a ping is no record.
    const frame = parseJson<ChatMessage>(text)
    if (!frame?.msgType) return
    const listed = conversation.find(frame.msgId)
    if (listed) return update(listed, frame)
    if (order.hear(frame) || frame.msgType === 'MsgDoctorApplyEndOrder') return
    // What the patient wrote here is there already.
    if (frame.msgType === 'MsgText' && frame.from === talk.patientId) return
    conversation.add(frame)
    if (frame.msgType === 'MsgEndOrder') void catchUp().catch(showRefusal)
  }

  /** A form was filled in, a message recalled, or the clinic has what the patient wrote. */
  function update(listed: ChatMessage, { msgId, clientMeta, deleted = listed.deleted }: ChatMessage): void {
    const sendOver = listed.sendOver === undefined ? undefined : true
    conversation.change(msgId, { clientMeta, deleted, sendOver })
  }

  async function loadOlder(): Promise<void> {
    if (isWhole.value) return
    await conversation.loadOlder().catch(showRefusal)
    lookForOlder()
    if (conversation.isOver.value) showToast({ title: '没有更多消息啦' })
  }

  const text = useTextSending({
    conversation,
    envelope: () => {
      const { topicId, orderId, patientId: from, doctorId: to } = talk
      return { topicId, orderId, from, to }
    },
    emptyHint: '请输入内容',
    post: message =>
      http.post(
        quickChatApi.quickOrderSendMsg,
        { ...message, headUrl: talk.baseInfo.patientImg },
        { silent: true },
      ),
    shown: toEnd,
  })

  const mask = useMask(60_000)
  /** Older phones don't tell when the patient chooses nothing: the next tap doesn't wait for it. */
  async function sendPicture(): Promise<void> {
    const [picture] = await whileTheirs(choosePictures(1))
    if (!picture) return
    mask.cover('上传中')
    conversation.isUploading.value = true
    try {
      const formData = { fileType: 'MsgPic' }
      const file = { filePath: picture.path, name: 'filePath', fileType: 'image', formData } as const
      const { code, message, data } = await whileTheirs(http.upload(quickChatApi.uploadFileToUcloud, file))
      if (code !== 1000) return showToast({ title: message })
      text.say({ msgType: 'MsgPic', msgDesc: data.url })
    } catch (reason) {
      if (!conversation.writing.pages) conversation.hasLostFiles.value = true
      showRefusal(reason)
    } finally {
      conversation.isUploading.value = false
      mask.uncover()
    }
  }

  const { records, uploadMedical, uploadRecord } = useMedicalUpload(conversation)
  provideChat(Object.assign(talk, { uploadMedical, refresh: () => void refresh().catch(showRefusal) }))

  return {
    talk,
    order,
    opening,
    conversation,
    isWhole,
    loadOlder,
    msgDesc: text.msgDesc,
    sendMsg: text.sendMsg,
    sendPicture,
    records,
    uploadRecord,
  }
}
