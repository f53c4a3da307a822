import { computed, ref, shallowRef } from 'vue'
import { reportPageDrawn, setReadyTimestamp } from '@/analytics/clicks'
import { globalData } from '@/app/globalData'
import { showToast } from '@/runtime/feedback'
import { createDrafts } from '@/runtime/drafts'
import { whileTheirs } from '@/runtime/person'
import type { Routes } from '@/runtime/route'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { NO_COUPON } from '@/server/types/coupon'
import type {
  BuyHerbBaseInfo,
  BuyHerbFee,
  HerbChooseInfo,
  OrderChoice,
  PurchaseChoice,
  ReserveOffer,
} from '@/server/types/singlePurchase'
import { FOR_PATIENTS } from '../header'
import { HERB_STATUS } from '../herbStatus'
import { keptAddress } from '@/components/medicine/keptAddress'
import type { HerbRefusal } from './conditions'
import { withoutVisitCoupons, withUsualPrice } from './fees'
import { saleOf } from './sale'

/** What a price takes, in this order. What an abandoned or failed request has left open is asked again. */
enum Step {
  Prescription,
  Forms,
  Fee,
  None,
}

/**
 * Why the prescription can't be ordered yet: its price isn't there, the number of copies isn't accepted, or there is no
 * address, drug form or courier.
 */
export type Obstacle = 'price' | 'copies' | 'address' | 'form' | 'courier'

/** The medicine that the patient has chosen, by prescription: a restart must not silently make another of it. */
export const chosenMedicine = createDrafts<Pick<OrderChoice, 'herbStatus' | 'pharmacyId'>>('medicine')

/** One prescription with its price. Each choice is priced by the clinic, and only the newest price is valid. */
export function useSinglePurchase(query: Routes['pages/order/medicine/indexOld'], clickUrl: string) {
  const { diagnosisId = '', doctorId = '', shareKey = '', numberOfCopies, couponId } = query
  const latest = useLatest()
  const mask = useMask(20_000)

  const kept = chosenMedicine.of(diagnosisId)
  /** The patient has chosen the medicine, and the clinic no longer proposes it. */
  let isChosen = kept !== undefined
  /** what is ordered */
  const choice: OrderChoice = {
    diagnosisId,
    herbStatus: '',
    pharmacyId: '',
    packageType: '',
    postCompany: '',
    doctorId,
    shareKey,
    addressId: '',
    numberOfCopies,
    ticketId: couponId,
    ...kept,
  }
  /** what the clinic wants to know for a price beside it */
  const facts: Omit<PurchaseChoice, keyof OrderChoice> = {
    clickUrl,
    selectedAddressId: keptAddress(diagnosisId) || undefined,
  }
  const wish = (): PurchaseChoice => ({ ...choice, ...facts })

  const baseInfo = shallowRef<BuyHerbBaseInfo>()
  const forms = shallowRef<HerbChooseInfo>({})
  const fee = shallowRef<BuyHerbFee>()
  const reserve = shallowRef<ReserveOffer>()
  const sale = computed(() =>
    saleOf({
      forms: forms.value,
      fee: fee.value,
      reserve: reserve.value,
      address: baseInfo.value?.modelReceiver ?? {},
    }),
  )
  const numberBought = ref(1)
  const copies = computed(() => ({
    _currentNum: numberBought.value,
    buyLimit: { maxBuyTimes: baseInfo.value?.maxBuyTimes, tip: baseInfo.value?.useDays },
  }))
  /** why the prescription, or a drug form, can't be had: for the page to answer */
  const refused = shallowRef<HerbRefusal>()
  /** why there is no prescription */
  const failure = shallowRef<unknown>()

  /** The price in sight belongs to the choice in sight. */
  const isPriced = ref(false)
  /** The number in the field isn't accepted yet. */
  const isCounting = ref(false)
  const obstacle = computed<Obstacle | undefined>(() => {
    if (!isPriced.value) return 'price'
    if (isCounting.value) return 'copies'
    const { address, drugForm, courier } = sale.value
    if (!address.addrId) return 'address'
    if (!drugForm) return 'form'
    return courier ? undefined : 'courier'
  })

  let due = Step.Prescription
  /** Another drug form or pharmacy has other couriers: the clinic proposes one. */
  let proposesCourier = true

  async function loadPrescription(): Promise<void> {
    choice.trackId = globalData._qh_trackId
    const reply = await latest(http.get(singlePurchaseApi.buyHerbBaseInfo, wish(), FOR_PATIENTS))
    const offer = reply.buyHerbBaseInfoReserveVO
    reserve.value = offer && { ...offer, selected: reserve.value?.selected || offer.selected }
    numberBought.value = reply.buyTimes ?? 1
    if (reply.buyTimes) choice.numberOfCopies = reply.buyTimes
    choice.addressId = reply.modelReceiver?.addrId ?? ''
    refused.value = undefined
    baseInfo.value = reply
  }

  async function loadForms(): Promise<void> {
    const asked = http.get(singlePurchaseApi.herbChoose, wish(), FOR_PATIENTS)
    const reply = (await latest(whileTheirs(asked))) ?? {}
    refused.value = undefined
    forms.value = reply
    const couriers = reply.expressVOS ?? []
    const inner = reply.packageVOS?.find(({ packageIsSelected }) => packageIsSelected)
    const chosen = couriers.find(({ expressIsSelected }) => expressIsSelected)
    const { drugForm, pharmacy } = sale.value
    if (drugForm) choice.herbStatus = drugForm.herbStatusId
    if (pharmacy) choice.pharmacyId = pharmacy.pharmacyId
    const { herbStatus, pharmacyId } = choice
    if (isChosen) chosenMedicine.keep(diagnosisId, { herbStatus, pharmacyId })
    if (inner) choice.packageType = inner.name
    if (chosen && !proposesCourier) choice.postCompany = chosen.postCompany
    facts.postCompanyCandidates = couriers
      .filter(({ expressItemMode }) => expressItemMode !== HERB_STATUS.abnormal.UNAVAILABLE)
      .map(({ postCompany }) => postCompany)
  }

  async function loadFee(): Promise<void> {
    if (!sale.value.drugForm || !choice.pharmacyId || !choice.addressId) {
      fee.value = undefined
      return
    }
    if (proposesCourier) choice.postCompany = ''
    const isOthers = Boolean(shareKey) && !baseInfo.value?.orderOwner
    if (isOthers) choice.reserveTicketId = NO_COUPON
    if (reserve.value) choice.reserveSelected = reserve.value.selected ? 'true' : 'false'
    takeFee(await askFee())
  }

  const askFee = () =>
    latest(http.post(singlePurchaseApi.buyHerbFee, wish(), { ...FOR_PATIENTS, query: { diagnosisId } }))

  function takeFee(reply?: BuyHerbFee): void {
    const priced = withUsualPrice(reply ?? {}, sale.value.pharmacy)
    proposesCourier = false
    fee.value = shareKey ? withoutVisitCoupons(priced) : priced
    choice.ticketId = priced.ticketId
    choice.postCompany = sale.value.courier?.postCompany ?? ''
    choice.reserveTicketId = priced.feeList?.find(isForVisit)?.ticketVO?.ticketId ?? ''
  }

  /** Nobody pays another price than they have seen: a new one is shown in place of the order. */
  async function isStillPrice(): Promise<boolean> {
    const reply = await askFee()
    if (reply?.realPay === fee.value?.realPay) return true
    showToast({ title: '价格有更新，请确认后再支付', duration: 3000 })
    takeFee(reply)
    return false
  }

  /** Asks for the price, and first for what has changed with the choice. */
  async function renew(from: Step = due): Promise<void> {
    due = Math.min(due, from)
    isPriced.value = false
    failure.value = undefined
    mask.cover()
    try {
      if (due === Step.Prescription) await loadPrescription()
      due = Math.max(due, Step.Forms)
      if (due === Step.Forms) await loadForms()
      due = Step.Fee
      await loadFee()
      due = Step.None
      isPriced.value = true
    } catch (reason) {
      answer(reason)
    }
    mask.uncover()
  }

  function answer(error: unknown): void {
    const reply = refusal(error, singlePurchaseApi.buyHerbBaseInfo)
    if (reply.name) return refuse(reply)
    failure.value = error
    showRefusal(error)
  }

  function refuse(reply: HerbRefusal): void {
    // Nothing can be paid until the patient has found another way.
    if (reply.name !== 'VISIT_TAKEN') {
      chosenMedicine.forget(diagnosisId)
      forms.value = { ...forms.value, herbHerbStatusVOS: [], pharmacyVOS: [], expressVOS: [] }
      fee.value = undefined
    }
    refused.value = reply
  }

  /** Another choice has another price. */
  function choose(change: Partial<OrderChoice>): Promise<void> {
    Object.assign(choice, change)
    if ('herbStatus' in change || 'pharmacyId' in change) {
      isChosen = true
      choice.postCompany = ''
      proposesCourier = true
    }
    return renew(Step.Forms)
  }

  async function buyCopies(count: number): Promise<void> {
    if (!sale.value.drugForm) return showToast({ title: '请先选择药状' })
    numberBought.value = count
    choice.numberOfCopies = count
    await renew(Step.Fee)
  }

  function takeVisit(selected: boolean): Promise<void> {
    reserve.value = { ...reserve.value, selected }
    if (!selected) choice.reserveTicketId = ''
    return renew(Step.Fee)
  }

  /** The page comes into view, perhaps with another address or coupon. */
  async function reload(): Promise<void> {
    setReadyTimestamp()
    await renew(Step.Prescription)
    reportPageDrawn({ diagnosisId })
  }

  useBus('SELECTED_TICKET', ({ diagnosisId: id, ticketId, orderType }) => {
    if (id === diagnosisId) choice[orderType === 'herbOrder' ? 'ticketId' : 'reserveTicketId'] = ticketId
  })
  useBus('CHANGE_ADDRESS', ({ addressId }) => {
    facts.selectedAddressId = addressId
  })

  return {
    choice,
    wish,
    baseInfo,
    sale,
    copies,
    isCounting,
    obstacle,
    refused,
    failure,
    choose,
    buyCopies,
    takeVisit,
    renew,
    reload,
    refuse,
    isStillPrice,
  }
}

const isForVisit = ({ feeId }: { feeId: string }) => feeId === 'ticketConsultReserve'

export type SinglePurchase = ReturnType<typeof useSinglePurchase>
