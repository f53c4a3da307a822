import type { Said } from './messages'

/** So few are drawn within one frame of a scrolling list, also on a weak phone. */
const MOST = 2

/** Some messages in a row, which are drawn or left out together. */
export interface Block<Message extends Said> {
  id: number
  messages: readonly Message[]
  /** the message before them */
  former?: Message
}

/**
 * Parts a growing list into blocks. A message stays in its block whatever comes before or after it, and a block in which
 * nothing has changed stays the same record.
 */
export function blockMaker<Message extends Said>() {
  let blockOf = new Map<string, number>()
  let blocks = new Map<number, Block<Message>>()
  let nextId = 0

  return (messages: readonly Message[]): Block<Message>[] => {
    const placed = new Map<string, number>()
    const made = new Map<number, Block<Message>>()
    let present: Message[] = []
    let id = -1
    messages.forEach((message, index) => {
      const known = blockOf.get(message.msgId)
      // What is new joins the block before it, or begins one.
      const isNext = known === undefined ? present.length >= MOST || id < 0 : known !== id
      if (isNext) {
        id = known === undefined || made.has(known) ? nextId++ : known
        made.set(id, { id, messages: (present = []), former: messages[index - 1] })
      }
      present.push(message)
      placed.set(message.msgId, id)
    })
    for (const [id, block] of made) {
      const former = blocks.get(id)
      if (former && isSame(former, block)) made.set(id, former)
    }
    blockOf = placed
    blocks = made
    return [...made.values()]
  }
}

const isSame = <Message extends Said>(one: Block<Message>, other: Block<Message>): boolean =>
  one.former === other.former &&
  one.messages.length === other.messages.length &&
  one.messages.every((message, index) => message === other.messages[index])
