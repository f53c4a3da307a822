import { createHash } from 'node:crypto'
import type { Call } from './call.ts'

/**
 * Whether a call carries the digest of what it asks: the query (but for values that percent-encoding changes, which
 * the app lists), the time, the ticket and, unless it is a form, the body, between a text that only both sides know.
 */
export function isSigned(call: Call, secret = ''): boolean {
  const leftOut = call.header('qex-sign-list').split(',')
  const values = { ...call.query }
  for (const name of leftOut) delete values[name]
  values.signTime = call.header('signtime')
  if (call.header('ticket')) values.ticket = call.header('ticket')

  const parameters = Object.keys(values)
    .sort()
    .map(name => name + values[name])
  const body = call.method === 'POST' && !call.isForm ? call.text : ''
  const text = secret + parameters.join('') + body + secret
  return call.header('signsecret') === createHash('md5').update(text).digest('hex')
}
