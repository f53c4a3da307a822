import { getTicket } from '@/app/ticket'
import { settings } from '@/app/settings'

/** Where a voice or film of a conversation plays. The clinic wants to know who hears it, and nobody else may. */
export function mediaAddress(stored = ''): string {
  if (!stored) return ''
  const address = new URL(stored, settings.server)
  if (address.origin !== new URL(settings.server).origin) return stored
  address.searchParams.set('ticket', getTicket())
  address.searchParams.set('system', '6')
  return address.href
}
