import { personLeft } from '@/runtime/person'
import { cookie, storage } from '@/runtime/storage'
import { globalData } from './globalData'
import { settings } from './settings'

declare module '@/runtime/storage' {
  interface StorageKeys {
    ticket: string
    ticketTime: number
    /** whose login it is or, without one, was last; "unknown" when it ended before the clinic had said so */
    personId: string
  }
}

/** What whoever is called hears when the login has ended, before the next page offers a new one. */
export const LOGIN_ENDED = '登录已过期，请重新登录'

const host = () => settings.server.replace(/^https?:\/\//, '')

/** The patient's login; the empty text when nobody is logged in. */
export function getTicket(): string {
  return globalData.ticket || storage.get('ticket')
}

export function keepTicket(ticket: string, personId?: string): void {
  globalData.ticket = ticket
  if (personId) storage.set('personId', personId)
  else storage.remove('personId')
  storage.set('ticket', ticket)
  storage.set('ticketTime', Date.now())
  cookie.set('ticket', ticket, host())
}

/** The one way out of a login: nothing that belonged to the former patient stays open. */
export function dropTicket(): void {
  if (getTicket() && !storage.get('personId')) storage.set('personId', 'unknown')
  globalData.ticket = ''
  storage.remove('ticket')
  storage.remove('ticketTime')
  cookie.set('ticket', '', host())
  personLeft.emit()
}

/** For what carries the patient's person elsewhere, such as an open socket. The result ends the listening. */
export const onTicketDropped = (listener: () => void): (() => void) => personLeft.on(listener)
