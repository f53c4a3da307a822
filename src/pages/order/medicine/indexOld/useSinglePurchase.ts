import { computed, ref, shallowRef } from 'vue'
import { reportPageDrawn, setReadyTimestamp } from '@/analytics/clicks'
import { globalData } from '@/app/globalData'
import { showToast } from '@/runtime/feedback'
import { createDrafts } from '@/runtime/drafts'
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
import { keptAddress } from '../keptAddress'
import type { HerbRefusal } from './conditions'
import { withoutVisitCoupons, withUsualPrice } from './fees'

/** What a price takes, in this order. What an abandoned or failed request has left open is asked again. */
enum Step {
  Prescription,
  Forms,
  Fee,
  None,
}

/** The medicine that the patient has chosen, by prescription: a restart must not silently make another of it. */
export const chosenMedicine = createDrafts<Pick<OrderChoice, 'herbStatus' | 'pharmacyId'>>('medicine')

/** One prescription with its price. Each choice is priced by the clinic, and only the newest price is valid. */
export function useSinglePurchase(query: Routes['pages/order/medicine/indexOld'], clickUrl: string) {
  const { diagnosisId = '', doctorId = '', shareKey = '', numberOfCopies, couponId } = query
  const latest = useLatest()
  const mask = useMask(20_000)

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
    ...chosenMedicine.of(diagnosisId),
  }
  /** what the clinic wants to know for a price beside it */
  const facts: Omit<PurchaseChoice, keyof OrderChoice> = {
    clickUrl,
    selectedAddressId: keptAddress(diagnosisId),
  }
  const wish = (): PurchaseChoice => ({ ...choice, ...facts })

  const baseInfo = shallowRef<BuyHerbBaseInfo>()
  const forms = shallowRef<HerbChooseInfo>({})
  const feeEntity = shallowRef<BuyHerbFee>()
  const reserve = shallowRef<ReserveOffer>()
  const numberBought = ref(1)
  /** why the prescription, or a drug form, can't be had: for the page to answer */
  const refused = shallowRef<HerbRefusal>()
  const failed = ref(false)
  const reason = shallowRef<unknown>()
  /** The price in sight belongs to the choice in sight. */
  const isPriced = ref(false)

  let due = Step.Prescription
  /** Another drug form or pharmacy has other couriers: the clinic proposes one. */
  let proposesCourier = true

  const address = computed(() => baseInfo.value?.modelReceiver ?? {})
  const drugForm = computed(() => forms.value.herbHerbStatusVOS?.find(form => form.herbStatusIsSelected))
  const pharmacy = computed(() => forms.value.pharmacyVOS?.find(each => each.pharmacyIsSelected))
  const couriers = computed(() =>
    (forms.value.expressVOS ?? []).map(courier => {
      const price = feeEntity.value?.postCompanyCandidatesFeeMapV2?.[courier.postCompany]
      return { ...courier, price, expressIsSelected: Boolean(price?.selected) }
    }),
  )
  const courier = computed(() => couriers.value.find(({ expressIsSelected }) => expressIsSelected))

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
    const reply = (await latest(http.get(singlePurchaseApi.herbChoose, wish(), FOR_PATIENTS))) ?? {}
    refused.value = undefined
    forms.value = reply
    const couriers = reply.expressVOS ?? []
    const inner = reply.packageVOS?.find(({ packageIsSelected }) => packageIsSelected)
    const chosen = couriers.find(({ expressIsSelected }) => expressIsSelected)
    if (drugForm.value) choice.herbStatus = drugForm.value.herbStatusId
    if (pharmacy.value) choice.pharmacyId = pharmacy.value.pharmacyId
    if (inner) choice.packageType = inner.name
    if (chosen && !proposesCourier) choice.postCompany = chosen.postCompany
    facts.postCompanyCandidates = couriers
      .filter(({ expressItemMode }) => expressItemMode !== HERB_STATUS.abnormal.UNAVAILABLE)
      .map(({ postCompany }) => postCompany)
  }

  async function loadFee(): Promise<void> {
    if (!drugForm.value || !choice.pharmacyId || !choice.addressId) {
      feeEntity.value = undefined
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
    const fee = withUsualPrice(reply ?? {}, pharmacy.value)
    proposesCourier = false
    feeEntity.value = shareKey ? withoutVisitCoupons(fee) : fee
    choice.ticketId = fee.ticketId
    choice.postCompany = courier.value?.postCompany ?? ''
    choice.reserveTicketId = fee.feeList?.find(isForVisit)?.ticketVO?.ticketId ?? ''
  }

  /** Nobody pays another price than they have seen: a new one is shown in place of the order. */
  async function isStillPrice(): Promise<boolean> {
    const fee = await askFee()
    if (fee?.realPay === feeEntity.value?.realPay) return true
    showToast({ title: '价格有更新，请确认后再支付', duration: 3000 })
    takeFee(fee)
    return false
  }

  /** Asks for the price, and first for what has changed with the choice. */
  async function renew(from: Step = due): Promise<void> {
    due = Math.min(due, from)
    isPriced.value = false
    failed.value = false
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

  function answer(failure: unknown): void {
    const reply = refusal(failure, singlePurchaseApi.buyHerbBaseInfo)
    if (reply.name) return refuse(reply)
    reason.value = failure
    failed.value = !baseInfo.value
    showRefusal(failure)
  }

  function refuse(reply: HerbRefusal): void {
    // Nothing can be paid until the patient has found another way.
    if (reply.name !== 'VISIT_TAKEN') {
      forms.value = { ...forms.value, herbHerbStatusVOS: [], pharmacyVOS: [], expressVOS: [] }
      feeEntity.value = undefined
    }
    refused.value = reply
  }

  /** Another choice has another price. */
  function choose(change: Partial<OrderChoice>): Promise<void> {
    Object.assign(choice, change)
    if ('herbStatus' in change || 'pharmacyId' in change) {
      const { herbStatus, pharmacyId } = choice
      chosenMedicine.keep(diagnosisId, { herbStatus, pharmacyId })
      choice.postCompany = ''
      proposesCourier = true
    }
    return renew(Step.Forms)
  }

  function buyCopies(count: number): Promise<void> {
    numberBought.value = count
    choice.numberOfCopies = count
    return renew(Step.Fee)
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
    address,
    forms,
    drugForm,
    pharmacy,
    couriers,
    courier,
    feeEntity,
    reserve,
    numberBought,
    refused,
    failed,
    reason,
    isPriced,
    isStillPrice,
    renew,
    refuse,
    reload,
    choose,
    buyCopies,
    takeVisit,
  }
}

/** A courier with what it costs for this order. */
export type PricedCourier = SinglePurchase['couriers']['value'][number]

const isForVisit = ({ feeId }: { feeId: string }) => feeId === 'ticketConsultReserve'

export type SinglePurchase = ReturnType<typeof useSinglePurchase>
