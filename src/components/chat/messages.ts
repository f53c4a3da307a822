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

const timeOf = ({ msgTime = 0 }: Said): number => Number(msgTime)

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
  const told = new Set(page.map(({ msgId }) => msgId))
  const changed = new Map(messages.filter(each => cameSince.has(each.msgId)).map(each => [each.msgId, each]))
  const rest = messages.filter(({ msgId }) => !told.has(msgId))
  const isNews = (message: Message) => changed.has(message.msgId) || message.sendOver === false
  const older = page.length ? rest.filter(each => !isNews(each) && timeOf(each) < timeOf(page[0])) : []
  return [...older, ...page.map(each => changed.get(each.msgId) ?? each), ...rest.filter(isNews)]
}

/** Whether messages may be missing between the former ones and a page that came after a while. */
export function hasGap(messages: readonly Said[], page: readonly Said[]): boolean {
  const latest = messages.findLast(({ sendOver }) => sendOver !== false)
  return latest !== undefined && page.length > 0 && timeOf(page[0]) > timeOf(latest)
}

/** What stands above a message: nothing when the one before it, or else the present, is within a minute. */
export function sysTime(message: Said, former?: Said): string {
  const time = timeOf(message)
  if (!time || Math.abs(time - (former ? timeOf(former) : Date.now())) <= 60_000) return ''
  const text = formateDate(time, 'm')
  return time > new Date().setHours(0, 0, 0, 0) ? text.slice(-5) : text
}
