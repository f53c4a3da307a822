import { computed, ref, type Ref } from 'vue'
import { settle } from '@/payment/settle'
import { showToast } from '@/runtime/feedback'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { videoConsultApi } from '@/server/endpoints/videoConsult'
import { http } from '@/server/http'
import type { AfterPayment, ConsultPayResult } from '@/server/types/consult'
import { retryAsync } from '@/utils/retry'
import { reportOrder, type Occasion } from './events'
import { pageAfterPayment, type OrderIds } from './nextPage'
import { consultPayRequest, videoPayRequest, type Purchase } from './payRequest'
import type { useSaleCheck } from './useSaleCheck'

/** From the tap on the pay button to the page that follows the order. */
export function usePurchase(
  { mayBuy, answerRefusal }: ReturnType<typeof useSaleCheck>,
  isOpen: Readonly<Ref<boolean>>,
) {
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()
  const mask = useMask(6000)
  /** what was paid last, and where it leads */
  let paid: { occasion: Occasion; page: string } | undefined

  async function order(purchase: Purchase): Promise<ConsultPayResult | undefined> {
    const { video } = purchase.offer
    try {
      return await (video
        ? http.post(videoConsultApi.videoPay, videoPayRequest(purchase, video))
        : http.post(doctorConsultApi.consultPay, consultPayRequest(purchase)))
    } catch (error) {
      await answerRefusal(error, purchase)
    }
  }

  async function pageAfter(ids: OrderIds, { occasion, offer }: Purchase): Promise<string> {
    const { serviceType } = occasion.sheet
    if (!offer.newInquiryFlow) return pageAfterPayment(ids, serviceType)
    const { orderId } = ids
    const ask = () => http.get(doctorConsultApi.getJumpParamPostPayInquiry, { orderId })
    // Chat and order ask for what is missing as well.
    const answer = await retryAsync(ask, 3).catch((): AfterPayment => ({ patientProfileFinished: true }))
    return pageAfterPayment(ids, serviceType, answer)
  }

  const { submit: buy, busy: isBuying } = useSubmit(async (purchase: Purchase) => {
    // What is paid is never paid again.
    if (paid?.occasion === purchase.occasion) return leaveFor(paid.page)
    mask.cover('加载中...')
    try {
      await go(purchase)
    } finally {
      mask.uncover()
    }
  })

  async function go(purchase: Purchase): Promise<void> {
    const { offer, buyer, payChannel } = purchase
    const wasOpen = isOpen.value
    if (!offer.video && !(await mayBuy(purchase))) return
    const result = await order(purchase)
    if (!result) return
    // A person whom the clinic didn't know has a record from now on, also for another attempt.
    buyer.patientId ||= result.patientId
    const ids = { patientId: buyer.patientId, orderId: result.orderId, doctorId: offer.doctorId }
    void reportOrder(purchase.occasion, ids)
    if (!result.success) return showToast({ title: result.payInfo || '请求失败,请稍后再试', duration: 2000 })
    if (result.payInfo) {
      mask.uncover()
      // Whoever has turned away while the order was made doesn't want to pay it.
      if ((wasOpen && !isOpen.value) || !isHere()) return
    }
    if (!(await settle(result.payInfo, payChannel))) return
    mask.cover()
    const page = await pageAfter(ids, purchase)
    paid = { occasion: purchase.occasion, page }
    // The patient reads that the payment succeeded.
    if (result.payInfo) mask.uncover()
    await new Promise<void>(done => timer.after(1000, done))
    await leaveFor(page)
  }

  /** The pay button rests for three seconds after a tap, however soon the clinic answers. */
  const isResting = ref(false)

  async function buyByTap(purchase: Purchase): Promise<void> {
    if (isResting.value) return
    isResting.value = true
    timer.after(3000, () => (isResting.value = false))
    await buy(purchase)
  }

  return { buy, buyByTap, busy: computed(() => isBuying.value || isResting.value) }
}
