import { adviceAddress } from '@/app/webPages'
import { pageAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import { chatServicesApi } from '@/server/endpoints/chatServices'
import { http } from '@/server/http'
import type { ChatMessage } from '@/server/types/chat'
import { useChat } from '../chat'
import { useCardTap } from '../useCardTap'
import { isSet, planOf } from './plan'

/** How far the clinic says a treatment plan is. With any other number it has nothing to show. */
const STATUS = { UNPAID: 0, PAID: 1, TO_READ: 2, EXPIRED: 3, DETAIL: 6, ORDERED: 7 } as const

/** A tap on a treatment plan leads to where it is bought, or to its order. */
export function usePlanTap(plan: () => ChatMessage) {
  const chat = useChat()

  return useCardTap(async () => {
    const { msgId: diagnosisId, msgPayload = {} } = plan()
    const { prescMsgVo = {}, latestHerbOrderId } = msgPayload
    if (chat.isReadOnly) return
    if (isSet(prescMsgVo.secretPresc) && prescMsgVo.herbOrderId)
      return pageAddress('pages/order/medicine/orderDetail', { orderId: prescMsgVo.herbOrderId })
    if (planOf(plan()).isWithdrawn) return

    switch (Number(await http.get(chatServicesApi.getDiagnosisStatus, { diagnosisId }))) {
      case STATUS.UNPAID:
        return pageAddress('pages/order/medicine/index', { entry: 'chat', diagnosisId })
      case STATUS.PAID:
      case STATUS.ORDERED:
        return pageAddress('pages/order/medicine/orderDetail', { orderId: latestHerbOrderId })
      case STATUS.TO_READ:
        return pageAddress('pages/common/webView', { webView: adviceAddress({ diagnosisId }) })
      case STATUS.EXPIRED:
        return showToast({ title: '当前药方已失效，请联系医生' })
      case STATUS.DETAIL:
        return pageAddress('pages/order/medicine/treatmentDetail', { diagnosisId })
    }
  })
}
