import { randomUUID } from 'node:crypto'
import type { ChatMessage, MessagePage } from '@/server/types/chat'
import type { Account } from '../people/accounts.ts'
import type { Sockets } from '../server/sockets.ts'

/** Who talks with whom: a patient and a doctor have one conversation, whatever is bought. */
export interface Pair {
  doctorId: string
  patientId: string
}

export interface Conversation extends Pair {
  topicId: string
  /** the oldest first */
  messages: ChatMessage[]
  /** how many the patient hasn't seen */
  unread: number
}

/** What the clinic keeps of them. */
export interface Talks {
  /** by topic */
  conversations: Record<string, Conversation>
  patients: Record<string, { personId: string }>
}

type PageRequest = Partial<Record<'firstMsgTime' | 'pageSize', string>>

/** What is said: the rest of the message is known here. */
export type Saying = Pick<ChatMessage, 'msgType'> & Partial<ChatMessage>

export const topicOf = ({ doctorId, patientId }: Pair): string => `${doctorId}-${patientId}`

/** Everything that doctors, patients and the clinic say to each other goes through here. */
export class Conversations {
  constructor(
    private readonly state: Talks,
    private readonly sockets: Sockets,
  ) {}

  /** The conversation of two, which begins with the first question for it. */
  of({ doctorId, patientId }: Pair): Conversation {
    const topicId = topicOf({ doctorId, patientId })
    return (this.state.conversations[topicId] ??= { topicId, doctorId, patientId, messages: [], unread: 0 })
  }

  /** The conversation of a topic, as the app names it. */
  at(topicId = ''): Conversation {
    const [doctorId, patientId] = topicId.split('-')
    return this.of({ doctorId, patientId })
  }

  /** A page of the history: the newest one, or the one before a message's time. */
  read(conversation: Conversation, { firstMsgTime, pageSize }: PageRequest): Required<MessagePage> {
    // Who reads the newest page has seen them all.
    if (!firstMsgTime) conversation.unread = 0
    const earlier = conversation.messages.filter(
      ({ msgTime }) => !firstMsgTime || Number(msgTime) < Number(firstMsgTime),
    )
    return { result: earlier.slice(-(Number(pageSize) || 30)), totalNum: conversation.messages.length }
  }

  /** How many messages a person hasn't seen, for all of their patients. */
  unreadOf({ personId }: Pick<Account, 'personId'>): number {
    return Object.values(this.state.conversations)
      .filter(({ patientId }) => this.state.patients[patientId]?.personId === personId)
      .reduce((sum, { unread }) => sum + unread, 0)
  }

  /** The doctor, or the clinic in the doctor's name, sends a message or card. */
  say(pair: Pair, saying: Saying): ChatMessage {
    const conversation = this.of(pair)
    const message = this.#keep(conversation, { from: pair.doctorId, to: pair.patientId, ...saying })
    if (this.#show(conversation, message)) return message
    conversation.unread++
    // Whoever isn't in the chat sees the count on the message tab rise.
    const { personId } = this.state.patients[pair.patientId] ?? {}
    if (personId) this.sockets.tell({ personId }, 'mainUnreadNum', message)
    return message
  }

  /** The patient's own. Sent twice, because its answer was lost, it is still one message. */
  hear(pair: Pair, saying: Saying): ChatMessage {
    const conversation = this.of(pair)
    const former = conversation.messages.find(({ msgId }) => msgId === saying.msgId)
    if (former) return former
    const message = this.#keep(conversation, { from: pair.patientId, to: pair.doctorId, ...saying })
    this.#show(conversation, message)
    return message
  }

  /** Changes a message where it stands: `{ deleted: 1 }` recalls it, another `clientMeta` redraws its card. */
  change(pair: Pair, msgId: string, values: Partial<ChatMessage>): void {
    const conversation = this.of(pair)
    const message = conversation.messages.find(message => message.msgId === msgId)
    if (message) this.#show(conversation, Object.assign(message, values))
  }

  /** Tells the open chat something that nobody reads later, such as that the doctor is typing. */
  signal(pair: Pair, frame: Saying): void {
    this.#show(this.of(pair), { msgId: randomUUID(), deleted: 0, ...frame })
  }

  #keep(conversation: Conversation, saying: Saying): ChatMessage {
    const { topicId, messages } = conversation
    // Pages of the history are parted by time: no two messages share one.
    const msgTime = Math.max(Date.now(), Number(messages.at(-1)?.msgTime ?? 0) + 1)
    const message = { msgId: randomUUID(), topicId, msgTime, deleted: 0, ...saying } as const
    messages.push(message)
    return message
  }

  /** Whether the patient has the chat open. */
  #show({ topicId }: Conversation, frame: ChatMessage): boolean {
    return this.sockets.push(`/${topicId}?`, frame) > 0
  }
}
