import { getTicket } from '@/app/ticket'
import { settings } from '@/app/settings'
import { urlOf } from '@/utils/text'

const { server, staticHost, secondStaticHost } = settings
const own = new Set([server, staticHost, secondStaticHost].map(address => new URL(address).origin))

/** Where a voice or film of a conversation plays. The clinic wants to know who hears it, and nobody else may. */
export function mediaAddress(stored = ''): string {
  const address = stored ? urlOf(stored, server) : undefined
  if (!address) return ''
  if (!own.has(address.origin)) return stored
  address.searchParams.set('ticket', getTicket())
  address.searchParams.set('system', '6')
  return address.href
}
