/*
 * Builds the chat page around one reactive `talk`, which its parts read and change in place.
 * `open` settles where the consultation stands before it opens the socket and loads order and
 * messages. From then on frames go through `hear` into the conversation, and some make the order
 * info load anew. What the patient may do is computed from `talk`, the focus and the order's
 * clock, and sending text or pictures asks those rules first. The page gets back state and
 * handlers, while the components below it get the same `talk` through `provideChat`.
 */
import { computed, reactive, ref, watch } from 'vue'
import { provideChat } from '@/components/chat/chat'
import { useChatOrder } from '@/components/chat/order/useChatOrder'
import { useLastingConversation } from '@/components/chat/useLastingConversation'
import { useMedicalUpload } from '@/components/chat/useMedicalUpload'
import { useVoice } from '@/components/chat/useVoice'
import { bus } from '@/runtime/bus'
import { showToast } from '@/runtime/feedback'
import { onBackPress, usePage } from '@/runtime/hooks'
import { playFilm } from '@/runtime/media'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { socketAddress } from '@/server/socket'
import { findWay, jumpAddress } from './findWay'
import { rulesOf } from './rules'
import { newTalk } from './talk'
import { useChatInfo } from './useChatInfo'
import { useChatReports } from './useChatReports'
import { useFrames } from './useFrames'
import { useMedia } from './useMedia'
import { useReminder } from './useReminder'
import { useRequests } from './useRequests'
import { useSending } from './useSending'

/** in milliseconds: longer than that nobody is kept on a page that doesn't open */
const LONGEST_HOLD = 5000

/**
 * Opens the conversation of a patient and a doctor, and puts its parts together. `toEnd` shows its end: the patient has
 * just said something.
 */
export function useChatPage(toEnd: () => void) {
  const { query } = usePage('pages/inquiry/chat')
  const talk = reactive(newTalk(query))
  const focused = ref(false)
  /** who comes to a paid visit is still to be told */
  const visitor = ref<{ doctorId: string; patientId: string }>()

  const conversation = useLastingConversation([talk.doctorId, talk.patientId], async firstMsgTime => {
    // Read at each call, not once at setup: `open` writes into `talk` what the way yields, and the
    // history has to be asked for with the ids of that moment.
    const { doctorId, patientId, topicId } = talk
    // The newer styles begin with fewer messages.
    const pageSize = firstMsgTime || talk.style === 'DEFAULT' ? 30 : 10
    const asked = { doctorId, patientId, topicId, pageSize, firstMsgTime }
    const { result = [] } = (await http.get(chatApi.chatMessageList, asked)) ?? {}
    // Told for the newest page alone. A call for older messages carries `firstMsgTime` and says
    // nothing about reading.
    if (!firstMsgTime) bus.emit('conversationRead', topicId)
    return result
  })
  const order = useChatOrder(talk, { secondsToAnswer: 19 })
  const info = useChatInfo(talk)
  const { records, uploadMedical, uploadRecord } = useMedicalUpload(conversation)
  const { checkReminder } = useReminder(query, uploadMedical)
  const { leaveFor } = useWayOn()

  async function loadInfo(): Promise<void> {
    await info.loadInfo()
    // `isQuick` is set by the info that has just come, so the two can't run side by side: the
    // order would be judged by the former value.
    if (talk.isQuick) await order.load()
  }

  const rules = computed(() =>
    rulesOf(talk, {
      focused: focused.value,
      isQuickRunning: order.isRunning,
      doctorAskEnd: order.doctorAskEnd,
    }),
  )

  const reports = useChatReports(talk, () => rules.value.offersServices)
  watch(focused, isFocused => isFocused && reports.clickWriting('输入框'))
  useRequests({ talk, conversation, shown: toEnd })

  const writing = {
    talk,
    conversation,
    canWrite: () => rules.value.canWrite,
    shown: toEnd,
    clicked: reports.clickWriting,
  }
  const { msgDesc, sensitiveWords, sendMsg } = useSending(writing)
  /** Lets the doctor see that the patient is writing, where the clinic wants it. */
  function sendInput(): void {
    // Blanks alone don't count as writing.
    if (talk.info?.needInputIng && msgDesc.value.trim()) order.sendInput()
  }

  const { chooseMedia, replaceOwn } = useMedia(writing)
  // `loadInfo` has to stand after the spread: it replaces the one in `info`, so that a frame which
  // changes the order also reloads the order of a short consultation.
  const { hear, catchUp } = useFrames({ ...info, talk, conversation, order, replaceOwn, loadInfo })

  const line = useSocket({
    hear,
    // Brings what was said while the line was down. Nobody waits for this call, so its failure
    // stays silent; `open` awaits one of its own.
    opened: () => void catchUp().catch(() => undefined),
  })

  /** Yields whether they can talk: otherwise another page takes this one's place. */
  async function open(): Promise<boolean> {
    await checkReminder()
    const { doctorId, patientId, topicId } = talk
    // The style must be known before `loadInfo` below, which picks its requests by it, and before
    // the history, whose page size depends on it.
    const [way] = await Promise.all([
      findWay({ doctorId, patientId, topicId }, query.trackId),
      info.loadStyle(),
    ])
    // Leaving ends here: `talk` stays as it was and no socket is opened for a page that is being
    // replaced.
    if ('leaveFor' in way) {
      await leaveFor(way.leaveFor)
      return false
    }
    // Filled in place, since the parts made above hold this very object. It comes before the
    // socket and the loading, which read the ids from it.
    Object.assign(talk, way.talk)
    visitor.value = way.visitor
    line.open(() => socketAddress(`/hisWebsocket/ws/aLi/chatMsg/${talk.topicId}`))
    await Promise.all([loadInfo(), catchUp()])
    // Comes last because the report takes the order and the studio's data from `talk`, which the
    // loading has just filled.
    reports.entered()
    return true
  }

  const opening = useRecord(open, { when: 'show' })
  const began = Date.now()
  // True while the first opening still runs, and for 5 seconds at most: at 3000 ms it holds, at
  // 5000 it no longer does. Once an opening has yielded true, later ones don't hold.
  onBackPress(() => opening.loading && !opening.data && Date.now() - began < LONGEST_HOLD)

  async function loadOlder(): Promise<void> {
    const { isOver } = conversation
    // Asked before and after loading: the toast appears with the load that finds the end, and
    // further pulls do nothing.
    if (isOver.value) return
    await conversation.loadOlder().catch(showRefusal)
    if (isOver.value) showToast({ title: '没有更多消息啦' })
  }

  /** To the page on which the consultation goes on. `skipStep` 0: the patient adds to what they have told. */
  async function goPage(jumpPage?: string, skipStep?: 0 | 1): Promise<void> {
    const { doctorId, patientId } = talk
    // What the clinic names goes first; the default from `talk` steps in where `orderId` is
    // undefined, not where it is an empty string.
    const { orderId = talk.orderId, snapshotId } = talk.jump?.pageParam ?? {}
    // The former flow names no page: it is asked only for the video room.
    const jump = { jumpPage: '', ...talk.jump, pageParam: { orderId, snapshotId } }
    const page = jumpAddress(jump, { doctorId, patientId, trackId: query.trackId }, jumpPage, skipStep)
    if (page) await leaveFor(page)
  }

  const { speakMsgId, singTap } = useVoice({
    started: ({ msgId, from, msgPayload }) => {
      // The patient's own voice needs no mark that it was heard.
      if (from !== talk.doctorId) return
      http
        .get(chatApi.clickMsgSound, { msgId }, { silent: true })
        .then(() => conversation.change(msgId, { msgPayload: { ...msgPayload, msgSoundRead: '1' } }))
        .catch(() => undefined)
    },
    failed: ({ code, message }) => {
      const { patientId, doctorId } = talk
      // The Swedish format is year first, in local time: "2024-05-01 13:45:10" is cut after 16
      // characters to "2024-05-01 13:45".
      const time = new Date().toLocaleString('sv').slice(0, 16)
      reportError(
        new Error(
          `音频错误码:${code};错误信息:${message};患者id:${patientId};医生id:${doctorId};时间:${time}`,
        ),
      )
    },
  })
  const playVideo = (url: string) => void playFilm({ url })
  const refresh = () => void conversation.refresh().catch(showRefusal)
  // `Object.assign` gives back `talk` itself, so the components get the reactive object with these
  // functions added, not a copy that would stop following it.
  provideChat(Object.assign(talk, { speakMsgId, singTap, playVideo, uploadMedical, refresh }))

  return {
    talk,
    rules,
    opening,
    order,
    conversation,
    loadOlder,
    reports,
    // For callers that don't wait: a refusal is shown here, while the inner `loadInfo` rejects, so
    // that `open` can fail with it.
    loadInfo: () => void loadInfo().catch(showRefusal),
    focused,
    msgDesc,
    sensitiveWords,
    sendMsg,
    sendInput,
    chooseMedia,
    records,
    uploadRecord,
    visitor,
    goPage,
  }
}
