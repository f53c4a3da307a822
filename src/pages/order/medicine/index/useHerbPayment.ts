import { computed, ref } from 'vue'
import { MARKETING_REFFER } from '@/analytics/labels'
import { sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { openPage } from '@/app/openPage'
import { getUserInfo } from '@/app/wechatUser'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { onUnload } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { payAdvanceApi } from '@/server/endpoints/payAdvance'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { HerbOrderPayRequest, HerbOrderResult } from '@/server/types/buyHerb'
import { confirmPaid, untilPaid } from '../confirmPaid'
import { FOR_PATIENTS } from '../header'
import type { Plan } from './plan'
import type { BuyPlan } from './useBuyPlan'
import type { HerbAlerts } from './useHerbAlerts'
import type { PayWayChoice } from './usePayWays'

/** An order as the clinic has made it. */
type Made = HerbOrderResult & { orderId: string; paidText: string }

interface Surroundings {
  query: Routes['pages/order/medicine/index']
  plan: BuyPlan
  alerts: HerbAlerts
  ways: PayWayChoice
  /** The drug forms still wait for the patient's word. */
  askDrugForms: () => void
  /** The page goes on by itself, not back to a video consultation. */
  stayAway: () => void
  ordered: (orderId?: string) => void
}

/** From the pay button to the order: the order is made, the patient consents, pays, and the clinic confirms it. */
export function useHerbPayment({
  query,
  plan: buyPlan,
  alerts,
  ways,
  askDrugForms,
  stayAway,
  ordered,
}: Surroundings) {
  const { diagnosisId = '', shareKey, videoOrderId = '', fromPage = '' } = query
  const { plan, canPay, isElsewhere, unsettled, wish, withChanges, priceOrder } = buyPlan
  const { currentPayWay } = ways
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()

  /** The patient is asked to consent before they pay: first with the prescription, then once more by itself. */
  const consent = ref<'drawer' | 'dialog'>()
  const isAgreeValue = ref(false)
  let answerConsent: ((agrees: boolean) => void) | undefined

  function askConsent(): Promise<boolean> {
    consent.value = 'drawer'
    return new Promise(answer => (answerConsent = answer))
  }

  function confirmConsent(agrees: boolean): void {
    isAgreeValue.value = agrees
    consent.value = agrees ? undefined : 'dialog'
    if (!agrees) return
    sensorTrack('confirm_diagnosis', { buy_medicine_version: '新购药页' })
    answerConsent?.(true)
  }

  function closeConsent(agrees = isAgreeValue.value): void {
    isAgreeValue.value = agrees
    consent.value = undefined
    answerConsent?.(false)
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

  async function order(priced: Plan, still: Still, asked: Still) {
    if (!mayPay()) return
    const made = await still(http.post(herbPurchaseApi.herbOrderPay, payRequest(priced), FOR_PATIENTS))
    ordered(made?.orderId)
    if (made?.alert) {
      await alerts.showServerAlert(made.alert, true)
      return
    }
    const orderId = made?.orderId
    if (!orderId || !(await asked(askConsent()))) return
    const due = { ...made, orderId, paidText: paidText(priced) }
    if (currentPayWay.value?.id !== 'advance') return due
    await askFriend(due, still)
  }

  /** A friend pays: the next page makes the card that asks them. */
  async function askFriend(made: Made, still: Still): Promise<void> {
    const { orderId, time } = made
    const { access } = await still(http.get(payAdvanceApi.applyAdvance, { orderId }, FOR_PATIENTS))
    const user = await still(getUserInfo().catch(() => undefined))
    const isPlan = (plan.value?.diagnosisList.length ?? 0) > 1
    const card = {
      type: 2,
      time,
      orderId,
      payPlatform: 'wx_lite',
      avatarUrl: user?.avatarUrl,
      nickName: user?.nickName,
      access,
      orderType: isPlan ? '5' : '1',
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
    name: `medicine ${diagnosisId}`,
    wish: () => wanted.value,
    order: ({ plan }, still, asked) => order(plan, still, asked),
    refused,
    confirmed: confirmPaid,
    unpaid: (_, outcome) => {
      if (outcome === 'cancel') releasePayLock()
    },
    next,
  })

  /** Why it can't be paid yet is said, or asked. */
  function mayPay(): boolean {
    if (unsettled.value.size) showToast({ title: '请您设置购买份数' })
    else if (isElsewhere.value) void buyPlan.renewPrice()
    else if (plan.value?.outOfReach) buyPlan.tellOutOfReach()
    else if (!canPay.value) alerts.showAgain()
    else if (!plan.value?._confirmed) askDrugForms()
    else return true
    return false
  }

  /** The partner clinic's insurance pays through a form of its own, with WeChat Pay and without coupons. */
  function handleUseMedicialInsurance(): void {
    void checkout.proceed(async ({ plan: priced }, still) => {
      if (!mayPay()) return
      await still(http.get(herbPurchaseApi.checkExistsValidOrder, { diagnosisId }))
      if (Number(priced.totalFee?.totalDiscountMoney)) {
        const ids = priced.diagnosisList.map(({ diagnosisId }) => diagnosisId)
        const changes = Object.fromEntries(ids.map(id => [id, { noNeedCoupon: true, ticketIds: [] }]))
        if (await priceOrder({ diagnosisList: withChanges(changes) }))
          showToast({ title: '医保支付不可使用优惠券', duration: 3000 })
        return
      }
      if (ways.payWay.value !== 'wechat') {
        showToast({ title: '医保支付仅支持微信支付方式', duration: 2000 })
        await still(timer.pause(2000))
      }
      const request = { ...payRequest(priced), channel: 'jin_ze' }
      delete request.doctorId
      delete request.secretPrescBuySource
      const made = await still(http.post(herbPurchaseApi.herbOrderPay, request, FOR_PATIENTS))
      if (!made) return
      if (made.alert) return alerts.showServerAlert(made.alert, true)
      offerInsurance(made.orderId)
    })
  }

  function offerInsurance(orderId?: string): void {
    const form = {
      diagnosisId,
      orderId,
      doctorId: plan.value?.doctorInfo?.doctorId,
      personId: plan.value?.personId,
    }
    const open = () => {
      alerts.close()
      void openPage('pages/order/jinZe/index', form)
    }
    alerts.show({
      type: 'jinZe',
      name: '',
      text: '您可自愿选择是否使用医保支付，若您确认须按医保相关政策填写您的有效信息，相关服务将由「锦泽门诊部」为您提供。',
      cancel: { text: '取消', run: alerts.close },
      confirm: { text: '确认', run: open },
    })
  }

  return {
    consent,
    isAgreeValue,
    confirmConsent,
    closeConsent,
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
