import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { area } from '../clinic.ts'
import { patientOf } from './patients.ts'

/** What patients and doctors may not settle between themselves. */
const sensitiveWords = ['加微信', '微信号', '转账', '私下']

/** The talk between patients and doctors. */
export default area(clinic => {
  clinic.seed('conversations', () => ({}))
  clinic.sockets.on('aLi/chatMsg/')

  clinic.get(chatTriageApi.chatMessageList, ({ account, query, state }) => {
    const { doctorId = '', pageSize, firstMsgTime } = query
    const { patientId } = patientOf(state, account, query.patientId)
    const conversation = clinic.conversations.of({ doctorId, patientId })
    // Who reads the newest page has seen them all.
    if (!firstMsgTime) conversation.unread = 0
    const earlier = conversation.messages.filter(
      ({ msgTime }) => !firstMsgTime || Number(msgTime) < Number(firstMsgTime),
    )
    return { result: earlier.slice(-(Number(pageSize) || 30)), totalNum: conversation.messages.length }
  })

  clinic.post(chatTriageApi.checkChatMsg, ({ body }) => ({
    sensitiveWords: sensitiveWords.filter(word => body.msgDesc?.includes(word)),
  }))

  clinic.post(chatTriageApi.sendChatMsg, ({ account, body, state }) => {
    const { to: doctorId = '', from, msgId, msgType, msgDesc } = body
    const { patientId } = patientOf(state, account, from)
    clinic.conversations.hear({ doctorId, patientId }, { msgId, msgType, msgDesc })
    return { msgId }
  })
})
