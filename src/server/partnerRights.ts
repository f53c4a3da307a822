import { getTicket, onTicketDropped } from '@/app/ticket'
import { usePartnerStore } from '@/store/partner'
import { homeSearchApi } from './endpoints/homeSearch'
import { http } from './http'

/** Asks anew what partners grant the patient. A failure leaves what is known. */
export async function reloadPartnerRights(): Promise<void> {
  const ticket = getTicket()
  try {
    const rights = await http.get(homeSearchApi.listPatientDoctorActivity)
    if (ticket === getTicket()) usePartnerStore().acts = rights?.rightTypeIds ?? []
  } catch {
    // Nothing in sight depends on it alone.
  }
}

onTicketDropped(() => (usePartnerStore().acts = []))
