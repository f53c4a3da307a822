import { onScopeDispose, ref } from 'vue'
import type { ChatMessage } from '@/server/types/chat'
import { useConversation } from './useConversation'

type Load = Parameters<typeof useConversation<ChatMessage>>[0]

const begin = (load: Load) => ({
  ...useConversation(load),
  writing: {
    /** what stands in the field */
    text: ref(''),
    /** the words at its beginning that have come back */
    returned: '',
    /** One after another: what was written first arrives first. */
    last: Promise.resolve<unknown>(undefined),
    /** how many pages show it */
    pages: 0,
  },
})
export type LastingConversation = ReturnType<typeof begin>

/** Those that patients have left in the middle. The clinic opens each to its own patient only. */
const left = new Map<string, LastingConversation>()

/**
 * A conversation that outlives its page while the patient's words are in the field or on their way: whoever comes back,
 * perhaps after a new login, finds them there.
 */
export function useLastingConversation(name: string, load: Load): LastingConversation {
  const conversation = left.get(name) ?? begin(load)
  const { messages, writing } = conversation
  writing.pages++
  onScopeDispose(() => {
    writing.pages--
    const isSending = messages.value.some(({ sendOver }) => sendOver === false)
    if (isSending || writing.text.value) left.set(name, conversation)
    else left.delete(name)
  })
  return conversation
}
