import { onScopeDispose, ref } from 'vue'
import { inSameHands, patient } from '@/runtime/person'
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

/** Those that the patient has left in the middle. Nobody finds what somebody else was writing. */
const left = new Map<string, { conversation: LastingConversation; isStillTheirs: () => boolean }>()

function leftAs(name: string): LastingConversation | undefined {
  const found = left.get(name)
  return found?.isStillTheirs() && patient.isLoggedIn() ? found.conversation : undefined
}

/**
 * A conversation that outlives its page while the patient's words are in the field or on their way: whoever comes back
 * finds them there. The ids name it; without all of them it could be another one.
 */
export function useLastingConversation(ids: readonly string[], load: Load): LastingConversation {
  const name = ids.every(Boolean) ? ids.join('/') : undefined
  const conversation = (name && leftAs(name)) || begin(load)
  const { messages, writing } = conversation
  const isStillTheirs = inSameHands()
  writing.pages++
  onScopeDispose(() => {
    writing.pages--
    if (!name || !isStillTheirs()) return
    const isSending = messages.value.some(({ sendOver }) => sendOver === false)
    if (isSending || writing.text.value) left.set(name, { conversation, isStillTheirs })
    else left.delete(name)
  })
  return conversation
}
