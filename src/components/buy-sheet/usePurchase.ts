import { isChatOrderPaid } from '@/payment/isChatOrderPaid'
import { useCheckout, type Still } from '@/payment/useCheckout'
import type { PageAddress } from '@/runtime/address'
import { usePage } from '@/runtime/hooks'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type { AfterPayment, ConsultPayResult } from '@/server/types/consult'
import { retryAsync } from '@/utils/retry'
import { RESERVE } from './buyServiceConstants'
import { reportOrder } from './events'
import { consultationWith, pageAfterPayment, type OrderIds, type SoldConsultation } from './nextPage'
import { consultPayRequest, videoPayRequest } from './payRequest'
import type { Purchase } from './purchase'
import { askSale, askStatus, findNameless } from './requests'
import { takeUpReservation } from './reserve'
import type { useRefusals } from './useRefusals'

const idsOf = ({ orderId }: ConsultPayResult, { buyer, offer }: Purchase): OrderIds => ({
  patientId: buyer.patientId,
  orderId,
  doctorId: offer.doctorId,
})

async function pageAfter({
  patientId,
  orderId,
  doctorId,
  serviceType,
  newInquiryFlow,
}: SoldConsultation): Promise<PageAddress> {
  const ids = { patientId, orderId, doctorId }
  if (!newInquiryFlow) return pageAfterPayment(ids, serviceType)
  // The clinic may learn of the payment a little later than the patient.
  const ask = () => http.get(consultOrdersApi.getJumpParamPostPayInquiry, { orderId }, { silent: true })
  // Chat and order ask for what is missing as well.
  const answer = await retryAsync(ask, 3).catch((): AfterPayment => ({ patientProfileFinished: true }))
  return pageAfterPayment(ids, serviceType, answer)
}

/** From the chosen patient to the page that follows the order. */
export function usePurchase(
  wish: () => Purchase | undefined,
  refused: ReturnType<typeof useRefusals>['refused'],
) {
  const page = usePage()
  const { leaveFor } = useWayOn()

  /** Before the price: a reservation comes first. */
  async function mayChoose(purchase: Purchase, still: Still): Promise<boolean> {
    const status = await still(askStatus(purchase))
    if (status.status !== RESERVE) await still(askSale(purchase))
    else await takeUpReservation(page, status, purchase.occasion.sheet.serviceType === 'video', still)
    return status.status !== RESERVE
  }

  /** What needs no payment is ordered with this. */
  const make = sendsOnce(
    (purchase: Purchase) =>
      purchase.offer.video
        ? http.post(consultOrdersApi.videoPay, videoPayRequest(purchase, purchase.offer.video))
        : http.post(consultOrdersApi.consultPay, consultPayRequest(purchase)),
    async purchase => {
      const { doctorId, serviceType } = purchase.occasion.sheet
      purchase.buyer.patientId ||= await findNameless(doctorId, serviceType)
      // Whoever has the consultation can't buy it again: the refusal leads them there.
      await askSale(purchase)
      return undefined
    },
  )

  async function order(purchase: Purchase, still: Still): Promise<SoldConsultation> {
    const { occasion, offer, buyer } = purchase
    if (!offer.video) await still(askSale(purchase))
    const result = await still(make(purchase))
    // A person whom the clinic didn't know has a record from now on, also for another attempt.
    buyer.patientId ||= result.patientId
    const ids = idsOf(result, purchase)
    void reportOrder(occasion, ids)
    const { newInquiryFlow } = offer
    const { serviceType } = occasion.sheet
    // Without a number the clinic doesn't sell here.
    return { ...result, ...ids, serviceType, newInquiryFlow, hasPhone: true }
  }

  async function next(sold: SoldConsultation, known: () => Promise<void>): Promise<void> {
    await known()
    await leaveFor(await pageAfter(sold))
  }

  const checkout = useCheckout({
    name() {
      const { sheet } = wish()?.occasion ?? {}
      return sheet && consultationWith(sheet.doctorId)
    },
    wish,
    order,
    refused,
    confirmed: isChatOrderPaid,
    next,
    rest: 3000,
  })
  return { ...checkout, mayChoose }
}
