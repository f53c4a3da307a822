import { onScopeDispose } from 'vue'
import { personLeft } from '@/runtime/person'
import type { ChatMessage } from '@/server/types/chat'
import { useConversation } from './useConversation'

type Conversation = ReturnType<typeof useConversation<ChatMessage>>

/** Those that the patient has left while something was on its way to the clinic. */
const left = new Map<string, Conversation>()
personLeft.on(() => left.clear())

/** A conversation that outlives its page while something is on its way: whoever comes back finds it there. */
export function useLastingConversation(
  name: string,
  load: Parameters<typeof useConversation<ChatMessage>>[0],
): Conversation {
  const conversation = left.get(name) ?? useConversation(load)
  onScopeDispose(() => {
    const isSending = conversation.messages.value.some(({ sendOver }) => sendOver === false)
    if (isSending) left.set(name, conversation)
    else left.delete(name)
  })
  return conversation
}
