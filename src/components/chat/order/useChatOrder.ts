import { computed, reactive, readonly, ref, shallowRef } from 'vue'
import { onHide } from '@/runtime/hooks'
import { useCountDown } from '@/runtime/use/useCountDown'
import { useRefresh } from '@/runtime/use/useRefresh'
import { useSubmit } from '@/runtime/use/useSubmit'
import { quickChatApi } from '@/server/endpoints/quickChat'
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
  /** What happens here is newer than a reply that was asked for before. */
  let news = 0

  /** The patient's answer is on its way, once. */
  const { submit: reply, busy } = useSubmit((work: () => Promise<void>) => work())
  const order = useCountDown(() => void endOrder('', false))
  const answer = useCountDown(() => busy.value || void giveUp())
  const typing = useCountDown()
  const isRunning = computed(() => status.value === STATUS.NORMAL || status.value === STATUS.CONTINUE)

  async function ask(): Promise<QuickChatBaseInfo> {
    const { doctorId, patientId, topicId } = talk
    const known = news
    const latest = await http.get(quickChatApi.chatBaseInfo, { doctorId, patientId, topicId })
    return known === news ? latest : ask()
  }
  const load = useRefresh(ask, take)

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
      news++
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
    news++
    status.value = STATUS.END
    doctorAskEnd.value = false
    for (const clock of [order, answer, typing]) clock.stop()
  }

  async function endOrder(msgId: string, manual: boolean): Promise<void> {
    const { orderId } = talk
    await http.post(quickChatApi.endConsultation, { msgId, orderId, manual }).then(end, showRefusal)
  }

  /** Nobody has answered the doctor. */
  function giveUp(): Promise<void> {
    answer.stop()
    doctorAskEnd.value = false
    return endOrder('', false)
  }

  async function goOn(): Promise<void> {
    const { orderId } = talk
    try {
      await http.post(quickChatApi.continueConsultation, { msgId: question, orderId })
    } catch (reason) {
      showRefusal(reason)
      // The clock ran on meanwhile.
      return answer.counter.value ? undefined : giveUp()
    }
    news++
    answer.stop()
    doctorAskEnd.value = false
    status.value = STATUS.CONTINUE
    // Whoever came back to an open question has no clock yet.
    if (!order.counter.value) await load().catch(showRefusal)
  }

  /** Lets the doctor see that the patient writes: at most once a second. */
  const sendInput = throttle(
    () => void http.get(quickChatApi.chatInputIng, { orderId: talk.orderId }, { silent: true }),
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
    endClick: () => reply(() => endOrder(question, true)),
    continueClick: () => reply(goOn),
    sendInput,
  })
}
