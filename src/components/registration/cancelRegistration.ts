import { appointmentHerbApi } from '@/server/endpoints/appointmentHerb'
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
    await http.post(appointmentHerbApi.appointmentRefund, cancellation)
    return cancellation.orderId
  },
  async ({ orderId }) => {
    const order = await http.get(appointmentHerbApi.getAppointmentOrderDetail, { orderId })
    return order?.baseInfoVO.status === CANCELLED ? orderId : undefined
  },
)
