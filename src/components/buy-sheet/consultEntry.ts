import { openPage } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { isStillOn, topPage } from '@/runtime/pages'
import { consultEntryApi } from '@/server/endpoints/consultEntry'
import { http } from '@/server/http'
import type { ConsultType } from '@/server/types/consult'

/**
 * Lets a patient tell what hurts before they buy: about an illness that they have told of before, or a new one. False
 * when no page has opened: the caller goes on with its purchase. Whoever has left meanwhile is led nowhere.
 */
export async function isNewConsult(
  doctorId: string,
  orderType: ConsultType,
  doctorName = '',
): Promise<boolean> {
  const page = topPage()
  const process = await http
    .get(consultEntryApi.consultProcess, { doctorId, orderType }, { silent: true })
    .catch(() => undefined)
  if (page && !(await isStillOn(page))) return true
  // The entry page asks for the login itself.
  if (!getTicket() || process?.hasHistorySnapshot) {
    await openPage('pages/consult/entry', { doctorName, doctorId, inquiryType: orderType })
    return true
  }
  const record = { doctorId, sourceType: 0, serviceType: orderType } as const
  const { snapshotId } = (await http.post(consultEntryApi.createConsultSnapshot, record)) ?? {}
  if (page && !(await isStillOn(page))) return true
  if (!snapshotId) return false
  const query = { snapshotId, create: true, doctorId, inquiryType: orderType, sourceType: 0 }
  await openPage('pages/consult/patientInfo', query)
  return true
}
