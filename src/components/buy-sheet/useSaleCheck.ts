/*
 * Asks the clinic whether a patient may buy, and acts on a refusal. `mayChoose` looks for a
 * reservation first and otherwise goes on to `mayBuy`, which hands an error to `answerRefusal`.
 * The booking status travels along this path so that it needn't be fetched twice. The result is
 * true only when the clinic agrees; after a refusal, the answer to it has run before false is
 * returned.
 */
import { ref } from 'vue'
import { openPage } from '@/app/openPage'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { ConsultStatusDetail } from '@/server/types/order'
import { RESERVE } from './buyServiceConstants'
import { pageUnderWay, videoOrderPage } from './nextPage'
import type { Purchase } from './payRequest'
import { enterFromOf } from './requests'
import { takeUpReservation } from './reserve'

/**
 * Gives an empty string for null, for a plain string and for an object without the field; `{
 * ongoingOrderId: 12 }` gives `'12'`. The check for null is needed because its `typeof` is also
 * `'object'`.
 */
const ongoingOrderOf = (data: unknown): string =>
  typeof data === 'object' && data && 'ongoingOrderId' in data ? String(data.ongoingOrderId) : ''

/** Does the clinic sell this? If not, the patient learns why, or is led to what they have already. */
export function useSaleCheck(sheet: {
  /** The price or the coupon no longer holds. */
  askPrice: () => Promise<void>
  close: () => void
}) {
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()
  /** The clinic can't reach the patient: a first phone number is asked for, or another one. */
  const phoneDialog = ref<'add' | 'change'>()

  /** Leaves time to read why. */
  const pause = () => new Promise<void>(done => timer.after(1500, done))

  /** What this patient has with the doctor already. */
  function askStatus({ occasion, buyer }: Purchase): Promise<ConsultStatusDetail> {
    const { doctorId, serviceType: orderType } = occasion.sheet
    const { patientId } = buyer
    return http.get(videoConsultApi.getDPConsultStatusDetail, { patientId, doctorId, orderType })
  }

  /** Before the price: a reservation comes first. */
  async function mayChoose(purchase: Purchase): Promise<boolean> {
    // This request stands outside any try block: if it fails, `mayChoose` rejects instead of
    // returning false.
    const status = await askStatus(purchase)
    if (status.status !== RESERVE) return mayBuy(purchase, status)
    await takeUpReservation(status, purchase.occasion.sheet.serviceType === 'video')
    return false
  }

  async function mayBuy(purchase: Purchase, status?: ConsultStatusDetail): Promise<boolean> {
    const { sheet } = purchase.occasion
    const { doctorId, serviceType: type } = sheet
    const { patientId, preBind } = purchase.buyer
    // The sheet's own `enterFrom` is never sent here: the field is either the Kunming constant or
    // undefined.
    const enterFrom = sheet.isKunming ? enterFromOf(sheet) : undefined
    const consult = { doctorId, bindPatientId: patientId, preBind, type, enterFrom }
    try {
      if (type === 'video') await http.get(doctorConsultApi.canBuyVideoOrder, { patientId, doctorId })
      else await http.get(doctorConsultApi.canBuyInquiry, consult)
      // The reply isn't read. That the request succeeds is the consent, and a rejection is the
      // refusal.
      return true
    } catch (error) {
      // Awaited, so the caller gets false only after the pauses and requests of the answer are
      // over. An error thrown in there rejects `mayBuy` itself.
      await answerRefusal(error, purchase, status)
      return false
    }
  }

  async function openConsultation(topicId: string, { occasion, buyer }: Purchase): Promise<void> {
    await pause()
    const { pageJumpParam } = await http.get(chatTriageApi.chatPageJump, { topicId })
    const { sheet, unnamedPatientId } = occasion
    // For a buyer without a record the id is empty, and the unnamed patient of the account stands
    // in.
    const patientId = buyer.patientId || unnamedPatientId
    const page = pageUnderWay(pageJumpParam, { patientId, doctorId: sheet.doctorId }, sheet.serviceType)
    // `isHere` is asked last because a pause and a request lie between the refusal and this point.
    if (page && isHere()) void openPage(page)
  }

  async function answerRefusal(
    error: unknown,
    purchase: Purchase,
    status?: ConsultStatusDetail,
  ): Promise<void> {
    // `data` stays unknown because its shape differs by code: one case turns it into a topic id,
    // another reads an order id from it.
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
        await leaveFor(
          videoOrderPage({ patientId: purchase.buyer.patientId, orderId: ongoingOrderOf(data), doctorId }),
        )
        return
      case 130019:
        // `mayBuy` and `answerRefusal` can be called without a status; only then is it fetched
        // here.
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

  return { phoneDialog, mayChoose, mayBuy, answerRefusal }
}
