import { chatApi } from './endpoints/chat'
import { http } from './http'
import type { ChatPageJump } from './types/chatPage'

/** Asks where a consultation goes on. */
export async function askChatPageJump(topicId: string): Promise<ChatPageJump> {
  const reply = await http.get(chatApi.chatPageJump, { topicId })
  // Some of the clinic's servers wrap the answer.
  return 'pageJumpParam' in reply ? reply.pageJumpParam : reply
}
