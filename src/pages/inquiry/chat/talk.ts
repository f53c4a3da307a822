import type { Chat } from '@/components/chat/chat'
import type { Routes } from '@/runtime/route'
import type { ChatBaseInfo } from '@/server/types/chat'
import type { ChatOnlinePage, ChatPageJump, ChatServices, ChatStyle } from '@/server/types/chatPage'

/** What the chat page knows of a patient and a doctor. All of it may change while they talk. */
export interface Talk extends Chat {
  doctorId: string
  patientId: string
  topicId: string
  orderId: string
  isQuick: boolean
  baseInfo: ChatBaseInfo
  /** the clinic's answer to where this consultation goes on; only the new flow has one */
  jump?: ChatPageJump
  /** missing until it has come, and with it the foot of the page */
  info?: ChatOnlinePage
  style: ChatStyle
  services?: ChatServices
  /** after a treatment elsewhere: the one reply hasn't been used yet */
  hasOnceChat: boolean
}

export const newTalk = ({
  doctorId = '',
  patientId = '',
  topicId = '',
}: Routes['pages/inquiry/chat']): Talk => ({
  doctorId,
  patientId,
  topicId,
  orderId: '',
  isQuick: false,
  style: 'DEFAULT',
  hasOnceChat: false,
  baseInfo: {},
})

/** What is said of whom: "陈静怡医生", or the studio of a doctor with a team. */
export const titleOf = ({ baseInfo: { doctorName = '', groupTopic } }: Chat): string =>
  `${doctorName}${groupTopic ? '医生工作室' : '医生'}`
