import type { ChatBaseInfo, ChatMessage } from '@/server/types/chat'
import { TRIAGE_ASSISTANT } from './chatConstants'

export interface Sender {
  name: string
  image: string
  /** the name stands above the words */
  isNamed: boolean
}

/** Who speaks for the doctor's side. A studio may keep to itself who of it has written. */
export function senderOf({ from, fromMemberId }: ChatMessage, info: ChatBaseInfo): Sender {
  const { memberInfoMap, showStudioMemberInfo = false, groupTopic = false } = info
  const { doctorName = '', doctorImg = '' } = info
  if (from === TRIAGE_ASSISTANT) return { name: '分诊助理', image: doctorImg, isNamed: true }
  const isNamed = showStudioMemberInfo || !groupTopic
  const member = fromMemberId ? (memberInfoMap?.[fromMemberId] ?? memberInfoMap?.default) : undefined
  if (!member) return { name: doctorName, image: doctorImg, isNamed }
  return isNamed
    ? { name: member.memberName ?? '', image: member.memberImg ?? '', isNamed }
    : { name: '', image: doctorImg, isNamed }
}
