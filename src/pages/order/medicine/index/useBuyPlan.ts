import { computed, reactive, ref, shallowRef } from 'vue'
import { globalData } from '@/app/globalData'
import { showToast } from '@/runtime/feedback'
import type { Routes } from '@/runtime/route'
import { useBus } from '@/runtime/use/useBus'
import { useLatest } from '@/runtime/use/useLatest'
import { useMask } from '@/runtime/use/useMask'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { BuyHerbQuery, HerbChoice, HerbReceiver, HerbWish } from '@/server/types/buyHerb'
import { FOR_PATIENTS } from '../header'
import { keepAddress } from '@/components/medicine/keptAddress'
import { choicesKeeper, keptChoices } from './keptChoices'
import { buildHerbChoices, decorateBuyHerbData, type Plan } from './plan'
import type { Receiver } from './useReceiver'

/** What the patient changes, by prescription. */
export type Changes = Readonly<Record<string, Partial<HerbChoice>>>

/** What the patient has answered to alerts. It goes along with every price and order. */
type Answers = Pick<HerbWish, 'scene' | 'changeSelfDecoctType' | 'patientConfirmAlertTypes'>

/**
 * Why the plan can't be paid yet: the figures in sight are former ones, a number of copies isn't accepted, the pharmacy
 * doesn't deliver to the address, the clinic forbids it, or a drug form waits for the patient's word.
 */
export type Obstacle = 'price' | 'copies' | 'reach' | 'alert' | 'forms'

interface Surroundings {
  /** the page's parameters, once a scanned code is resolved */
  query: Routes['pages/order/medicine/index']
  /** where the patient came from, in words */
  referrer: string
  receiver: Receiver
  isOtherPayWay: () => boolean
}

/** The plan with its prices: the clinic prices each choice, and only its newest price counts. */
export function useBuyPlan({ query, referrer, receiver, isOtherPayWay }: Surroundings) {
  const { diagnosisId = '', doctorId, shareKey } = query
  const { addressInfo, loadReceiver } = receiver
  const mask = useMask(20_000)
  const latest = useLatest()

  const plan = shallowRef<Plan>()
  /** why there is no price */
  const failure = shallowRef<unknown>()
  const remarkMap = ref<Record<string, string>>({})
  const answers = reactive<Answers>({ scene: '', changeSelfDecoctType: '', patientConfirmAlertTypes: [] })
  /** what the price on its way was asked for: another choice meanwhile builds on it */
  const underWay = shallowRef<BuyHerbQuery>()
  /** where the order would go at the price in sight */
  const pricedPlace = ref<string>()
  const hasMoved = () => placeOf(addressInfo.value) !== pricedPlace.value

  /** prescriptions whose number of copies isn't accepted yet */
  const unsettled = ref(new Set<string>())
  const isForbidden = ref(false)
  const obstacle = computed<Obstacle | undefined>(() => {
    if (underWay.value || hasMoved()) return 'price'
    if (unsettled.value.size) return 'copies'
    if (plan.value?.outOfReach) return 'reach'
    if (isForbidden.value) return 'alert'
    return plan.value?._confirmed ? undefined : 'forms'
  })

  function choices(): HerbChoice[] {
    if (underWay.value) return underWay.value.diagnosisList
    return plan.value ? buildHerbChoices(plan.value, remarkMap.value, isOtherPayWay()) : []
  }

  /** What price and order are asked for, as it stands on the screen. */
  function wish(): HerbWish {
    return {
      ...answers,
      sourceDiagnosisId: diagnosisId,
      addressId: addressInfo.value.addrId ?? '',
      shareKey,
      trackId: globalData._qh_trackId,
      diagnosisList: choices(),
    }
  }

  /** Asks for the price with what differs from the screen. Yields nothing when it failed. */
  async function priceOrder(differences: Partial<BuyHerbQuery>): Promise<Plan | undefined> {
    const { _confirmed } = underWay.value ?? plan.value ?? {}
    const asked = { ...wish(), doctorId, clickUrl: referrer, _confirmed, ...differences }
    const place = placeOf(addressInfo.value)
    underWay.value = asked
    mask.cover()
    try {
      const reply = await latest(http.post(herbPurchaseApi.getHerbData, asked, FOR_PATIENTS))
      const priced = decorateBuyHerbData(reply, asked, plan.value)
      if (priced.outOfReach) tellOutOfReach()
      isForbidden.value = Boolean(reply.alert?.intercept)
      plan.value = priced
      pricedPlace.value = place
      keep(asked.diagnosisList, asked._confirmed)
      return priced
    } catch (error) {
      failure.value = error
      showRefusal(error)
      // The fields go back to what is priced.
      const { value: former } = plan
      const diagnosisList = former?.diagnosisList.map(item => ({ ...item })) ?? []
      if (former) plan.value = { ...former, diagnosisList }
    } finally {
      underWay.value = undefined
      mask.uncover()
    }
  }

  /** The first price, with what the patient chose here earlier today. */
  async function open(): Promise<void> {
    failure.value = undefined
    const kept = keptChoices(diagnosisId)
    if (kept?.remarkMap) remarkMap.value = kept.remarkMap
    await loadReceiver()
    await priceOrder({
      ...(kept && {
        _confirmed: kept._confirmed,
        diagnosisList: kept.diagnosisList.map(choice => ({ ...choice, rightId: '' })),
      }),
      freshEnter: true,
      sourceNumberOfCopies: Number(query.numberOfCopies) || 1,
    })
  }

  const withChanges = (changes: Changes): HerbChoice[] =>
    choices().map(choice => ({ ...choice, ...changes[choice.diagnosisId] }))

  /** Each choice has another price. The request also says what led to it, such as an alert. */
  const choose = (changes: Changes, more?: Pick<BuyHerbQuery, '_confirmed' | 'fromAlert'>) =>
    priceOrder({ diagnosisList: withChanges(changes), ...more })

  /** The price as it is now. On the way to another address there may be other couriers: the clinic chooses them anew. */
  function renew(changes?: Changes): Promise<Plan | undefined> {
    if (!hasMoved()) return choose(changes ?? {})
    answers.scene = ''
    const diagnosisList = changes
      ? withChanges(changes)
      : choices().map(choice => ({ ...choice, postCompany: '' }))
    return priceOrder({ diagnosisList, freshRecall: true })
  }

  function settleCopies(id: string, isSettled: boolean): void {
    if (isSettled) unsettled.value.delete(id)
    else unsettled.value.add(id)
  }

  function updateRemark(id: string, text: string): void {
    remarkMap.value = { ...remarkMap.value, [id]: text }
    keep(choices(), plan.value?._confirmed)
  }

  /** The clinic says in place of an order that there won't be one at this price. */
  const forbid = () => {
    isForbidden.value = true
  }

  // An agreed prescription by itself is bought anew each time.
  const keepChoices = choicesKeeper(diagnosisId)
  function keep(diagnosisList: HerbChoice[], _confirmed?: boolean): void {
    if (!plan.value?._isOneSecret) keepChoices({ diagnosisList, remarkMap: remarkMap.value, _confirmed })
  }
  useBus('CHANGE_ADDRESS', ({ addressId }) => {
    if (addressId && !plan.value?._isOneSecret) keepAddress(diagnosisId, addressId)
  })

  return {
    plan,
    failure,
    remarkMap,
    answers,
    obstacle,
    wish,
    open,
    choose,
    renew,
    settleCopies,
    updateRemark,
    forbid,
  }
}

const placeOf = ({ addrId, areaId }: HerbReceiver) => [addrId, areaId].join('-')

export const tellOutOfReach = () => showToast({ title: '您的地址超出了当前药房可配送范围，暂不支持配送' })

export type BuyPlan = ReturnType<typeof useBuyPlan>
