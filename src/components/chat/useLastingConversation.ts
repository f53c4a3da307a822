import { effectScope, onScopeDispose, ref, watch } from 'vue'
import { createDrafts } from '@/runtime/drafts'
import { inSameHands, patient } from '@/runtime/person'
import type { ChatMessage } from '@/server/types/chat'
import { isOnItsWay, unsaidOf } from './messages'
import { createOutbox } from './outbox'
import { useConversation } from './useConversation'

type Load = Parameters<typeof useConversation<ChatMessage>>[0]

function begin() {
  /** of the page that has opened it last */
  const source: { load: Load } = { load: async () => [] }
  return {
    ...useConversation<ChatMessage>(before => source.load(before)),
    source,
    writing: {
      /** what stands in the field */
      text: ref(''),
      /** the words at its beginning that have come back */
      returned: '',
      bring: createOutbox(),
      /** ids of what was on its way when the phone ended the app */
      stranded: [] as string[],
      /** how many pages show it */
      pages: 0,
    },
    /** Words don't wait for pictures and films. */
    bringFile: createOutbox(),
    /** Pictures or films have got lost while nobody was there to read it, or with the app when the phone ended it. */
    hasLostFiles: ref(false),
    /** A picture is on its way that stands in the conversation only later. */
    isUploading: ref(false),
  }
}
export type LastingConversation = ReturnType<typeof begin>

/** Those that are open, and those that the patient has left in the middle. Nobody finds what somebody else was writing. */
const kept = new Map<string, { conversation: LastingConversation; isStillTheirs: () => boolean }>()

/** The patient's words that the clinic doesn't have yet, for when the phone ends the app. */
const drafts = createDrafts<{ text: string; messages: readonly ChatMessage[]; hasFiles: boolean }>('chat')

function keptAs(name: string): LastingConversation {
  const former = kept.get(name)
  if (former?.isStillTheirs()) return former.conversation
  const conversation = begin()
  const isStillTheirs = inSameHands()
  kept.set(name, { conversation, isStillTheirs })

  const { messages, add, writing, hasLostFiles, isUploading } = conversation
  const draft = drafts.of(name)
  writing.text.value = draft?.text ?? ''
  draft?.messages.forEach(add)
  writing.stranded = messages.value.filter(isOnItsWay).map(({ msgId }) => msgId)
  hasLostFiles.value = draft?.hasFiles ?? false

  const unsaid = () => ({
    text: writing.text.value,
    messages: unsaidOf(messages.value),
    hasFiles:
      hasLostFiles.value || isUploading.value || messages.value.some(({ percent }) => percent !== undefined),
  })
  function save(): void {
    if (!isStillTheirs()) return
    const words = unsaid()
    if (words.text || words.messages.length || words.hasFiles) drafts.keep(name, words)
    else drafts.forget(name)
  }
  // It goes on when the page has gone.
  effectScope(true).run(() => watch(() => JSON.stringify(unsaid()), save, { flush: 'sync' }))
  return conversation
}

/**
 * A conversation that outlives its page, and the app, while the patient's words are in the field or on their way: whoever
 * comes back finds them there. The ids name it; without all of them it could be another one.
 */
export function useLastingConversation(ids: readonly string[], load: Load): LastingConversation {
  const name = ids.every(Boolean) && patient.isLoggedIn() ? ids.join('/') : undefined
  const conversation = name ? keptAs(name) : begin()
  const { messages, source, writing, isUploading } = conversation
  source.load = load
  writing.pages++
  onScopeDispose(() => {
    writing.pages--
    const isIdle = !isUploading.value && !messages.value.some(isOnItsWay)
    const isOver = !writing.pages && !writing.text.value && isIdle
    if (isOver && name && kept.get(name)?.conversation === conversation) kept.delete(name)
  })
  return conversation
}
