import { getTicket } from '@/app/ticket'
import { settings } from '@/app/settings'

const { server, staticHost, secondStaticHost } = settings
const own = new Set([server, staticHost, secondStaticHost].map(address => new URL(address).origin))

/** Where a voice or film of a conversation plays. The clinic wants to know who hears it, and nobody else may. */
export function mediaAddress(stored = ''): string {
  if (!stored || !URL.canParse(stored, server)) return ''
  const address = new URL(stored, server)
  if (!own.has(address.origin)) return stored
  address.searchParams.set('ticket', getTicket())
  address.searchParams.set('system', '6')
  return address.href
}
