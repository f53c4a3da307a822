import { reactive, ref, shallowRef, watch } from 'vue'
import { CREATE_PATIENT_CLICK, CREATE_PATIENT_RESULT } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { getHomePageUrl } from '@/app/edition'
import { openPage } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import type { Said } from '@/components/chat/messages'
import { hideToast } from '@/runtime/feedback'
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
  /** the patient could be put through, but the room didn't open */
  const isStuck = ref(false)
  /** why the guidance can't go on */
  const ending = shallowRef<{ code: number; message: string }>()

  const patientId = ref('')
  let isNewPatient = false
  let wantsNewQuestion = false
  /** ids of what came while the talk was on its way */
  let cameSince = new Set<string>()
  /** how often the guidance has moved on, now and when the talk was asked for */
  let moves = 0
  let movesBefore = 0
  /** the page has shown a talk that wasn't over */
  let isUnderWay = false
  /** it has just begun anew: a clinic that still calls it over isn't asked again */
  let isBegunAnew = false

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
      movesBefore = moves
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
    { when: 'show' },
  )
  watch(
    () => talk.data,
    reply => reply && void take(reply),
    { flush: 'sync' },
  )

  async function take(reply: GuidanceTalk): Promise<void> {
    // It may not know yet where the patient has come meanwhile.
    if (movesBefore !== moves) return void talk.load()
    const { step: next, aiChatMsgList = [] } = reply
    if (next === STEPFROM.AIEND && !isUnderWay) return beginAnew()
    patientId.value = reply.patientId ?? ''
    showLines(aiChatMsgList)
    if (next === STEPFROM.AIEND) return conclude(aiChatMsgList)
    isUnderWay = true
    isBegunAnew = false
    // The clinic may not know yet what is paid.
    if (next !== STEPFROM.STEP_CHOOSE_QUICK_DOCTOR || !isConfirmationDue()) await goTo(next)
    else if (step.value !== STEPFROM.STEP_PAID) await awaitDoctor()
  }

  /** What is paid is told until the clinic knows. By then it may have found a doctor, or nobody. */
  async function awaitDoctor(orderId?: string): Promise<void> {
    await goTo(STEPFROM.STEP_PAID)
    await confirmPayment(() => timer.pause(3000), orderId)
    await talk.load()
  }

  function showLines(told: readonly AiGuidanceMessage[]): void {
    const known = new Set(told.map(({ msgId }) => msgId))
    const news = lines.value.filter(
      ({ msgId, sendOver }) => !known.has(msgId) && (sendOver === false || cameSince.has(msgId)),
    )
    lines.value = [...told.filter(message => !isAllocation(message)).map(toLine), ...news]
  }

  /** Whoever opens a guidance that is over wants another one. */
  async function beginAnew(): Promise<void> {
    step.value = STEPFROM.REFILL
    if (!isBegunAnew) await refill().catch(explain)
  }

  /** It came to its end while the line was down, or the patient was paying. */
  function conclude(told: readonly AiGuidanceMessage[]): void {
    const found = told.findLast(isAllocation)
    if (found) follow(found)
    else if (step.value === STEPFROM.STEP_PAID) void leaveFor('pages/inquiry/quickOrder/chatingList')
    else void goTo(STEPFROM.AIEND)
  }

  async function goTo(next: number): Promise<void> {
    const move = ++moves
    const hasPast = next === STEPFROM.SYMPTOM && !wantsNewQuestion
    const past = hasPast
      ? await http.get(chatTriageApi.historyConsultList, undefined, { silent: true }).catch(() => [])
      : []
    if (move !== moves) return
    pastQuestions.value = past ?? []
    step.value = next
    if (next === STEPFROM.AIEND) void openRoom()
  }

  // The talk shows who is ill.
  watch(patientId, id => {
    if (id && id !== talk.data?.patientId) void talk.load()
  })

  /** Without a level to choose, the patient is put through at once. */
  const { submit: openRoom } = useSubmit(async () => {
    if (!isHere()) return
    isStuck.value = false
    try {
      const { topicId, orderId } = await http.form(quickConsultApi.createQuickConsultOrder)
      const query = { topicId, orderId, fromAiguidance: 1 }
      if (topicId) await leaveFor('pages/inquiry/quickOrder/quickOrderChat', query)
    } catch (error) {
      explain(error)
    }
    isStuck.value = true
  })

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

  const socket = useSocket({ hear, opened: () => void talk.load() })
  socket.open(() => socketAddress('/hisWebsocket/ws/aiGuidance/chatMsg/patient'))

  /** Yields whether the clinic has the answer. */
  const { submit: answer } = useSubmit(async (msg: string): Promise<boolean> => {
    const { PATIENTMSG: from } = MSGFROM
    const sent = { msgId: createUuid(), from, msg, sendOver: false, qingheQuick: true } as const
    lines.value = [...lines.value, { ...sent, msgTime: Date.now() }]
    try {
      const reply = await http.post(chatTriageApi.sendAiMsg, sent)
      // The talk has begun anew meanwhile: only the clinic knows what it made of the answer.
      if (!has(sent.msgId)) {
        await talk.load()
        return true
      }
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
      if (refusal(error).code === undefined) await talk.load()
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
      await talk.load()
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
      await talk.load()
    })

  /** A former complaint; an empty one leaves what was told for the next free doctor. */
  const recordSymptom = (symptom: string) =>
    choose(async () => goTo(await http.post(chatTriageApi.recordSymptom, { symptom, qingheQuick: true })))

  const { submit: refill } = useSubmit(async (): Promise<void> => {
    const { flag } = await http.post(chatTriageApi.refillInfo)
    if (flag !== 1) return
    lines.value = []
    isNewPatient = wantsNewQuestion = false
    isUnderWay = false
    isBegunAnew = true
    await talk.load()
  })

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
    isStuck,
    openRoom,
    goTo,
    awaitDoctor,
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
