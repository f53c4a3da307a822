/*
 * Decides what follows when a sale fails. The error is reduced to a name, and each name leads to a
 * message, another page, a booked reservation, the phone dialog or a new price. The sheet supplies
 * `askPrice` and `close`, and shows the dialog while `asksPhone` is true.
 */
import { ref } from 'vue'
import { openPage } from '@/app/openPage'
import type { Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { askChatPageJump } from '@/server/chatPageJump'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { refusal, RELOAD, showRefusal } from '@/server/reply'
import { pageUnderWay, videoOrderPage } from './nextPage'
import type { Purchase } from './purchase'
import { askStatus } from './requests'
import { takeUpReservation } from './reserve'

/** The clinic doesn't sell: the patient learns why, or is led to what they have already. */
export function useRefusals(sheet: {
  /** The price or the coupon no longer holds. */
  askPrice: () => Promise<void>
  close: () => void
}) {
  const page = usePage()
  const timer = useTimer()
  const { leaveFor } = useWayOn()
  /** The clinic can't reach the patient. */
  const asksPhone = ref(false)

  /** Leaves time to read why. */
  const pause = () => timer.pause(1500)

  async function openConsultation(topicId: string, purchase: Purchase, still: Still): Promise<void> {
    await still(pause())
    const jump = await still(askChatPageJump(topicId))
    const { sheet, unnamedPatientId } = purchase.occasion
    // A buyer without a record has an empty id. With `''` and an unnamed patient `p7`, the page is
    // sought for `p7`.
    const patientId = purchase.buyer.patientId || unnamedPatientId
    const underWay = pageUnderWay(jump, { patientId, doctorId: sheet.doctorId }, sheet.serviceType)
    if (underWay) void openPage(underWay)
  }

  async function refused(error: unknown, purchase: Purchase, still: Still): Promise<void> {
    const { name, code, message = '', data } = refusal(error, consultOrdersApi.consultPay)
    const { doctorId, serviceType } = purchase.occasion.sheet
    // The page loads anew.
    if (code === RELOAD) return sheet.close()
    // The shape of `data` depends on the name: a topic id for `UNDER_WAY`, an object with
    // `ongoingOrderId` for `VIDEO_UNDER_WAY`.
    switch (name) {
      case 'UNDER_WAY':
        if (purchase.offer.newInquiryFlow) await openConsultation(String(data), purchase, still)
        return
      case 'VIDEO_UNDER_WAY':
        await still(pause())
        await leaveFor(
          videoOrderPage({
            patientId: purchase.buyer.patientId,
            orderId: data?.ongoingOrderId ?? '',
            doctorId,
          }),
        )
        return
      case 'NOT_SOLD':
      case 'OTHER_UNDER_WAY':
        return showToast({ title: message, duration: 2000 })
      case 'BOOKED':
        // The refusal itself brings no booking record, so it is fetched here before the
        // reservation can lead on.
        return takeUpReservation(page, await still(askStatus(purchase)), serviceType === 'video', still)
      case 'NO_PHONE':
        // Nothing is retried here. Once the number is saved, `phoneSaved` in the sheet clears this
        // flag, ends the running checkout and pays again.
        asksPhone.value = true
        return
      case 'PRICE_CHANGED':
      case 'COUPON_GONE':
        // No coupon id is passed on, so the one that was refused isn't sent again and the clinic
        // proposes another.
        return sheet.askPrice()
      default:
        showRefusal(error)
    }
  }

  return { asksPhone, refused }
}
