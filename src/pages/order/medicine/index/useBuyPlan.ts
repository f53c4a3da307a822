import { computed, ref, shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { showToast } from '@/runtime/feedback'
import { inSameHands } from '@/runtime/person'
import type { Routes } from '@/runtime/route'
import { storage } from '@/runtime/storage'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { BuyHerbQuery, HerbChoice, HerbReceiver, HerbWish } from '@/server/types/buyHerb'
import { debounce } from '@/utils/timing'
import { FOR_PATIENTS } from '../header'
import { keptAddress, keptChoices } from './keptChoices'
import { buildHerbChoices, decorateBuyHerbData, recommendationOf, type Plan, type Recommended } from './plan'

export type Changes = Partial<HerbChoice>

/** What the patient has answered to alerts. It goes along with every price and order. */
export type Answers = Pick<HerbWish, 'scene' | 'changeSelfDecoctType' | 'patientConfirmAlertTypes'>

interface Opening {
  /** the page's parameters, once a scanned code is resolved */
  query: Routes['pages/order/medicine/index']
  /** where the patient came from, in words */
  referrer: string
  isOtherPayWay: () => boolean
}

/** The plan with its prices: each choice is priced by the clinic, and only the newest price is shown as valid. */
export function useBuyPlan({ query, referrer, isOtherPayWay }: Opening) {
  const { diagnosisId = '', doctorId, shareKey } = query
  const mask = useMask(20_000)
  const latestPrice = useLatest()
  const latestAddress = useLatest()

  const plan = shallowRef<Plan>()
  /** Counts the clinic's prices. What it said with a former one holds no longer. */
  const pricings = ref(0)
  const addressInfo = shallowRef<HerbReceiver>({})
  const remarkMap = ref<Record<string, string>>({})
  const recommended = shallowRef<Recommended[]>()
  const answers = ref<Answers>({ scene: '', changeSelfDecoctType: '', patientConfirmAlertTypes: [] })
  /** what the price on its way was asked for: another choice meanwhile builds on it */
  const underWay = shallowRef<BuyHerbQuery>()
  const isPricing = computed(() => underWay.value !== undefined)
  /** The clinic lets nobody pay this plan as it is. */
  const isBlocked = ref(false)
  /** prescriptions whose number of copies isn't accepted yet */
  const unsettled = ref(new Set<string>())
  /** where the order would go at the price in sight */
  const pricedPlace = ref<string>()
  const isElsewhere = computed(() => Boolean(plan.value) && placeOf(addressInfo.value) !== pricedPlace.value)
  /** The figures in sight are the former ones. */
  const isOutdated = computed(() => isPricing.value || isElsewhere.value)
  const canPay = computed(
    () => Boolean(plan.value) && !isOutdated.value && !isBlocked.value && !unsettled.value.size,
  )

  let chosenAddress = keptAddress(diagnosisId)

  useBus('CHANGE_ADDRESS', ({ addressId }) => {
    chosenAddress = addressId
    if (!addressId || plan.value?._isOneSecret) return
    storage.set('addresslately', { sourceDiagnosisId: diagnosisId, addressId, storeTime: Date.now() })
  })

  /** A failure leaves the former address. */
  async function loadReceiver(): Promise<void> {
    const asked = http.post(
      herbPurchaseApi.getAddressInfo,
      { diagnosisId, addressId: chosenAddress },
      FOR_PATIENTS,
    )
    try {
      addressInfo.value = (await latestAddress(asked)) ?? {}
    } catch (reason) {
      showRefusal(reason)
    }
  }

  const isStillTheirs = inSameHands()
  const keep = debounce((choices: HerbChoice[], _confirmed?: boolean) => {
    if (plan.value?._isOneSecret || !isStillTheirs()) return
    storage.set('herbBaseInfoParams', {
      sourceDiagnosisId: diagnosisId,
      diagnosisList: choices,
      remarkMap: remarkMap.value,
      _confirmed,
      _storeTime: Date.now(),
    })
  })

  function choices(): HerbChoice[] {
    if (underWay.value) return underWay.value.diagnosisList
    return plan.value ? buildHerbChoices(plan.value, remarkMap.value, isOtherPayWay()) : []
  }

  /** What price and order are asked for, as it stands on the screen. */
  function wish(): HerbWish {
    return {
      ...answers.value,
      sourceDiagnosisId: diagnosisId,
      addressId: addressInfo.value.addrId ?? '',
      shareKey,
      trackId: globalData._qh_trackId,
      diagnosisList: choices(),
    }
  }

  const priceQuery = (): BuyHerbQuery => ({
    ...wish(),
    doctorId,
    clickUrl: referrer,
    _confirmed: (underWay.value ?? plan.value)?._confirmed,
  })

  /** why there is no price */
  const reason = shallowRef<unknown>()

  const tellOutOfReach = () => showToast({ title: '您的地址超出了当前药房可配送范围，暂不支持配送' })

  /** Prices the plan with what differs from the screen. Yields nothing when it failed, or a newer price is wanted. */
  async function priceOrder(differences: Partial<BuyHerbQuery> = {}): Promise<Plan | undefined> {
    const asked = { ...priceQuery(), ...differences }
    const place = placeOf(addressInfo.value)
    underWay.value = asked
    mask.cover()
    try {
      const reply = await latestPrice(http.post(herbPurchaseApi.getHerbData, asked, FOR_PATIENTS))
      const priced = decorateBuyHerbData(reply, asked, recommended.value)
      isBlocked.value = Boolean(reply.alert?.intercept) || priced.outOfReach
      if (priced.outOfReach) tellOutOfReach()
      recommended.value ??= recommendationOf(priced)
      plan.value = priced
      pricedPlace.value = place
      pricings.value++
      keep(asked.diagnosisList, asked._confirmed)
      return priced
    } catch (failure) {
      reason.value = failure
      showRefusal(failure)
      // The fields go back to what is priced.
      const { value: former } = plan
      const diagnosisList = former?.diagnosisList.map(item => ({ ...item })) ?? []
      if (former) plan.value = { ...former, diagnosisList }
    } finally {
      underWay.value = undefined
      mask.uncover()
    }
  }

  /** The present choices with some of them changed, by prescription. */
  const withChanges = (changes: Readonly<Record<string, Changes>>): HerbChoice[] =>
    choices().map(choice => ({ ...choice, ...changes[choice.diagnosisId] }))

  /** The price as it is now. On the way to another address there may be other couriers: the clinic chooses them anew. */
  function renewPrice(changes?: Readonly<Record<string, Changes>>): Promise<Plan | undefined> {
    const hasMoved = isElsewhere.value
    if (hasMoved) answers.value.scene = ''
    const choices = withChanges(changes ?? {})
    const diagnosisList =
      hasMoved && !changes ? choices.map(choice => ({ ...choice, postCompany: '' })) : choices
    return priceOrder({ diagnosisList, freshRecall: hasMoved || undefined })
  }

  function settleCopies(id: string, isSettled: boolean): void {
    if (isSettled) unsettled.value.delete(id)
    else unsettled.value.add(id)
  }

  function updateRemark(id: string, text: string): void {
    remarkMap.value = { ...remarkMap.value, [id]: text }
    keep(choices(), plan.value?._confirmed)
  }

  /** The first price, with what the patient chose here earlier today. */
  async function open(): Promise<Plan | undefined> {
    const kept = keptChoices(diagnosisId)
    if (kept?.remarkMap) remarkMap.value = kept.remarkMap
    await loadReceiver()
    return priceOrder({
      ...(kept && {
        _confirmed: kept._confirmed,
        diagnosisList: kept.diagnosisList.map(choice => ({ ...choice, rightId: '' })),
      }),
      freshEnter: true,
      sourceNumberOfCopies: Number(query.numberOfCopies) || 1,
    })
  }

  return {
    plan,
    reason,
    pricings,
    addressInfo,
    remarkMap,
    recommended,
    answers,
    isElsewhere,
    isOutdated,
    isBlocked,
    unsettled,
    canPay,
    tellOutOfReach,
    open,
    loadReceiver,
    priceOrder,
    renewPrice,
    withChanges,
    settleCopies,
    updateRemark,
    wish,
  }
}

const placeOf = ({ addrId, areaId }: HerbReceiver) => [addrId, areaId].join('-')

export type BuyPlan = ReturnType<typeof useBuyPlan>
