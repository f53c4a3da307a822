import { computed, onScopeDispose } from 'vue'
import { onTicketDropped } from '@/app/ticket'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { http } from '@/server/http'
import { REGISTRATION_ORDER_STATUS, WAITING } from './status'
import './events'

/**
 * A registration as it stands: whoever comes back from cancelling it sees what became of it, also when the clinic's
 * answer was slow or got lost.
 */
export function useBookedRegistration(orderId: string) {
  const order = useRecord(
    async () => {
      const detail = await http.get(registrationOrdersApi.getAppointmentOrderDetail, { orderId })
      if (!detail?.baseInfoVO) throw new Error('There is no registration.')
      return detail
    },
    { when: 'show' },
  )
  // Whoever logs in next may be somebody else.
  onScopeDispose(onTicketDropped(() => order.data && void order.load()))
  useBus('appointmentRefund', () => void order.load())

  const status = computed(() => order.data?.baseInfoVO.status ?? WAITING)
  const isOver = computed(() => status.value in REGISTRATION_ORDER_STATUS)
  return { order, status, isOver }
}
