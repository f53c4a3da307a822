/*
 * Turns a conversation into the row that lists show, combining the doctor, the latest order and
 * the last message. An order that is paid but still waits for its form takes over the summary,
 * whatever was said last.
 */
import type { ChatMessage } from '@/server/types/chat'
import type { ConversationRow } from '@/server/types/conversations'
import { formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { latestOrder } from '../consultations/consults.ts'
import { doctorOf, portrait, priceOf } from '../doctors/doctor.ts'
import type { Conversation } from './conversations.ts'

/** What stands for a message that has no words of its own. */
const wordless: Partial<Record<ChatMessage['msgType'], string>> = {
  MsgPic: '[图片]',
  MsgVideo: '[视频]',
  MsgSound: '[语音]',
  MsgDiagnosis: '[治疗方案]',
  MsgArticle: '[文章]',
  MsgInquiry2: '[问诊单]',
  MsgMedicalHistory: '[个人病史]',
  MsgApplyForConsultPhoto: '[舌面照]',
  MsgApplyForComment: '[服务评价]',
  MsgPatientInfoSnapshot: '[就诊资料]',
  MsgConfirmMeet: '[工作室预约成功]',
  MsgMeetChargeOrder: '[工作室费用]',
  MsgAppointmentMeet: '[外治服务预约]',
  MsgAppointmentConfirmMeet: '[外治服务预约已确认]',
}

function summaryOf({ messages }: Conversation): string {
  const last = messages.at(-1)
  if (!last) return '您可以开始描述病情了'
  if (last.deleted) return '医生撤回一条消息'
  const words = last.msgDesc?.replace(/<[^>]*>/g, '')
  // A fixed label outranks the message's own words. Otherwise tags are stripped, so "<b>好的</b>"
  // shows as "好的", while text starting with [, { or / is taken for data and shows as "[消息]".
  return wordless[last.msgType] ?? (words && !/^[[{/]/.test(words) ? words : '[消息]')
}

/** The clock for today, otherwise the day. */
function timeText(time: number): string {
  // The slices rely on a text like "2030-05-20 09:30": from 11 on it is "09:30", and from 5 to 10
  // it is "05-20".
  const text = formateDate(time, 'm')
  return text.startsWith(formateDate(Date.now())) ? text.slice(11) : text.slice(5, 10)
}

/** A conversation as lists show it. */
export function conversationRow(
  state: State,
  conversation: Conversation,
): ConversationRow & { time: number } {
  const { topicId, doctorId, patientId, unread, messages } = conversation
  const doctor = doctorOf(state, doctorId)
  const order = latestOrder(state, conversation)
  // A conversation without messages takes the time of its order, and without an order 0.
  const time = Number(messages.at(-1)?.msgTime ?? order?.createdAt ?? 0)
  return {
    topicId,
    doctorId,
    patientId,
    orderId: order?.orderId,
    selfDoctor: Boolean(order?.isQuick),
    doctorPic: portrait(doctor),
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    videoOn: priceOf(doctor, 'video') !== undefined,
    groupTopic: Boolean(doctor.studio),
    unReadNum: unread,
    recentTime: timeText(time),
    needImport: Boolean(order?.status === 'paid' && order.formDue),
    summary: order?.status === 'paid' && order.formDue ? '请先填写问诊单' : summaryOf(conversation),
    patientNameAlias: state.patients[patientId].nickName,
    time,
  }
}
