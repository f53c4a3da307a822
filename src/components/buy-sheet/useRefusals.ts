import { ref } from 'vue'
import { openPage } from '@/app/openPage'
import type { Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { askChatPageJump } from '@/server/chatPageJump'
import { refusal, showRefusal } from '@/server/reply'
import { pageUnderWay, videoOrderPage } from './nextPage'
import type { Purchase } from './purchase'
import { askStatus } from './requests'
import { takeUpReservation } from './reserve'

const ongoingOrderOf = (data: unknown): string =>
  typeof data === 'object' && data && 'ongoingOrderId' in data ? String(data.ongoingOrderId) : ''

/** The clinic doesn't sell: the patient learns why, or is led to what they have already. */
export function useRefusals(sheet: {
  /** The price or the coupon no longer holds. */
  askPrice: () => Promise<void>
  close: () => void
}) {
  const timer = useTimer()
  const { leaveFor } = useWayOn()
  /** The clinic can't reach the patient: a first phone number is asked for, or another one. */
  const phoneDialog = ref<'add' | 'change'>()

  /** Leaves time to read why. */
  const pause = () => timer.pause(1500)

  async function openConsultation(topicId: string, purchase: Purchase, still: Still): Promise<void> {
    await still(pause())
    const jump = await still(askChatPageJump(topicId))
    const { sheet, unnamedPatientId } = purchase.occasion
    const patientId = purchase.buyer.patientId || unnamedPatientId
    const page = pageUnderWay(jump, { patientId, doctorId: sheet.doctorId }, sheet.serviceType)
    if (page) void openPage(page)
  }

  async function refused(error: unknown, purchase: Purchase, still: Still): Promise<void> {
    const { code, message = '', data } = refusal(error)
    const { doctorId, serviceType } = purchase.occasion.sheet
    switch (code) {
      // A consultation by text or phone is under way.
      case 40039:
        if (purchase.offer.newInquiryFlow) await openConsultation(String(data), purchase, still)
        return
      // One by video is.
      case 40040:
        await still(pause())
        await leaveFor(
          videoOrderPage({ patientId: purchase.buyer.patientId, orderId: ongoingOrderOf(data), doctorId }),
        )
        return
      case 40001:
      case 140001:
        return showToast({ title: message, duration: 2000 })
      case 130019:
        return takeUpReservation(await still(askStatus(purchase)), serviceType === 'video', still)
      case 140032:
        phoneDialog.value = purchase.occasion.isNewPatient ? 'add' : 'change'
        return
      case 40006:
      case 11022:
        return sheet.askPrice()
      // The page loads anew.
      case -4:
        return sheet.close()
      default:
        showRefusal(error)
    }
  }

  return { phoneDialog, refused }
}
