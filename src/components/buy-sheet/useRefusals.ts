import { ref } from 'vue'
import { navigateTo, redirectTo } from '@/runtime/pages'
import { useTimer } from '@/runtime/use/useTimer'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { ConsultStatusDetail } from '@/server/types/order'
import { pageUnderWay, videoOrderPage } from './nextPage'
import type { Purchase } from './payRequest'
import { takeUpReservation } from './reserve'

/** What this patient has with the doctor already. */
export function askStatus({ occasion, buyer }: Purchase): Promise<ConsultStatusDetail> {
  const { doctorId, serviceType: orderType } = occasion.sheet
  const { patientId } = buyer
  return http.get(videoConsultApi.getDPConsultStatusDetail, { patientId, doctorId, orderType })
}

const ongoingOrderOf = (data: unknown): string =>
  typeof data === 'object' && data && 'ongoingOrderId' in data ? String(data.ongoingOrderId) : ''

/** What follows when the clinic doesn't sell: the patient learns why, or is led to what they have already. */
export function useRefusals(sheet: {
  /** The price or the coupon no longer holds. */
  askPrice: () => Promise<void>
  close: () => void
}) {
  const timer = useTimer()
  /** The clinic can't reach the patient: a first phone number is asked for, or another one. */
  const phoneDialog = ref<'add' | 'change'>()

  /** Leaves time to read why. */
  const pause = () => new Promise<void>(done => timer.after(1500, done))

  async function openConsultation(topicId: string, { occasion, buyer }: Purchase): Promise<void> {
    await pause()
    const { pageJumpParam } = await http.get(chatTriageApi.chatPageJump, { topicId })
    const { sheet, unnamedPatientId } = occasion
    const patientId = buyer.patientId || unnamedPatientId
    const page = pageUnderWay(pageJumpParam, { patientId, doctorId: sheet.doctorId }, sheet.serviceType)
    if (page) void navigateTo(page)
  }

  async function answerRefusal(
    error: unknown,
    purchase: Purchase,
    status?: ConsultStatusDetail,
  ): Promise<void> {
    const { code, data } = refusal(error)
    const { doctorId, serviceType } = purchase.occasion.sheet
    switch (code) {
      // A consultation by text or phone is under way.
      case 40039:
        if (purchase.offer.newInquiryFlow) await openConsultation(String(data), purchase)
        return
      // One by video is.
      case 40040:
        await pause()
        await redirectTo(
          videoOrderPage({ patientId: purchase.buyer.patientId, orderId: ongoingOrderOf(data), doctorId }),
        )
        return
      case 130019:
        return takeUpReservation(status ?? (await askStatus(purchase)), serviceType === 'video')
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

  return { phoneDialog, answerRefusal }
}
