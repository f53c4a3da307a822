import { onScopeDispose, readonly, ref } from 'vue'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { onShow } from '@/runtime/hooks'
import { onLogin } from '@/server/login'

/** The patient's login as the page knows it, for what belongs to one person. Empty when nobody is logged in. */
export function useTicket() {
  const ticket = ref(getTicket())
  const look = () => void (ticket.value = getTicket())
  onShow(look)
  onScopeDispose(onLogin(look))
  onScopeDispose(onTicketDropped(look))
  return readonly(ticket)
}
