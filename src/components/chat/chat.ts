import { inject, provide, reactive, type InjectionKey } from 'vue'
import type { ChatBaseInfo, ChatMessage } from '@/server/types/chat'
import type { ChatPageInfo } from '@/server/types/chatPage'

/**
 * What the cards of a conversation know of the page around them, and what they ask of it. The page provides it as one
 * reactive record, so a card is drawn anew only when something that it reads has changed.
 */
export interface Chat {
  readonly doctorId: string
  readonly patientId: string
  readonly topicId: string
  /** who speaks: names, portraits, the doctor's studio */
  readonly baseInfo: ChatBaseInfo
  /** what the clinic says of the consultation, where the page asks for it */
  readonly info?: ChatPageInfo
  /** a short consultation against the clock */
  readonly isQuick?: boolean
  /** the chat page of a quick consultation draws forms in place of some lines and cards */
  readonly orderType?: 'quickOrder'
  /** a consultation of the past: its cards show, and do nothing */
  readonly isReadOnly?: boolean
  /** the voice that is playing */
  readonly speakMsgId?: string
  /** Plays a voice, or stops it. */
  singTap?(message: ChatMessage): void
  /** Lets the patient hand in the records that this message asks for. */
  uploadMedical?(msgId: string): void
  /** Asks the clinic for the newest messages. */
  refresh?(): void
  /** Plays a film over the whole screen. */
  playVideo?(url: string): void
}

const key: InjectionKey<Chat> = Symbol('chat')
const notesKey: InjectionKey<Set<string>> = Symbol('notes')

export function provideChat(chat: Chat): void {
  provide(key, chat)
  provide(notesKey, reactive(new Set()))
}

/** What cards note for as long as the page is open. They themselves come and go with the scroll. */
export const useCardNotes = (): Set<string> => inject(notesKey, () => new Set<string>(), true)

/** The conversation that a card stands in. */
export function useChat(): Chat {
  const chat = inject(key)
  if (!chat) throw new Error('There is no conversation here: the page must call provideChat.')
  return chat
}
