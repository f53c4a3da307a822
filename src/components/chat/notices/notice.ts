import type { IconName } from '@/components/icon/icons'
import type { ChatMessage } from '@/server/types/chat'
import type { Chat } from '../chat'
import type { Way } from '../useCardTap'

/** A small card in the doctor's bubble. */
export interface Notice {
  icon: IconName
  /** address of the clinic's own sign */
  picture?: string
  title?: string
  text?: string
  note?: string
  /** for an answer of the patient's */
  waiting?: boolean
  /** Without it the card only tells. */
  open?: () => Way | Promise<Way>
}

export type NoticeOf = (message: ChatMessage, chat: Chat) => Notice
