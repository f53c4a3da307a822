import { onScopeDispose, ref } from 'vue'
import { personLeft } from '@/runtime/person'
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

/** Those that the patient has left in the middle. */
const left = new Map<string, LastingConversation>()
/** counts the logins: nobody finds what somebody else was writing */
let login = 0
personLeft.on(() => {
  login++
  left.clear()
})

/**
 * A conversation that outlives its page while the patient's words are in the field or on their way: whoever comes back
 * finds them there. The ids name it; without all of them it could be another one.
 */
export function useLastingConversation(ids: readonly string[], load: Load): LastingConversation {
  const name = ids.every(Boolean) ? ids.join('/') : undefined
  const conversation = (name && left.get(name)) || begin(load)
  const { messages, writing } = conversation
  const begunAt = login
  writing.pages++
  onScopeDispose(() => {
    writing.pages--
    if (!name || begunAt !== login) return
    const isSending = messages.value.some(({ sendOver }) => sendOver === false)
    if (isSending || writing.text.value) left.set(name, conversation)
    else left.delete(name)
  })
  return conversation
}
