import { visitOrdersApi } from '@/server/endpoints/visitOrders'
import { http } from '@/server/http'
import type { VisitDetailRequest } from '@/server/types/visit'

/** A booked visit or treatment names the time of its payment once there is one. */
export async function isVisitPaid(
  orderId: string,
  meetType: VisitDetailRequest['meetType'],
): Promise<boolean> {
  const question = { recordId: '', orderId, meetType }
  const visit = await http.get(visitOrdersApi.getMeetDetail, question, { silent: true })
  return Boolean(visit.paySuccessTime)
}
