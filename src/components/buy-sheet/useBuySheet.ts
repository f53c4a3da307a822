import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { getRouteInfo } from '@/app/routeInfo'
import { onTicketDropped } from '@/app/ticket'
import { usePaymentStore } from '@/payment/channels'
import { openLogin } from '@/components/login/openLogin'
import { setNavigationBar } from '@/runtime/bars'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { useTimer } from '@/runtime/use/useTimer'
import { showRefusal } from '@/server/reply'
import { NO_COUPON, type CouponGroup } from '@/server/types/coupon'
import { STEPS_SELECT } from './buyServiceConstants'
import { reportOffer, reportPatientChosen, type Occasion } from './events'
import type { Offer } from './offer'
import type { BuySheetEmit, SheetSettings } from './props'
import type { Buyer, Purchase } from './purchase'
import {
  askCoupons,
  askOffer,
  askPatients,
  askServiceTypes,
  NEW_PATIENT,
  type PatientEntry,
} from './requests'
import { usePurchase } from './usePurchase'
import { useRefusals } from './useRefusals'

/** What an open sheet sells, and to whom. */
interface Sale {
  occasion: Occasion
  offer: Offer
  patients: PatientEntry[]
}

/** The price, and with each of them the doctor's kinds of service, as events tell them. */
const askPrices = (sheet: SheetSettings, couponId?: string) =>
  Promise.all([askOffer(sheet, couponId), askServiceTypes(sheet)])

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
  /** in place of a patient, for an account of which the clinic knows none */
  const newPersonId = ref<string>()
  /** to choose from, while the drawer is open */
  const coupons = shallowRef<CouponGroup[]>()

  const buyer = computed<Buyer>(() => {
    if (newPersonId.value !== undefined) return { patientId: newPersonId.value, preBind: false }
    const preBind = patientId.value !== NEW_PATIENT.patientId
    return { patientId: preBind ? patientId.value : '', preBind }
  })
  const purchase = computed<Purchase | undefined>(() => {
    if (!sale.value) return
    const { occasion, offer } = sale.value
    return { occasion, offer, buyer: buyer.value, payChannel: payments.currentChannel }
  })

  const shut = () => emit('close')
  const { asksPhone, refused } = useRefusals({ askPrice, close: shut })
  const { mayChoose, ...checkout } = usePurchase(() => purchase.value, refused)

  async function open(): Promise<void> {
    const sheet = { ...props }
    const route = getRouteInfo()
    // Each opening asks anew what is paid already.
    sale.value = undefined
    payments.filterChannel('advance')
    const asked = Promise.all([askPatients(sheet), askPrices(sheet)])
    const reply = await mask.during(latest(asked)).catch(showRefusal)
    // The next tap opens the sheet again.
    if (!reply) return shut()

    const [{ patients, personId, isNewPatient, unnamedPatientId }, [offer, typeList]] = reply
    const buyerInfo = { isNewPatient, typeList }
    const occasion = { ...buyerInfo, sheet, route, unnamedPatientId }
    sale.value = { occasion, offer, patients }
    step.value = isNewPatient ? STEPS_SELECT.PRICE : STEPS_SELECT.PATIENT
    patientId.value = patients.some(({ patientId }) => patientId === sheet.curPatientId)
      ? sheet.curPatientId
      : ''
    newPersonId.value = isNewPatient ? personId : undefined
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
    // What begins without a sheet in sight goes on when it is closed.
    if (visible.value) checkout.end()
    visible.value = false
    coupons.value = undefined
    asksPhone.value = false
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
      if (!page.shown) return
      showToast({ title: '登录已过期，请重新登录' })
      openLogin(page)
    }),
  )

  /** Asks for the price anew, with the coupon that the patient chose. */
  async function askPrice(couponId = ''): Promise<void> {
    const sold = sale.value
    if (!sold) return
    const reply = await mask.during(latest(askPrices(sold.occasion.sheet, couponId))).catch(showRefusal)
    if (!reply) return
    const [offer, typeList] = reply
    const occasion = { ...sold.occasion, typeList }
    sale.value = { ...sold, occasion, offer }
    void reportOffer(occasion, offer)
  }

  useBus('back_event', ({ couponId }) => {
    if (visible.value) void askPrice(couponId)
  })

  async function openCoupons(): Promise<void> {
    if (!sale.value || checkout.isPaid.value) return
    // Nobody pays the former price while looking for another one.
    checkout.end()
    const { occasion, offer } = sale.value
    const asked = askCoupons(offer, occasion.sheet.serviceType)
    const groups = await mask.during(latest(asked)).catch(showRefusal)
    if (groups?.length) coupons.value = groups
  }

  function chooseCoupons({ couponIds }: { couponIds: string[] }): void {
    coupons.value = undefined
    void askPrice(couponIds[0] ?? NO_COUPON)
  }

  /** From the patient to the price, if the clinic sells. */
  const nextStep = () =>
    checkout.proceed(async (wanted, still) => {
      reportPatientChosen(wanted.occasion)
      if (await mayChoose(wanted, still)) step.value = STEPS_SELECT.PRICE
    })

  function pay(): void {
    // Whoever comes straight from the patient step has not seen the channels: the first one counts.
    if (Number(sale.value?.offer.finalPrice) > 0) payments.offer()
    void checkout.pay()
  }

  /** The consultation is paid already: it begins with the chosen patient. */
  function beginPaid(): void {
    if (!sale.value) return
    const { isNewPatient, typeList } = sale.value.occasion
    emit('activeFreePay', { isNewPatient, typeList, patientId: patientId.value })
  }

  function phoneSaved(): void {
    asksPhone.value = false
    // The pay button needn't rest any longer.
    checkout.end()
    pay()
  }

  return {
    sale,
    visible,
    step,
    patientId,
    coupons,
    asksPhone,
    busy: checkout.busy,
    isPaid: checkout.isPaid,
    nextStep,
    pay,
    beginPaid,
    phoneSaved,
    openCoupons,
    chooseCoupons,
  }
}
