import { randomUUID } from 'node:crypto'
import { codesOf } from '@/server/endpoint'
import { timeTalkApi } from '@/server/endpoints/timeTalk'
import type { ChatMessage } from '@/server/types/chat'
import type { Saying } from '../chat/conversations.ts'
import { voiceAddress } from '../chat/sound.ts'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import { patientRecord } from '../people/patients.ts'
import { ownVideoOrder, pushVideo, type VideoOrder } from '../video/videoOrders.ts'

const { NONE_LEFT } = codesOf(timeTalkApi.sendFakeChatMsg)

const expressions = [
  '您好，这个时间我不方便，可以换到今天晚上吗？',
  '您好，可以安排在周末吗？',
  '工作日的白天我都有时间。',
  '我随时可以视频，请您安排。',
]

const greeting: Saying = {
  msgType: 'MsgText',
  msgDesc: '您好，哪些时间您方便视频？告诉我，我重新为您安排。',
}

/** by the messages that the patient has left */
const answers: [Saying, Saying, Saying] = [
  { msgType: 'MsgText', msgDesc: '收到，安排好后会通知您，请留意消息。' },
  { msgType: 'MsgSound', msgDesc: voiceAddress(4), clientMeta: '4' },
  { msgType: 'MsgText', msgDesc: '好的。我今天稍后正好有空，先为您安排，不方便的话请再告诉我。' },
]

/** Its own, beside the conversation of the two. */
const topicOf = (state: State, { orderId }: VideoOrder) =>
  `time_${orderId}-${state.consultOrders[orderId].patientId}`

/** A few messages in which patient and doctor agree when to meet by video. */
export default area(clinic => {
  /** To the open talk; whoever isn't there finds it on the page of the order. */
  function tell(order: VideoOrder, message: ChatMessage) {
    const clientMeta = JSON.stringify({ type: 'FAKE_CHAT_MSG', data: message })
    const frame = { msgType: 'PUSHPatientVideoList', from: message.from, clientMeta }
    return clinic.sockets.push(`aLi/chatMsg/${topicOf(clinic.state, order)}?`, frame) > 0
  }

  /** What a simple doctor says after a while, unless the patient was faster than the greeting. */
  function saySoon(order: VideoOrder, saying: Saying) {
    const { state } = clinic
    const { pause, late } = state.answers
    const { doctorId, patientId } = state.consultOrders[order.orderId]
    if (!pause || late.includes(doctorId)) return
    setTimeout(() => {
      // A reset has made another world.
      if (state.videoOrders[order.orderId] !== order) return
      const { messages } = order.timeTalk
      if (saying === greeting && messages.length) return
      const message: ChatMessage = {
        msgId: randomUUID(),
        ...saying,
        msgTime: Date.now(),
        from: doctorId,
        to: patientId,
        orderId: order.orderId,
      }
      messages.push(message)
      if (tell(order, message)) return
      order.timeTalk.unread = true
      pushVideo(clinic, order.orderId, { type: 'REFRESH_VIDEO_DETAIL' })
    }, pause).unref()
  }

  clinic.get(timeTalkApi.fakeChatPage, ({ account, query, state }) => {
    const order = ownVideoOrder(state, account, query.orderId)
    const { doctorId, patientId } = state.consultOrders[order.orderId]
    if (!order.timeTalk.messages.length) saySoon(order, greeting)
    return {
      topicId: topicOf(state, order),
      patientImg: patientRecord(state.patients[patientId]).headUrl,
      doctorImg: portrait(doctorOf(state, doctorId)),
      remainTimes: order.timeTalk.remainTimes,
    }
  })

  clinic.get(timeTalkApi.fakeChatMessageList, ({ account, query, state }) => {
    const { timeTalk } = ownVideoOrder(state, account, query.orderId)
    timeTalk.unread = false
    return timeTalk.messages
  })

  clinic.get(timeTalkApi.commonExpression, () => expressions)

  clinic.get(timeTalkApi.clickVideoFakeChatMsgSound, ({ account, query, state }) => {
    const message = Object.values(state.videoOrders)
      .filter(({ orderId }) => state.consultOrders[orderId]?.personId === account.personId)
      .flatMap(({ timeTalk }) => timeTalk.messages)
      .find(({ msgId }) => msgId === query.msgId)
    if (message) message.msgPayload = { ...message.msgPayload, msgSoundRead: '1' }
  })

  clinic.post(timeTalkApi.sendFakeChatMsg, ({ account, body, state }) => {
    const order = ownVideoOrder(state, account, body.orderId)
    const { timeTalk } = order
    const { msgId } = body
    // Sent twice, because its answer was lost, it is still one message.
    if (timeTalk.messages.some(message => message.msgId === msgId)) return { msgId }
    if (!timeTalk.remainTimes) refuse(NONE_LEFT, '沟通次数已用完，医生将根据您的意愿再次安排时间', { msgId })
    timeTalk.remainTimes--
    const clientMetaNew = JSON.stringify({ patientRemainTimes: timeTalk.remainTimes })
    const message = { ...body, msgTime: Date.now(), sendOver: true, clientMetaNew }
    timeTalk.messages.push(message)
    // The doctor proposes no other time while they talk.
    order.since = Date.now()
    tell(order, message)
    saySoon(order, answers[timeTalk.remainTimes])
    return { msgId }
  })
})
