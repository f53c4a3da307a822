import { getTicket, onTicketDropped } from '@/app/ticket'
import { usePartnerStore } from '@/store/partner'
import { accountsApi } from './endpoints/accounts'
import { http } from './http'

/** Asks anew what partners grant the patient. A failure leaves what is known. */
export async function reloadPartnerRights(): Promise<void> {
  const ticket = getTicket()
  try {
    const rights = await http.get(accountsApi.listPatientDoctorActivity)
    if (ticket === getTicket()) usePartnerStore().acts = rights?.rightTypeIds ?? []
  } catch {
    // Nothing in sight depends on it alone.
  }
}

onTicketDropped(() => (usePartnerStore().acts = []))
