import { computed, reactive, readonly, ref, shallowRef } from 'vue'
import { onHide } from '@/runtime/hooks'
import { useCountDown } from '@/runtime/use/useCountDown'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import type { TalkRequest } from '@/server/types/chatPage'
import type { QuickChatBaseInfo } from '@/server/types/quickChat'
import { throttle } from '@/utils/timing'
import { STATUS } from '../chatConstants'

interface Talk extends TalkRequest {
  orderId: string
}

/**
 * A short consultation against the clock: what is left of it, the doctor who wants to end it or is typing. The clocks
 * run while the page is in sight; `load` sets them again.
 */
export function useChatOrder(talk: Talk, { secondsToAnswer }: { secondsToAnswer: number }) {
  const info = shallowRef<Partial<QuickChatBaseInfo>>({})
  const status = ref<number>()
  /** The doctor wants to end the consultation, and the patient hasn't answered yet. */
  const doctorAskEnd = ref(false)
  let question = ''

  const order = useCountDown(() => void endOrder('', false))
  const answer = useCountDown(() => {
    doctorAskEnd.value = false
    void endOrder('', false)
  })
  const typing = useCountDown()
  const isRunning = computed(() => status.value === STATUS.NORMAL || status.value === STATUS.CONTINUE)

  async function load(): Promise<void> {
    const { doctorId, patientId, topicId } = talk
    take(await http.get(chatTriageApi.chatBaseInfo, { doctorId, patientId, topicId }))
  }

  function take(latest: QuickChatBaseInfo): void {
    const { orderRemainingTime = 0, remainingTime = 0, applyEndMsgId = '' } = latest
    info.value = latest
    status.value = latest.status
    doctorAskEnd.value = latest.status === STATUS.APPLY_END
    question = applyEndMsgId
    order.stop()
    answer.stop()
    if (isRunning.value && orderRemainingTime > 0) order.start(orderRemainingTime)
    if (doctorAskEnd.value && remainingTime > 0) answer.start(remainingTime)
  }

  /** What a message says about the order. True for one that says nothing else. */
  function hear({ msgId, msgType, msgDesc = '', orderSurplusTime }: ChatMessage): boolean {
    if (msgType === 'MsgDoctorApplyEndOrder') {
      doctorAskEnd.value = true
      question = msgId
      answer.start(secondsToAnswer)
    }
    if (orderSurplusTime) order.start(orderSurplusTime)
    if (msgType === 'MsgEndOrder') end()
    if (msgType !== 'MsgInputIng') return false
    typing.start(Math.ceil(parseInt(msgDesc) / 1000) || 0)
    return true
  }

  function end(): void {
    status.value = STATUS.END
    doctorAskEnd.value = false
    for (const clock of [order, answer, typing]) clock.stop()
  }

  async function endOrder(msgId: string, manual: boolean): Promise<void> {
    const { orderId } = talk
    await http.post(chatTriageApi.endConsultation, { msgId, orderId, manual }).then(end, showRefusal)
  }

  async function continueClick(): Promise<void> {
    const { orderId } = talk
    try {
      await http.post(chatTriageApi.continueConsultation, { msgId: question, orderId })
    } catch (reason) {
      // The clock runs on: without an answer the consultation ends.
      return showRefusal(reason)
    }
    answer.stop()
    doctorAskEnd.value = false
    status.value = STATUS.CONTINUE
    // Whoever came back to an open question has no clock yet.
    if (!order.counter.value) await load().catch(showRefusal)
  }

  /** Lets the doctor see that the patient writes: at most once a second. */
  const sendInput = throttle(
    () => void http.get(chatTriageApi.chatInputIng, { orderId: talk.orderId }, { silent: true }),
    1000,
  )

  onHide(() => {
    for (const clock of [order, answer, typing]) clock.stop()
  })

  return reactive({
    info,
    status: readonly(status),
    isRunning,
    doctorAskEnd: readonly(doctorAskEnd),
    orderRemainingTime: order.counter,
    remainingTime: answer.counter,
    showInputTime: computed(() => typing.counter.value > 0),
    load,
    hear,
    endClick: () => endOrder(question, true),
    continueClick,
    sendInput,
  })
}
