import { dropTicket } from '@/app/ticket'
import { storage } from '@/runtime/storage'
import { usePartnerStore } from '@/store/partner'

/** Nothing on the phone remembers the person any more. */
export function leaveAccount(): void {
  dropTicket()
  storage.clear()
  usePartnerStore().acts = []
}
