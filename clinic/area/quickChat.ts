import { STATUS } from '@/components/chat/chatConstants'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import type { Account } from '../accounts.ts'
import { area, refuse, type State } from '../clinic.ts'
import { latestOrder, type ConsultOrder } from '../consults.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { patientOf } from './patients.ts'

const secondsTo = (time = 0) => Math.max(0, Math.round((time - Date.now()) / 1000))

function statusOf({ status, endAsked }: ConsultOrder): number {
  if (status === 'ended') return STATUS.END
  return endAsked ? STATUS.APPLY_END : STATUS.NORMAL
}

/** Short consultations against the clock, which patient or doctor may end earlier. */
export default area(clinic => {
  clinic.get(chatTriageApi.chatBaseInfo, ({ account, query, state }) => {
    const { doctorId = '' } = query
    const { patientId } = patientOf(state, account, query.patientId)
    const order = latestOrder(state, { doctorId, patientId }) ?? refuse(40050, '会话不存在')
    const doctor = doctorOf(state, doctorId)
    return {
      status: statusOf(order),
      orderId: order.orderId,
      orderRemainingTime: secondsTo(order.endsAt),
      remainingTime: secondsTo(order.endAsked?.until),
      applyEndMsgId: order.endAsked?.msgId,
      doctorName: doctor.name,
      scoreLabel: doctor.score.toFixed(1),
      serviceCount: doctor.served,
    }
  })

  const own = (state: State, account: Account, orderId: string): ConsultOrder => {
    const order = state.consultOrders[orderId]
    return order?.personId === account.personId ? order : refuse(40050, '订单不存在')
  }

  clinic.post(chatTriageApi.continueConsultation, ({ account, body, state }) => {
    own(state, account, body.orderId).endAsked = undefined
  })

  clinic.post(chatTriageApi.endConsultation, ({ account, body, state }) => {
    const order = own(state, account, body.orderId)
    if (order.status === 'ended') return
    order.status = 'ended'
    clinic.conversations.say(order, { msgType: 'MsgEndOrder', msgDesc: '问诊已结束' })
  })

  clinic.get(chatTriageApi.chatInputIng, () => undefined)
})
