import { onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { onTicketDropped } from '@/app/ticket'
import type { Said } from '@/components/chat/messages'
import { way } from '@/runtime/address'
import { useRecord } from '@/runtime/use/useRecord'
import { useSocket } from '@/runtime/use/useSocket'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { http } from '@/server/http'
import { socketAddress } from '@/server/socket'
import {
  STEPFROM,
  type AiGuidanceMessage,
  type AllocationInfo,
  type GuidanceTalk,
} from '@/server/types/aiGuidance'
import { parseJson } from '@/utils/text'
import { confirmPayment, endSearch, isConfirmationDue, isDoctorDue } from '../paidOrder'
import { useEnding } from './useEnding'

type GuidanceLine = AiGuidanceMessage & Said

const isAllocation = ({ msgScene }: AiGuidanceMessage) => msgScene === 'QuickConsultDoctorAllocation'
const toLine = (message: AiGuidanceMessage): GuidanceLine => ({ ...message, msgTime: message.time })

/**
 * The talk with the assistant who asks what a doctor must know, and leads to whoever is free. The clinic keeps it and
 * names each next step; the page shows it, and learns it anew each time it comes into sight.
 */
export function useGuidance() {
  const { isHere, leaveFor } = useWayOn()
  const meetDoctor = way(address => {
    endSearch()
    return leaveFor(address)
  })
  const { ending, explain, leave } = useEnding()
  const timer = useTimer()

  const step = ref<number>(STEPFROM.NAME)
  const lines = shallowRef<readonly GuidanceLine[]>([])
  const patientId = ref('')
  /** what the patient has complained of before, to choose from */
  const pastQuestions = shallowRef<readonly string[]>([])
  /** the patient has something else to complain of */
  const wantsNewQuestion = ref(false)
  /** a doctor is there: the page is about to make way */
  const payEnd = ref(false)
  /** the patient could be put through, but the room didn't open */
  const isStuck = ref(false)

  /** ids of what came while the talk was on its way */
  let cameSince = new Set<string>()
  /** how often the guidance has moved on, now and when the talk was asked for */
  let moves = 0
  let movesBefore = 0
  /** the page has shown a talk that wasn't over */
  let isUnderWay = false
  /** it has just begun anew: a clinic that still calls it over isn't asked again */
  let isBegunAnew = false

  const talk = useRecord(
    async () => {
      movesBefore = moves
      cameSince = new Set()
      const silent = lines.value.length > 0
      return http.get(aiGuidanceApi.getAiChatData, { qingheQuick: true }, { silent }).catch(error => {
        explain(error)
        throw error
      })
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
    socket.open(() => socketAddress('/hisWebsocket/ws/aiGuidance/chatMsg/patient'))
    const { step: next, aiChatMsgList = [] } = reply
    const isOver = next === STEPFROM.AIEND
    // Whoever opens a guidance that is over wants another one, unless they have paid for a doctor whom they haven't met.
    if (isOver && !isUnderWay && !isDoctorDue()) return beginAnew()
    isUnderWay = true
    patientId.value = reply.patientId ?? ''
    showLines(aiChatMsgList)
    if (isOver) return conclude(aiChatMsgList)
    isBegunAnew = false
    // The clinic may not know yet what is paid.
    if (next !== STEPFROM.STEP_CHOOSE_QUICK_DOCTOR || !isConfirmationDue()) await goTo(next)
    else if (step.value !== STEPFROM.STEP_PAID) await awaitDoctor()
  }

  function showLines(told: readonly AiGuidanceMessage[]): void {
    const known = new Set(told.map(({ msgId }) => msgId))
    const news = lines.value.filter(
      ({ msgId, sendOver }) => !known.has(msgId) && (sendOver === false || cameSince.has(msgId)),
    )
    lines.value = [...told.filter(message => !isAllocation(message)).map(toLine), ...news]
  }

  async function goTo(next: number): Promise<void> {
    const move = ++moves
    if (next === STEPFROM.STEP_NO_QUICK_DOCTOR) endSearch()
    const hasPast = next === STEPFROM.SYMPTOM && !wantsNewQuestion.value
    const past = hasPast
      ? await http.get(aiGuidanceApi.historyConsultList, undefined, { silent: true }).catch(() => [])
      : []
    if (move !== moves) return
    pastQuestions.value = past ?? []
    step.value = next
    if (next === STEPFROM.AIEND) void openRoom()
  }

  /** It came to its end while the line was down, or the patient was paying. */
  function conclude(told: readonly AiGuidanceMessage[]): void {
    const found = told.findLast(isAllocation)
    if (found) follow(found)
    else if (step.value === STEPFROM.STEP_PAID) void meetDoctor('pages/inquiry/quickOrder/chatingList')
    else void goTo(STEPFROM.AIEND)
  }

  /**
   * What the payment app has reported is told until the clinic knows. By then it may have found a doctor, or nobody.
   */
  async function awaitDoctor(reported?: string): Promise<void> {
    isUnderWay = true
    await goTo(STEPFROM.STEP_PAID)
    if (reported || isConfirmationDue()) await confirmPayment(() => timer.pause(3000), reported)
    await talk.load()
  }

  /** Without a rank to choose, the patient is put through at once. */
  const { submit: openRoom } = useSubmit(async () => {
    if (!(await isHere())) return
    isStuck.value = false
    try {
      const { topicId, orderId } = await http.form(quickOrdersApi.createQuickConsultOrder)
      const query = { topicId, orderId, fromAiguidance: 1 }
      if (topicId) await meetDoctor('pages/inquiry/quickOrder/quickOrderChat', query)
    } catch (error) {
      explain(error)
    }
    isStuck.value = true
  })

  const socket = useSocket({ hear, opened: () => void talk.load() })

  function hear(text: string): void {
    const message = parseJson<AiGuidanceMessage>(text)
    if (!message || lines.value.some(({ msgId }) => msgId === message.msgId)) return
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
    timer.after(300, () => void meetDoctor(route, { topicId, doctorId, patientId, fromAiguidance: 1 }))
  }

  async function beginAnew(): Promise<void> {
    step.value = STEPFROM.REFILL
    if (!isBegunAnew) await refill().catch(explain)
  }

  const { submit: refill } = useSubmit(async (): Promise<void> => {
    const { flag } = await http.post(aiGuidanceApi.refillInfo)
    if (flag !== 1) return
    forget()
    isBegunAnew = true
    await talk.load()
  })

  function forget(): void {
    lines.value = []
    wantsNewQuestion.value = isUnderWay = false
  }

  onScopeDispose(
    onTicketDropped(() => {
      socket.close()
      forget()
      step.value = STEPFROM.NAME
      talk.data = undefined
    }),
  )

  // The talk shows who is ill.
  watch(patientId, id => {
    if (id && id !== talk.data?.patientId) void talk.load()
  })

  return reactive({
    talk,
    step,
    lines,
    patientId,
    pastQuestions,
    wantsNewQuestion,
    payEnd,
    isStuck,
    ending,
    explain,
    leave,
    goTo,
    awaitDoctor,
    openRoom,
    refill,
  })
}

export type Guidance = ReturnType<typeof useGuidance>
