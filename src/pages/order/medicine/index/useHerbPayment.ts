import { computed, watch } from 'vue'
import { MARKETING_REFFER } from '@/analytics/labels'
import { globalData } from '@/app/globalData'
import { openPage } from '@/app/openPage'
import { getUserInfo } from '@/app/wechatUser'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { onUnload } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { useLatest } from '@/runtime/use/useLatest'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { HerbOrderAlert, HerbOrderPayRequest, HerbOrderResult } from '@/server/types/buyHerb'
import { confirmPaid, medicineOf, untilPaid } from '../confirmPaid'
import { FOR_PATIENTS } from '../header'
import type { Plan } from './plan'
import type { BuyEvents } from './useBuyEvents'
import { tellOutOfReach, type BuyPlan, type Obstacle } from './useBuyPlan'
import type { HerbAlerts } from './useHerbAlerts'
import { useInsurance } from './useInsurance'
import type { PayWayChoice } from './usePayWays'

/** An order as the clinic has made it. */
type Made = HerbOrderResult & { orderId: string; paidText: string }

interface Surroundings {
  query: Routes['pages/order/medicine/index']
  buyPlan: BuyPlan
  ways: PayWayChoice
  events: BuyEvents
  alerts: HerbAlerts
  /** The drug forms still wait for the patient's word. */
  askDrugForms: () => void
  /** Whether the patient consents to a treatment from afar. */
  askConsent: () => Promise<boolean>
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
}

/** From the pay button to the order: the order is made, the patient consents, pays, and the clinic confirms it. */
export function useHerbPayment({
  query,
  buyPlan,
  ways,
  events,
  alerts,
  askDrugForms,
  askConsent,
  stayAway,
}: Surroundings) {
  const { diagnosisId = '', shareKey, videoOrderId = '', fromPage = '' } = query
  const { plan, obstacle, renew, wish } = buyPlan
  const { currentPayWay } = ways
  const timer = useTimer()
  const latest = useLatest()
  const { isHere, leaveFor } = useWayOn()

  /** What a tap on a pay button does as long as the plan can't be paid: it says or asks what is missing. */
  const remedies: Record<Obstacle, () => unknown> = {
    price: () => renew(),
    copies: () => showToast({ title: '请您设置购买份数' }),
    reach: tellOutOfReach,
    alert: alerts.showAgain,
    forms: askDrugForms,
  }
  function mayPay(): boolean {
    const { value: missing } = obstacle
    if (missing) void remedies[missing]()
    return !missing
  }

  const payRequest = (priced: Plan): HerbOrderPayRequest => ({
    ...wish(),
    channel: currentPayWay.value?.channel,
    orderChannel: currentPayWay.value?.orderChannel,
    buySource: globalData.biz_source_terminal || MARKETING_REFFER[query.source ?? ''],
    totalFee: priced.totalFee,
    doctorId: priced.doctorInfo?.doctorId ?? '',
    secretPrescBuySource: query.secretPrescBuySource ? Number(query.secretPrescBuySource) : '',
  })

  async function order(priced: Plan, still: Still, asked: Still): Promise<Made | undefined> {
    if (!mayPay()) return
    const made = await still(http.post(herbPurchaseApi.herbOrderPay, payRequest(priced), FOR_PATIENTS))
    events.ordered(made?.orderId, ways.isOtherPayWay())
    if (made?.alert) {
      await hear(made.alert, true)
      return
    }
    const orderId = made?.orderId
    if (!orderId || !(await asked(askConsent()))) return
    const due = { ...made, orderId, paidText: paidText(priced) }
    if (currentPayWay.value?.id !== 'advance') return due
    await askFriend(due, priced, still)
  }

  /** A friend pays: the next page makes the card that asks them. */
  async function askFriend(made: Made, priced: Plan, still: Still): Promise<void> {
    const { orderId, time } = made
    const { access } = await still(http.get(payAdvanceApi.applyAdvance, { orderId }, FOR_PATIENTS))
    const user = await still(getUserInfo().catch(() => undefined))
    const card = {
      type: 2,
      time,
      orderId,
      payPlatform: 'wx_lite',
      avatarUrl: user?.avatarUrl,
      nickName: user?.nickName,
      access,
      orderType: priced.diagnosisList.length > 1 ? '5' : '1',
    }
    checkout.leaveOpen(made)
    void openPage('pages/doctorDetail/newReplacePayment', card)
  }

  function refused(error: unknown): void {
    const { name } = refusal(error, herbPurchaseApi.herbOrderPay)
    if (name !== 'PAID_BY_OTHERS') return showRefusal(error)
    alerts.show({
      type: 'OtherPayLocked',
      text: '该处方已有他人提交支付，为避免重复支付，如仍需支付请稍后再试',
      confirm: { text: '我知道了', run: alerts.close },
    })
  }

  /** Somebody else who holds the prescription may pay it again. */
  const releasePayLock = () =>
    void http.post(herbPurchaseApi.delPaySubmittedLock, { diagnosisId }, { silent: true })
  onUnload(releasePayLock)

  async function next(made: Made): Promise<void> {
    const confirmed = untilPaid(made)
    if (made.payInfo !== '') {
      const { orderId } = made
      void http.post(herbPurchaseApi.paySuccess, undefined, {
        ...FOR_PATIENTS,
        query: { orderId },
        silent: true,
      })
    }
    await confirmed
    showToast({ title: '支付成功' })
    if (shareKey) return leaveFor('pages/order/medicine/expired', { msg: made.paidText })
    await timer.pause(500)
    if (!(await isHere())) return
    stayAway()
    await leaveFor('pages/order/medicine/orderDetail', { orderId: made.orderId, videoOrderId, fromPage })
  }

  const wanted = computed(
    () => plan.value && { plan: plan.value, payChannel: currentPayWay.value?.channel ?? null },
  )
  const checkout = useCheckout({
    name: medicineOf(diagnosisId),
    wish: () => wanted.value,
    order: ({ plan }, still, asked) => order(plan, still, asked),
    refused,
    confirmed: confirmPaid,
    unpaid: (_, outcome) => {
      if (outcome === 'cancel') releasePayLock()
    },
    next,
  })

  /**
   * The clinic's word on a price, or in place of an order. That the plan is sold only once is no news to whoever has paid
   * it here, or had a friend pay it: that leads on.
   */
  async function hear(alert?: HerbOrderAlert, fromOrder?: boolean): Promise<void> {
    const isOnce = alert?.alertType === 'DIAGNOSIS_ONCE_PAY'
    const isPaidHere = await latest(isOnce ? checkout.resume(8000) : Promise.resolve(false))
    if (!isPaidHere) await alerts.showServerAlert(alert, fromOrder)
  }
  watch(
    () => plan.value?.pricing,
    () => void hear(plan.value?.alert),
  )

  const insurance = useInsurance({ diagnosisId, buyPlan, ways, alerts })
  function handleUseMedicialInsurance(): void {
    void checkout.proceed(async ({ plan: priced }, still) => {
      if (!mayPay() || !(await insurance.accepts(priced, still))) return
      const request = insurance.requestFrom(payRequest(priced))
      const made = await still(http.post(herbPurchaseApi.herbOrderPay, request, FOR_PATIENTS))
      if (made?.alert) await hear(made.alert, true)
      else if (made) insurance.offer(made.orderId)
    })
  }

  return {
    handleCreateOrder: checkout.pay,
    handleUseMedicialInsurance,
    resume: checkout.resume,
    isInDoubt: checkout.isInDoubt,
    isPaid: checkout.isPaid,
    busy: checkout.busy,
  }
}

/** Whoever has paid for somebody else reads for whom. */
function paidText(plan: Plan): string {
  const names = [...new Set(plan.diagnosisList.map(({ diagnosisInfo }) => diagnosisInfo.patientName))]
    .filter(Boolean)
    .join('、')
  return `您已支付${plan.doctorInfo?.doctorName ?? ''}医生${names && `为${names}`}开具的处方`
}

export type HerbPayment = ReturnType<typeof useHerbPayment>
