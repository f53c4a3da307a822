import { reactive, ref, shallowRef, watch } from 'vue'
import { CREATE_PATIENT_CLICK, CREATE_PATIENT_RESULT } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { getHomePageUrl } from '@/app/edition'
import { openPage } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import type { Said } from '@/components/chat/messages'
import { hideToast } from '@/runtime/feedback'
import { onShow } from '@/runtime/hooks'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { quickConsultApi } from '@/server/endpoints/quickConsult'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { socketAddress } from '@/server/socket'
import {
  MSGFROM,
  STEPFROM,
  type AiGuidanceMessage,
  type AllocationInfo,
  type GuidanceTalk,
} from '@/server/types/aiGuidance'
import { parseJson } from '@/utils/text'
import { createUuid } from '@/utils/uuid'
import { confirmPayment, isConfirmationDue } from './paidOrder'

export type GuidanceLine = AiGuidanceMessage & Said

/** The guidance has to begin anew before the patient can come back to it. */
const OUTDATED = 170010
/** refusals that end the guidance: the patient reads why, and leaves */
const endings = [170001, OUTDATED, 160001, 160002]

const isAllocation = ({ msgScene }: AiGuidanceMessage) => msgScene === 'QuickConsultDoctorAllocation'
const toLine = (message: AiGuidanceMessage): GuidanceLine => ({ ...message, msgTime: message.time })

/**
 * The talk with the assistant who asks what a doctor must know, and leads to whoever is free. The clinic keeps it and
 * names each next step; the page shows it, and learns it anew each time it comes into sight.
 */
export function useGuidance() {
  const { isHere, leaveFor } = useWayOn()
  const timer = useTimer()
  const mask = useMask(10_000)
  const arrival = getRouteInfo()

  const step = ref<number>(STEPFROM.NAME)
  const lines = shallowRef<readonly GuidanceLine[]>([])
  /** what the patient has complained of before, to choose from */
  const pastQuestions = shallowRef<readonly string[]>([])
  /** a doctor is there: the page is about to make way */
  const payEnd = ref(false)
  /** why the guidance can't go on */
  const ending = shallowRef<{ code: number; message: string }>()

  const patientId = ref('')
  let isNewPatient = false
  let wantsNewQuestion = false
  /** ids of what came while the talk was on its way */
  let cameSince = new Set<string>()
  let moves = 0

  const has = (id: string) => lines.value.some(({ msgId }) => msgId === id)
  const remove = (id: string) => (lines.value = lines.value.filter(({ msgId }) => msgId !== id))

  function explain(error: unknown): void {
    const { code = 0, message = '' } = refusal(error)
    if (!endings.includes(Number(code))) return showRefusal(error)
    hideToast()
    ending.value = { code: Number(code), message }
  }

  const talk = useRecord(
    async () => {
      cameSince = new Set()
      try {
        return await http.get(
          chatTriageApi.getAiChatData,
          { qingheQuick: true },
          { silent: lines.value.length > 0 },
        )
      } catch (error) {
        explain(error)
        throw error
      }
    },
    { when: 'call' },
  )

  async function load(isAnew = false): Promise<void> {
    const move = moves
    const reply = await talk.load()
    if (!reply) return
    // It may not know yet where the patient has come meanwhile.
    if (move !== moves) return load(isAnew)
    patientId.value = reply.patientId ?? ''
    if (reply.step === STEPFROM.AIEND) return resume(reply, isAnew)
    take(reply)
    // The clinic may not know yet what is paid.
    const isPaid = reply.step === STEPFROM.STEP_CHOOSE_QUICK_DOCTOR && isConfirmationDue()
    await goTo(isPaid ? STEPFROM.STEP_PAID : reply.step)
    if (isPaid) void confirmPayment(() => timer.pause(3000))
  }

  function take({ aiChatMsgList = [] }: GuidanceTalk): void {
    const told = new Set(aiChatMsgList.map(({ msgId }) => msgId))
    const news = lines.value.filter(
      ({ msgId, sendOver }) => !told.has(msgId) && (sendOver === false || cameSince.has(msgId)),
    )
    lines.value = [...aiChatMsgList.filter(message => !isAllocation(message)).map(toLine), ...news]
  }

  /** Whoever comes back to a guidance that is over begins a new one, but for those who were waiting for their doctor. */
  async function resume({ aiChatMsgList = [] }: GuidanceTalk, isAnew: boolean): Promise<void> {
    if (step.value === STEPFROM.STEP_PAID) {
      const found = aiChatMsgList.findLast(isAllocation)
      return found ? follow(found) : leaveFor('pages/inquiry/quickOrder/chatingList')
    }
    step.value = STEPFROM.REFILL
    if (!isAnew) await refill().catch(explain)
  }

  async function goTo(next: number): Promise<void> {
    const move = ++moves
    const hasPast = next === STEPFROM.SYMPTOM && !wantsNewQuestion
    const past = hasPast ? await http.get(chatTriageApi.historyConsultList).catch(() => []) : []
    if (move !== moves) return
    pastQuestions.value = past ?? []
    step.value = next
    if (next === STEPFROM.AIEND) void room.load()
  }

  // The talk shows who is ill.
  watch(patientId, id => {
    if (id && id !== talk.data?.patientId) void load()
  })

  /** Without a level to choose, the patient is put through at once. */
  const room = useRecord(
    async () => {
      if (!isHere()) return
      const { topicId, orderId } = await http.form(quickConsultApi.createQuickConsultOrder).catch(error => {
        explain(error)
        throw error
      })
      if (!topicId) throw new Error('The clinic has named no room.')
      await leaveFor('pages/inquiry/quickOrder/quickOrderChat', { topicId, orderId, fromAiguidance: 1 })
    },
    { when: 'call' },
  )

  function hear(text: string): void {
    const message = parseJson<AiGuidanceMessage>(text)
    if (!message || has(message.msgId)) return
    if (isAllocation(message)) return follow(message)
    cameSince.add(message.msgId)
    lines.value = [...lines.value, toLine(message)]
  }

  function follow({ desc = '' }: AiGuidanceMessage): void {
    const { step: next, topicId, selfDoctor, doctorId, patientId } = parseJson<AllocationInfo>(desc) ?? {}
    if (next === undefined) return
    if (next !== STEPFROM.AIEND) return void goTo(next)
    payEnd.value = true
    const route = selfDoctor ? 'pages/inquiry/quickOrder/quickOrderChat' : 'pages/inquiry/chat'
    // The patient sees the search come to its end.
    timer.after(300, () => void leaveFor(route, { topicId, doctorId, patientId, fromAiguidance: 1 }))
  }

  const socket = useSocket({ hear, opened: () => void load() })
  socket.open(() => socketAddress('/hisWebsocket/ws/aiGuidance/chatMsg/patient'))
  onShow(() => void load())

  /** Yields whether the clinic has the answer. */
  const { submit: answer } = useSubmit(async (msg: string): Promise<boolean> => {
    const { PATIENTMSG: from } = MSGFROM
    const sent = { msgId: createUuid(), from, msg, sendOver: false, qingheQuick: true } as const
    lines.value = [...lines.value, { ...sent, msgTime: Date.now() }]
    try {
      const reply = await http.post(chatTriageApi.sendAiMsg, sent)
      // Of a talk that has begun anew meanwhile the answer is no part.
      if (!has(sent.msgId)) return true
      lines.value = lines.value.map(line => (line.msgId === sent.msgId ? { ...line, sendOver: true } : line))
      patientId.value = reply.patientId ?? ''
      if (reply.step === STEPFROM.STEP_CHOOSE_QUICK_DOCTOR && isNewPatient) {
        sensorTrack(CREATE_PATIENT_RESULT, { create_patient_click_url: arrival.zh_url })
      }
      await goTo(reply.step)
      return true
    } catch (error) {
      remove(sent.msgId)
      explain(error)
      // Perhaps only the reply was lost.
      if (refusal(error).code === undefined) await load()
      return has(sent.msgId)
    }
  })

  /** One of the patient's choices at a time. */
  const { submit: choose } = useSubmit((choice: () => Promise<void>) => mask.during(choice()).catch(explain))

  const addNew = () =>
    choose(async () => {
      isNewPatient = true
      sensorTrack(CREATE_PATIENT_CLICK, { create_patient_click_url: arrival.zh_url })
      await http.post(chatTriageApi.createNewOpe, { opeType: '1' })
      await load()
    })

  const confirmPatient = (chosen: string) =>
    choose(async () => {
      const { step } = await http.get(chatTriageApi.choosePatient, { patientId: chosen })
      patientId.value = chosen
      await goTo(step)
    })

  const askNew = () =>
    choose(async () => {
      await http.post(chatTriageApi.createNewOpe, { opeType: '2' })
      wantsNewQuestion = true
      await load()
    })

  /** A former complaint; an empty one leaves what was told for the next free doctor. */
  const recordSymptom = (symptom: string) =>
    choose(async () => goTo(await http.post(chatTriageApi.recordSymptom, { symptom, qingheQuick: true })))

  async function refill(): Promise<void> {
    const { flag } = await http.post(chatTriageApi.refillInfo)
    if (flag !== 1) return
    lines.value = []
    isNewPatient = wantsNewQuestion = false
    await load(true)
  }

  /** The patient has read why it can't go on. */
  async function leave(): Promise<void> {
    const { code } = ending.value ?? {}
    ending.value = undefined
    try {
      if (code === OUTDATED) await http.post(chatTriageApi.refillInfo)
      if (isHere()) await openPage(getHomePageUrl())
    } catch (error) {
      explain(error)
    }
  }

  return reactive({
    talk,
    step,
    lines,
    pastQuestions,
    patientId,
    payEnd,
    ending,
    room,
    load,
    goTo,
    answer,
    addNew,
    confirmPatient,
    askNew,
    recordSymptom,
    restart: () => choose(refill),
    leave,
  })
}

export type Guidance = ReturnType<typeof useGuidance>
