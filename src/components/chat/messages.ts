import type { ChatMessage } from '@/server/types/chat'
import { formateDate } from '@/utils/time'

/** What the messages of every conversation have, whoever speaks in it. */
export interface Said {
  /** two messages with one id are the same */
  msgId: string
  /** in milliseconds */
  msgTime?: number | string
  /** of the patient's own: false while it is on its way */
  sendOver?: boolean
}

/** The patient has said it, and the clinic may not have it yet. */
export const isOnItsWay = ({ sendOver }: Said): boolean => sendOver === false

const timeOf = ({ msgTime = 0 }: Said): number => Number(msgTime)

const hasTime = ({ msgTime }: Said): boolean => Boolean(msgTime)

/** Where a stretch of the history begins: pages are parted by time, and not every message says when it was sent. */
export const beginningOf = <Message extends Said>(messages: readonly Message[]): Message | undefined =>
  messages.find(hasTime)

/** Puts an older page before what is there. */
export function withOlder<Message extends Said>(
  messages: readonly Message[],
  page: readonly Message[],
): Message[] {
  const known = new Set(messages.map(({ msgId }) => msgId))
  return [...page.filter(({ msgId }) => !known.has(msgId)), ...messages]
}

/**
 * Brings the newest page in. It is right about its own stretch of time, but for what it can't know yet: the patient's
 * messages on their way, and whatever came or changed since it was asked for.
 */
export function withNewest<Message extends Said>(
  messages: readonly Message[],
  page: readonly Message[],
  cameSince: ReadonlySet<string>,
): Message[] {
  const known = new Map(messages.map(message => [message.msgId, message]))
  const told = new Set(page.map(({ msgId }) => msgId))
  const rest = messages.filter(({ msgId }) => !told.has(msgId))
  const isNews = (message: Message) => cameSince.has(message.msgId) || isOnItsWay(message)
  const beginning = beginningOf(page)
  const older = beginning ? rest.filter(each => !isNews(each) && timeOf(each) < timeOf(beginning)) : []
  /** What hasn't changed stays the same record, and isn't drawn again. */
  const present = (message: Message) => {
    const former = known.get(message.msgId)
    return former && (cameSince.has(former.msgId) || isSame(former, message)) ? former : message
  }
  return [...older, ...page.map(present), ...rest.filter(isNews)]
}

const isSame = (one: Said, other: Said) => JSON.stringify(one) === JSON.stringify(other)

/** Whether messages may be missing between the former ones and a page that came after a while. */
export function hasGap(messages: readonly Said[], page: readonly Said[]): boolean {
  const latest = messages.findLast(message => !isOnItsWay(message) && hasTime(message))
  const beginning = beginningOf(page)
  return latest !== undefined && beginning !== undefined && timeOf(beginning) > timeOf(latest)
}

/**
 * What is on its way and needs no file of the phone's, after the latest message before it: from there on the history tells
 * whether it has arrived.
 */
export function unsaidOf(messages: readonly ChatMessage[]): ChatMessage[] {
  const isUnsaid = (message: ChatMessage) => message.percent === undefined && isOnItsWay(message)
  const first = messages.findIndex(isUnsaid)
  if (first < 0) return []
  const former = messages.slice(0, first).findLast(message => !isOnItsWay(message) && hasTime(message))
  return [...(former ? [former] : []), ...messages.slice(first).filter(isUnsaid)]
}

/** What stands above a message: nothing when the one before it, or else the present, is within a minute. */
export function sysTime(message: Said, former?: Said): string {
  const time = timeOf(message)
  if (!time || Math.abs(time - (former ? timeOf(former) : Date.now())) <= 60_000) return ''
  const text = formateDate(time, 'm')
  return time > new Date().setHours(0, 0, 0, 0) ? text.slice(-5) : text
}
