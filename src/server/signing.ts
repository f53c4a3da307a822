import { md5 } from '@/utils/md5'

/** Values that look the same with and without percent-encoding: whoever stands between us and the clinic keeps them. */
const plain = /^[\w\-.!~*'()]*$/

export interface Signable {
  /** the address as it is sent, its query encoded */
  url: string
  /** the JSON text of a body; a form stays unsigned */
  body?: string
  ticket: string
  /** in milliseconds */
  time: number
  /** stands before and behind the signed text */
  frame: string
}

/** The headers by which the clinic sees that a request arrives as the app sent it. */
export function sign({ url, body = '', ticket, time, frame }: Signable): Record<string, string> {
  const signed = new Map<string, string>()
  const leftOut: string[] = []
  for (const piece of (url.split('?')[1] ?? '').split('&').filter(Boolean)) {
    const [name, value] = piece.split('=')
    if (value !== undefined && plain.test(value)) signed.set(name, value)
    else leftOut.push(name)
  }
  if (ticket) signed.set('ticket', ticket)
  signed.set('signTime', String(time))

  const names = [...signed.keys()].sort()
  const text = names.map(name => name + signed.get(name)).join('') + body
  return {
    signSecret: md5(frame + text + frame),
    signTime: String(time),
    'op-sign-list': ticket ? 'ticket,signTime' : 'signTime',
    'qex-sign-list': leftOut.join(','),
  }
}
