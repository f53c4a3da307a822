/*
 * Carries the patient from the pay button to the page of the order. A tap first deals with
 * whatever is missing, then asks the clinic, whose answer opens an alert or the confirmation. From
 * there pay lets the patient pick a channel and hands over to the checkout, which calls order, and
 * next once it is paid. The choice, the sale and the obstacle belong to the purchase and are read
 * afresh at each step.
 */
import { computed, reactive, ref, toRef } from 'vue'
import { countHit } from '@/analytics/clicks'
import { MARKETING_REFFER } from '@/analytics/labels'
import { payTypeList } from '@/payment/channels'
import { useCheckout } from '@/payment/useCheckout'
import { showActionSheet, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { useDraft } from '@/runtime/use/useDraft'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { BuyHerbOrder } from '@/server/types/singlePurchase'
import { confirmPaid, untilPaid } from '../confirmPaid'
import { FOR_PATIENTS } from '../header'
import type { Confirmation } from './useConfirmation'
import type { SingleAlerts } from './useSingleAlerts'
import type { SingleEvents } from './useSingleEvents'
import { chosenMedicine, type Obstacle, type SinglePurchase } from './useSinglePurchase'

/** An order with what its next page has to know. */
interface Made extends BuyHerbOrder {
  orderId: string
  detailId?: string
  /** for whom and by whom it was prescribed */
  paidText: string
}

interface Surroundings {
  query: Routes['pages/order/medicine/indexOld']
  purchase: SinglePurchase
  confirmation: Confirmation
  events: SingleEvents
  alerts: SingleAlerts
  addAddress: () => void
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
}

/** From the pay button to the order: the clinic agrees, the patient reads it all once more, and pays. */
export function useSinglePayment({
  query,
  purchase,
  confirmation: { confirmReply, isConfirming, confirmOrder },
  events,
  alerts,
  addAddress,
  stayAway,
}: Surroundings) {
  const { diagnosisId = '', shareKey, videoOrderId = '', fromPage = '' } = query
  const { choice, baseInfo, sale, obstacle } = purchase
  // Both the confirmation and the order are posted with these.
  const options = { ...FOR_PATIENTS, query: { diagnosisId } }
  const page = usePage()
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()

  const told = reactive({ remark: '' })
  // The draft is kept under the prescription's id, so a remark for one doesn't turn up at another.
  const draft = useDraft('remark', diagnosisId, told)
  draft.open()
  const payChannel = ref<string | null>(null)

  /** It may be from somebody else's link: what is paid there is nothing that this patient could follow. */
  const paidText = () =>
    `您已支付${baseInfo.value?.doctorName ?? ''}医生为${baseInfo.value?.patientName ?? ''}开具的处方`

  // Draft and remembered choice are dropped first, as they have served their purpose. Whoever paid
  // through a shared link gets a closing message, while the patient goes on to the order.
  async function next(made: Made): Promise<void> {
    draft.settle()
    chosenMedicine.forget(diagnosisId)
    await untilPaid(made)
    if (shareKey) return leaveFor('pages/order/medicine/expired', { msg: made.paidText })
    await timer.pause(800)
    // The patient may have left during the pause, and must not be pulled to another page.
    if (!(await isHere())) return
    stayAway()
    await leaveFor('pages/order/medicine/orderDetail', { orderId: made.detailId, videoOrderId, fromPage })
  }

  async function order(channel: string): Promise<Made | undefined> {
    const body = {
      ...choice,
      remark: told.remark,
      channel,
      orderChannel: '6',
      buySource: MARKETING_REFFER[query.source ?? ''],
    } as const
    // Noted before the request, so that a sale that changes meanwhile can't alter which id is
    // used.
    const isWithVisit = sale.value.reserve?.selected
    const made = await http.post(singlePurchaseApi.herbOrderPay, body, options)
    if (!made) return
    const { orderId = '', herbOrderId } = made
    // With a visit the order page needs the id of the medicine alone: for orderId "A" and
    // herbOrderId "B" detailId is "B", and without a visit it is "A". The text is fixed here too,
    // so later changes to baseInfo don't touch it.
    return { ...made, orderId, detailId: isWithVisit ? herbOrderId : orderId, paidText: paidText() }
  }

  // A refusal with a name goes to the purchase, which can deal with it; anything else is just
  // shown.
  function refused(error: unknown): void {
    const reply = refusal(error, singlePurchaseApi.herbOrderPay)
    if (reply.name) purchase.refuse(reply)
    else showRefusal(error)
  }

  // Undefined while the price is an obstacle or there is no fee, so the checkout has nothing to
  // order.
  const wanted = computed(() => {
    const { fee } = sale.value
    return obstacle.value !== 'price' && fee ? { fee, payChannel: payChannel.value } : undefined
  })
  const checkout = useCheckout({
    name: `single medicine ${diagnosisId}`,
    wish: () => wanted.value,
    order: async ({ payChannel }, still) => {
      // The price is checked once more right before ordering; if it no longer holds, no order is
      // made.
      if (!(await still(purchase.isStillPrice()))) return
      const made = await order(payChannel ?? '')
      // The events read this id, so it is set as soon as the order is known, and emptied if none
      // came back.
      events.orderId.value = made?.orderId ?? ''
      return made
    },
    refused,
    confirmed: confirmPaid,
    unpaid: () => void purchase.reload(),
    next,
  })

  /** What a tap on the pay button does as long as something is missing. */
  const remedies: Record<Obstacle, () => unknown> = {
    // The Record type makes the compiler ask for a remedy whenever an Obstacle is added.
    price: () => purchase.renew(),
    copies: () => showToast({ title: '请您设置购买份数' }),
    address: addAddress,
    form: () => showToast({ title: '请先选择药状' }),
    courier: () => showToast({ title: '请选择配送方式' }),
  }

  function clickToCharge(): void {
    // What is paid skips the checks and the counting, and goes straight back to the checkout.
    if (checkout.isPaid.value) return void checkout.pay()
    void events.tappedPay()
    countHit('diagnosisPageBuy')
    if (obstacle.value) return void remedies[obstacle.value]()
    void checkout.proceed(async (_, still) => {
      const { packageType, herbStatus, postCompany, pharmacyId, numberOfCopies, doctorId, addressId } = choice
      const asked = { diagnosisId, packageType, herbStatus, postCompany, pharmacyId, numberOfCopies }
      // A payer from a shared link also sends the key, the doctor and the address from the choice.
      const request = shareKey ? { ...asked, doctorId, shareKey, addressId } : asked
      const reply = await still(http.post(singlePurchaseApi.buyHerbConfirm, request, options))
      if (!reply) return
      // Stored before the condition is looked at, because an answer to that alert may call
      // confirmOrder(true), which copies this reply without its condition.
      confirmReply.value = reply
      const { prescClickConditionVo: condition } = reply
      if (condition?.intercept) alerts.showCondition(condition)
      else confirmOrder()
    })
  }

  async function pay(): Promise<void> {
    isConfirming.value = false
    const outer = sale.value.forms.outerPackageVOS?.find(({ packageIsSelected }) => packageIsSelected)
    // The order body spreads choice, so the outer package has to be in it before the checkout
    // starts; "0" stands for none selected.
    choice.outerPackageType = outer?.id ?? '0'
    events.confirmed()
    const items = payTypeList.map(({ payment }) => payment)
    const way = await showActionSheet(page, items).catch(() => undefined)
    // Compared with undefined because the first channel has index 0. A dismissed sheet ends here
    // without an order.
    if (way === undefined || !(await isHere())) return
    // Set before the checkout is called, since its wish reads the channel from here.
    payChannel.value = payTypeList[way].channel
    await checkout.pay()
  }

  /** The page comes back into view: what is paid leads on, and neither a payment nor a login under way is disturbed. */
  async function reload(): Promise<void> {
    if (checkout.busy.value || (page.sheet.value && baseInfo.value)) return
    // A reload is needed only if the checkout had nothing to resume.
    if (!(await checkout.resume())) void purchase.reload()
  }

  return {
    remark: toRef(told, 'remark'),
    clickToCharge,
    pay,
    reload,
    isPaid: checkout.isPaid,
    busy: checkout.busy,
  }
}
