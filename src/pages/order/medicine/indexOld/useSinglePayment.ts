import { computed, reactive, ref, shallowRef, toRef } from 'vue'
import { countHit } from '@/analytics/clicks'
import { MARKETING_REFFER } from '@/analytics/labels'
import { payTypeList } from '@/payment/channels'
import { useCheckout } from '@/payment/useCheckout'
import { showActionSheet, showToast } from '@/runtime/feedback'
import { onHide, usePage } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { useDraft } from '@/runtime/use/useDraft'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { BuyHerbOrder, ConfirmReply, PrescClickCondition } from '@/server/types/singlePurchase'
import { confirmPaid, untilPaid } from '../confirmPaid'
import { FOR_PATIENTS } from '../header'
import type { SingleEvents } from './useSingleEvents'
import { chosenMedicine, type SinglePurchase } from './useSinglePurchase'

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
  /** says what there is to know before the order */
  warn: (condition: PrescClickCondition) => void
  events: SingleEvents
  addAddress: () => void
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
}

/** From the pay button to the order: the clinic agrees, the patient reads it all once more, and pays. */
export function useSinglePayment({ query, purchase, warn, events, addAddress, stayAway }: Surroundings) {
  const { diagnosisId = '', shareKey, videoOrderId = '', fromPage = '' } = query
  const { choice, baseInfo, address, forms, drugForm, courier, feeEntity, reserve, isPriced } = purchase
  const options = { ...FOR_PATIENTS, query: { diagnosisId } }
  const page = usePage()
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()

  const told = reactive({ remark: '' })
  const draft = useDraft('remark', diagnosisId, told)
  draft.open()
  /** The number in the field isn't accepted yet. */
  const isCounting = ref(false)
  const confirmation = shallowRef<ConfirmReply>()
  const isConfirming = ref(false)
  const payChannel = ref<string | null>(null)

  /** It may be from somebody else's link: what is paid there is nothing that this patient could follow. */
  const paidText = () =>
    `您已支付${baseInfo.value?.doctorName ?? ''}医生为${baseInfo.value?.patientName ?? ''}开具的处方`

  async function next(made: Made): Promise<void> {
    draft.settle()
    chosenMedicine.forget(diagnosisId)
    await untilPaid(made)
    if (shareKey) return leaveFor('pages/order/medicine/expired', { msg: made.paidText })
    await timer.pause(800)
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
    const isWithVisit = reserve.value?.selected
    const made = await http.post(singlePurchaseApi.herbOrderPay, body, options)
    if (!made) return
    const { orderId = '', herbOrderId } = made
    return { ...made, orderId, detailId: isWithVisit ? herbOrderId : orderId, paidText: paidText() }
  }

  function refused(error: unknown): void {
    const reply = refusal(error, singlePurchaseApi.herbOrderPay)
    if (reply.name) purchase.refuse(reply)
    else showRefusal(error)
  }

  const wanted = computed(
    () => isPriced.value && feeEntity.value && { fee: feeEntity.value, payChannel: payChannel.value },
  )
  const checkout = useCheckout({
    name: `single medicine ${diagnosisId}`,
    wish: () => wanted.value || undefined,
    order: async ({ payChannel }, still) => {
      if (!(await still(purchase.isStillPrice()))) return
      const made = await order(payChannel ?? '')
      events.orderId.value = made?.orderId ?? ''
      return made
    },
    refused,
    confirmed: confirmPaid,
    unpaid: () => void purchase.reload(),
    next,
  })

  onHide(() => (isConfirming.value = false))

  /** What still misses is said, or asked. */
  function mayPay(): boolean {
    if (isCounting.value) showToast({ title: '请您设置购买份数' })
    else if (!address.value.addrId) addAddress()
    else if (!drugForm.value) showToast({ title: '请先选择药状' })
    // The last price didn't come.
    else if (!isPriced.value) void purchase.renew()
    else if (!courier.value) showToast({ title: '请选择配送方式' })
    else return true
    return false
  }

  function clickToCharge(): void {
    if (checkout.isPaid.value) return void checkout.pay()
    void events.tappedPay()
    countHit('diagnosisPageBuy')
    if (!mayPay()) return
    void checkout.proceed(async (_, still) => {
      const { packageType, herbStatus, postCompany, pharmacyId, numberOfCopies, doctorId, addressId } = choice
      const asked = { diagnosisId, packageType, herbStatus, postCompany, pharmacyId, numberOfCopies }
      const request = shareKey ? { ...asked, doctorId, shareKey, addressId } : asked
      const reply = await still(http.post(singlePurchaseApi.buyHerbConfirm, request, options))
      if (!reply) return
      confirmation.value = reply
      const { prescClickConditionVo: condition } = reply
      if (condition?.intercept) warn(condition)
      else isConfirming.value = true
    })
  }

  async function pay(): Promise<void> {
    isConfirming.value = false
    const outer = forms.value.outerPackageVOS?.find(({ packageIsSelected }) => packageIsSelected)
    choice.outerPackageType = outer?.id ?? '0'
    events.confirmed()
    const items = payTypeList.map(({ payment }) => payment)
    const way = await showActionSheet(page, items).catch(() => undefined)
    if (way === undefined || !(await isHere())) return
    payChannel.value = payTypeList[way].channel
    await checkout.pay()
  }

  /** The patient reads the order, without what they have just answered. */
  function confirmOrder(isAnswered = false): void {
    if (isAnswered) confirmation.value = { ...confirmation.value, prescClickConditionVo: undefined }
    isConfirming.value = true
  }

  /** The page comes back into view: what is paid leads on, and neither a payment nor a login under way is disturbed. */
  async function reload(): Promise<void> {
    if (checkout.busy.value || (page.sheet.value && baseInfo.value)) return
    if (!(await checkout.resume())) void purchase.reload()
  }

  return {
    remark: toRef(told, 'remark'),
    isCounting,
    confirmation,
    isConfirming,
    clickToCharge,
    confirmOrder,
    pay,
    reload,
    isPaid: checkout.isPaid,
    busy: checkout.busy,
  }
}
