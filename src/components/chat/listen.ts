import { showToast } from '@/runtime/feedback'
import type { ChatMessage } from '@/server/types/chat'
import type { Chat } from './chat'

/** Plays a voice, or stops it. Those of a consultation that others may read stay between patient and doctor. */
export function listen(message: ChatMessage, chat: Chat): void {
  if (chat.isReadOnly) showToast({ title: '内容可能涉及隐私，无法对外收听', duration: 3000 })
  else chat.singTap?.(message)
}
