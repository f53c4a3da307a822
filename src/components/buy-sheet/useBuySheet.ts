import { onScopeDispose, ref, shallowRef, watch } from 'vue'
import { getRouteInfo } from '@/app/routeInfo'
import { onTicketDropped } from '@/app/ticket'
import { usePaymentStore } from '@/payment/channels'
import { setNavigationBar } from '@/runtime/bars'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { showRefusal } from '@/server/reply'
import { NO_COUPON, type CouponGroup } from '@/server/types/coupon'
import { STEPS_SELECT } from './buyServiceConstants'
import { reportOffer, reportPatientChosen, type Occasion } from './events'
import type { Offer } from './offer'
import type { Buyer, Purchase } from './payRequest'
import type { BuySheetEmit, SheetSettings } from './props'
import {
  askCoupons,
  askOffer,
  askPatients,
  askServiceTypes,
  NEW_PATIENT,
  type PatientEntry,
} from './requests'
import { usePurchase } from './usePurchase'
import { useSaleCheck } from './useSaleCheck'

declare module '@/runtime/bus' {
  interface BusEvents {
    /** A page hands a choice to the page below it. */
    back_event: (choice: { couponId?: string }) => void
  }
}

/** What an open sheet sells, and to whom. */
interface Sale {
  occasion: Occasion
  offer: Offer
  patients: PatientEntry[]
}

/** Opens the sheet, and leads from the patient over the price to the payment. */
export function useBuySheet(props: SheetSettings, emit: BuySheetEmit) {
  const page = usePage()
  const payments = usePaymentStore()
  const timer = useTimer()
  const mask = useMask(60_000)
  const latest = useLatest()

  const sale = shallowRef<Sale>()
  const visible = ref(false)
  const step = ref<'patient' | 'price'>(STEPS_SELECT.PATIENT)
  /** chosen in the picker */
  const patientId = ref('')
  /** to choose from, while the drawer is open */
  const coupons = shallowRef<CouponGroup[]>()
  let buyer: Buyer = { patientId: '', preBind: true }

  const shut = () => emit('close')
  const check = useSaleCheck({ askPrice, close: shut })
  const { buy, buyByTap, busy } = usePurchase(check, visible)
  const { submit: mayChoose, busy: isChoosing } = useSubmit(check.mayChoose)
  const { phoneDialog } = check

  async function open(): Promise<void> {
    const sheet = { ...props }
    const route = getRouteInfo()
    payments.filterChannel('advance')
    const asked = Promise.all([askPatients(sheet), askOffer(sheet), askServiceTypes(sheet)])
    const reply = await mask.during(latest(asked)).catch(showRefusal)
    // The next tap opens the sheet again.
    if (!reply) return shut()

    const [{ patients, personId, isNewPatient, unnamedPatientId }, offer, typeList] = reply
    const buyerInfo = { isNewPatient, typeList }
    const occasion = { ...buyerInfo, sheet, route, unnamedPatientId }
    sale.value = { occasion, offer, patients }
    step.value = isNewPatient ? STEPS_SELECT.PRICE : STEPS_SELECT.PATIENT
    patientId.value = patients.some(({ patientId }) => patientId === sheet.curPatientId)
      ? sheet.curPatientId
      : ''
    buyer = { patientId: isNewPatient ? personId : '', preBind: false }
    emit('update', buyerInfo)
    void reportOffer(occasion, offer)

    timer.after(200, () => {
      if (sheet.taoBaoOrderId && isNewPatient) {
        pay()
        return shut()
      }
      visible.value = true
      emit('show', buyerInfo)
    })
    if (sheet.pageTitle) {
      timer.after(400, () => drawBar(' ', 'rgba(0,0,0,0)'))
    }
  }

  function close(): void {
    // What this opening has asked for comes too late.
    void latest(Promise.resolve())
    timer.clear()
    mask.uncover()
    visible.value = false
    coupons.value = undefined
    phoneDialog.value = undefined
    payments.resetPayments()
    const title = sale.value?.occasion.sheet.pageTitle
    if (title) drawBar(title, '#ffffff')
  }

  const drawBar = (title: string, background: string) =>
    setNavigationBar({ title, front: '#000000', background }, page)

  watch(
    () => props.show,
    show => (show ? void open() : close()),
  )
  if (props.show) void open()

  // The sheet names the patients of somebody who is no longer logged in.
  onScopeDispose(
    onTicketDropped(() => {
      if (!props.show) return
      shut()
      showToast({ title: '登录已过期，请重新登录' })
    }),
  )

  /** Asks for the price anew, with the coupon that the patient chose. */
  async function askPrice(couponId = ''): Promise<void> {
    const sold = sale.value
    if (!sold) return
    const offer = await mask.during(latest(askOffer(sold.occasion.sheet, couponId))).catch(showRefusal)
    if (!offer) return
    sale.value = { ...sold, offer }
    void reportOffer(sold.occasion, offer)
  }

  useBus('back_event', ({ couponId }) => {
    if (visible.value) void askPrice(couponId)
  })

  async function openCoupons(): Promise<void> {
    if (!sale.value) return
    const { occasion, offer } = sale.value
    const groups = await mask.during(latest(askCoupons(offer, occasion.sheet.serviceType))).catch(showRefusal)
    if (groups?.length) coupons.value = groups
  }

  function chooseCoupons({ couponIds }: { couponIds: string[] }): void {
    coupons.value = undefined
    void askPrice(couponIds[0] ?? NO_COUPON)
  }

  function purchase(): Purchase | undefined {
    if (!sale.value) return
    const { occasion, offer } = sale.value
    return { occasion, offer, buyer, payChannel: payments.currentChannel }
  }

  function takePatient(): void {
    const isNew = patientId.value === NEW_PATIENT.patientId
    buyer = { patientId: isNew ? '' : patientId.value, preBind: !isNew }
  }

  /** From the patient to the price, if the clinic sells. */
  async function nextStep(): Promise<void> {
    // A refusal lasts until the patient has been led to what they have already.
    if (isChoosing.value) return
    takePatient()
    const wanted = purchase()
    if (!wanted) return
    reportPatientChosen(wanted.occasion)
    const isSold = await mask.during(latest(mayChoose(wanted))).catch(showRefusal)
    if (isSold) step.value = STEPS_SELECT.PRICE
  }

  function pay(begin = buyByTap): void {
    // Whoever comes straight from the patient step has not seen the channels: the first one counts.
    if (Number(sale.value?.offer.finalPrice) > 0) payments.offer()
    const wanted = purchase()
    if (wanted) begin(wanted).catch(showRefusal)
  }

  /** The consultation is paid already: it begins with the chosen patient. */
  function beginPaid(): void {
    if (!sale.value) return
    const { isNewPatient, typeList } = sale.value.occasion
    takePatient()
    emit('activeFreePay', { isNewPatient, typeList, patientId: patientId.value })
  }

  function phoneSaved(): void {
    phoneDialog.value = undefined
    pay(buy)
  }

  return {
    sale,
    visible,
    step,
    patientId,
    coupons,
    phoneDialog,
    busy,
    nextStep,
    pay,
    beginPaid,
    phoneSaved,
    openCoupons,
    chooseCoupons,
  }
}
