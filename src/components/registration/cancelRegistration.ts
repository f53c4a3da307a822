/*
 * Hands `sendsOnce` two functions: one posts the cancellation, the other reads from the order
 * whether it is cancelled. Both yield the order's id on success.
 */
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { registrationsApi } from '@/server/endpoints/registrations'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import { CANCELLED } from './status'

interface Cancellation {
  doctorId: string
  orderId: string
  reason?: string
}

/** Gives a registration back. Yields its id. */
export const cancelRegistration = sendsOnce(
  async (cancellation: Cancellation) => {
    await http.post(registrationsApi.appointmentRefund, cancellation)
    return cancellation.orderId
  },
  async ({ orderId }) => {
    const order = await http.get(registrationOrdersApi.getAppointmentOrderDetail, { orderId })
    // The status for cancelled is 0, so it is compared strictly; a missing order gives undefined.
    return order?.baseInfoVO.status === CANCELLED ? orderId : undefined
  },
)
