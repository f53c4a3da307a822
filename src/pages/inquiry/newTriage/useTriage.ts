import { computed, reactive, ref, shallowRef } from 'vue'
import { countHit } from '@/analytics/clicks'
import {
  SPECIFIC_SYMPTOM_FIND_DOCTOR_CLICK,
  SPECIFIC_SYMPTOM_FIND_DOCTOR_FIRST,
  SYMPTOMATIC_DOCTOR_CARD_SHOW,
} from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { getLocationFn } from '@/app/location'
import { choosePictures } from '@/components/pictures/choosePictures'
import { showToast } from '@/runtime/feedback'
import { lightenImage } from '@/runtime/media'
import { whileTheirs } from '@/runtime/person'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { useTimer } from '@/runtime/use/useTimer'
import { triageApi } from '@/server/endpoints/triage'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { socketAddress } from '@/server/socket'
import type { TriageDoctorCard, TriageMessage } from '@/server/types/triage'
import { parseJson } from '@/utils/text'
import { createUuid } from '@/utils/uuid'

/** A line of the talk. The patient's own says whether the clinic has it. */
export type TriageLine = TriageMessage & { state?: 'sending' | 'failed' }

/** In which way the patient answers. */
export type AnswerMode = 'text' | 'number' | 'photo'

const modes: Partial<Record<number, AnswerMode>> = { 10: 'number', 21: 'photo' }

const entries: Partial<Record<string, string>> = {
  1: '首页-对症找医生',
  2: '找专家-医生列表-推荐卡片',
  3: '找专家-无结果-立即咨询',
}

const recommends = ({ msgType }: TriageMessage) => msgType.startsWith('MsgAiTriageRecommendDoctorList')
export const doctorsOf = (message: TriageMessage): TriageDoctorCard[] =>
  recommends(message) ? (parseJson<TriageDoctorCard[]>(message.msgDesc) ?? []) : []

/** As long as somebody takes to type an answer. */
const TYPING = 1500

/** The talk with the assistant who finds a doctor by what hurts. It ends with doctors. */
export function useTriage(areaType = '') {
  const entry = entries[areaType] ?? ''
  const timer = useTimer()
  const mask = useMask(60_000)

  const lines = ref<TriageLine[]>([])
  /** what the assistant proposes at the end */
  const doctors = shallowRef<TriageDoctorCard[]>([])
  const isOver = computed(() => doctors.value.length > 0)

  /** what was said last; an answer that didn't arrive leaves its question open */
  const latest = computed(() => lines.value.findLast(({ state }) => state !== 'failed'))
  const isAnswered = computed(() => Boolean(latest.value) && latest.value?.from === talk.data?.patientId)
  const mode = computed<AnswerMode>(
    () => (!isAnswered.value && modes[latest.value?.clientMeta?.answerInputType ?? 0]) || 'text',
  )
  const isPausing = ref(false)
  const isTyping = computed(() => isPausing.value || (isAnswered.value && !isOver.value))

  let local = '{}'
  let hasBegun = false
  let hasAnswered = false

  countHit('triagePageAccess')
  sensorTrack(SPECIFIC_SYMPTOM_FIND_DOCTOR_CLICK, { click_entry_area: entry })

  const talk = useRecord(async () => {
    local = JSON.stringify((await getLocationFn()).local)
    return http.post(triageApi.getMessageList, { pageSize: 50, local })
  })

  /** What the assistant said before it comes without a pause; the latest question as if it were typed now. */
  async function begin(): Promise<void> {
    const { result = [], patientId } = (await talk.load()) ?? {}
    if (!patientId) return
    socket.open(() => socketAddress(triageApi.socketPath + patientId))
    lines.value = result.slice(0, -1)
    if (result.length) await type(TYPING)
    result.slice(-1).forEach(take)
    hasBegun = true
  }

  async function type(duration: number): Promise<void> {
    isPausing.value = true
    await timer.pause(duration)
    isPausing.value = false
  }

  function take(message: TriageMessage): void {
    const known = lines.value.find(({ msgId }) => msgId === message.msgId)
    // The clinic has it, whatever became of its reply.
    if (known) return void (known.state = undefined)
    if (isOver.value) return
    const found = message.orderId === talk.data?.orderId ? doctorsOf(message) : []
    if (!found.length) {
      lines.value.push(message)
      return
    }
    doctors.value = found
    socket.close()
    const { allocateName = '', matchDepartment = '' } = message.clientMeta ?? {}
    sensorTrack(SYMPTOMATIC_DOCTOR_CARD_SHOW, {
      recommend_doctor_id: found.map(({ doctorId }) => doctorId),
      matching_doctor_name: allocateName,
      matching_department: matchDepartment,
      find_doctor_session_id: message.orderId,
      symptomatic_doctor_card_show_referrer: entry,
    })
  }

  /** One after the other, however close together they come. */
  let last = Promise.resolve()
  const socket = useSocket({
    hear(text) {
      const message = parseJson<TriageMessage>(text)
      if (!message || message.orderId !== talk.data?.orderId || message.from === talk.data.patientId) return
      last = last.then(() => type(recommends(message) ? 2 * TYPING : TYPING)).then(() => take(message))
    },
    opened: () => void fetchMissed(),
  })

  /** While the line was down, the assistant may have asked on. */
  async function fetchMissed(): Promise<void> {
    if (!hasBegun || isOver.value) return
    const talkNow = await http
      .post(triageApi.getMessageList, { pageSize: 50, local }, { silent: true })
      .catch(() => undefined)
    // Once doctors are found, the clinic has begun a new talk below this one.
    talkNow?.result?.filter(({ orderId }) => orderId === talk.data?.orderId).forEach(take)
  }

  /** What was said first is the complaint: the clinic hears one after the other, however slow the line. */
  let said = Promise.resolve()
  function post(line: TriageLine): Promise<void> {
    line.state = 'sending'
    return (said = whileTheirs(said).then(() => bring(line)))
  }

  async function bring(line: TriageLine): Promise<void> {
    const question = lines.value.findLast(({ from }) => from !== talk.data?.patientId)
    try {
      await http.post(triageApi.sendChatMsg, {
        orderId: line.orderId,
        msgId: line.msgId,
        msgType: line.msgType,
        msgDesc: line.msgDesc,
        clientMeta: JSON.stringify(question?.clientMeta ?? {}),
        patientHeadUrl: talk.data?.patientHeadUrl ?? '',
        sendOver: false,
        local,
      })
      line.state = undefined
    } catch (error) {
      line.state = 'failed'
      showRefusal(error)
      // Perhaps only the reply was lost.
      await fetchMissed()
    }
  }

  async function say(text: string, msgType = 'MsgText'): Promise<void> {
    const { orderId = '', patientId } = talk.data ?? {}
    if (!text.trim()) return showToast({ title: '请输入内容' })
    if (!hasAnswered) sensorTrack(SPECIFIC_SYMPTOM_FIND_DOCTOR_FIRST, { find_doctor_session_id: orderId })
    hasAnswered = true
    lines.value.push({ orderId, msgId: createUuid(), msgType, msgDesc: text.trim(), from: patientId })
    await post(lines.value[lines.value.length - 1])
  }

  /** Older phones don't tell when the patient chooses nothing: the next tap doesn't wait for it. */
  async function sendPhoto(): Promise<void> {
    const [chosen] = await whileTheirs(choosePictures(1))
    if (!chosen) return
    mask.cover('上传中')
    try {
      const filePath = await whileTheirs(lightenImage(chosen.path))
      const file = { filePath, name: 'filePath', fileType: 'image' } as const
      const { code, message, data } = await whileTheirs(http.upload(triageApi.uploadImage, file))
      if (code === 1000) await say(data.url, 'MsgPic')
      else showToast({ title: message })
    } catch (reason) {
      showRefusal(reason)
    } finally {
      mask.uncover()
    }
  }
  const skipPhoto = () => say('MsgAiTriageSkipTongue', 'MsgAiTriageSkipTongue')

  void begin()

  return reactive({
    talk,
    lines,
    isTyping,
    mode,
    doctors,
    isOver,
    begin,
    say,
    retry: post,
    sendPhoto,
    skipPhoto,
  })
}
