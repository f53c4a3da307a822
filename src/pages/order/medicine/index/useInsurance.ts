import { openPage } from '@/app/openPage'
import type { Still } from '@/payment/useCheckout'
import { showToast } from '@/runtime/feedback'
import { useTimer } from '@/runtime/use/useTimer'
import { herbPurchaseApi } from '@/server/endpoints/herbPurchase'
import { http } from '@/server/http'
import type { HerbOrderPayRequest } from '@/server/types/buyHerb'
import type { Plan } from './plan'
import type { BuyPlan } from './useBuyPlan'
import type { HerbAlerts } from './useHerbAlerts'
import type { PayWayChoice } from './usePayWays'

interface Surroundings {
  diagnosisId: string
  buyPlan: BuyPlan
  ways: PayWayChoice
  alerts: HerbAlerts
}

/** The partner clinic's insurance pays through a form of its own, with WeChat Pay and without coupons. */
export function useInsurance({ diagnosisId, buyPlan: { plan, choose }, ways, alerts }: Surroundings) {
  const timer = useTimer()

  /** Whether the order may be made as it is; otherwise the patient reads why, and taps again. */
  async function accepts({ totalFee, diagnosisList }: Plan, still: Still): Promise<boolean> {
    await still(http.get(herbPurchaseApi.checkExistsValidOrder, { diagnosisId }))
    if (Number(totalFee?.totalDiscountMoney)) {
      const withoutCoupons = { noNeedCoupon: true, ticketIds: [] }
      const priced = await choose(
        Object.fromEntries(diagnosisList.map(({ diagnosisId }) => [diagnosisId, withoutCoupons])),
      )
      if (priced) showToast({ title: '医保支付不可使用优惠券', duration: 3000 })
      return false
    }
    if (ways.payWay.value !== 'wechat') {
      showToast({ title: '医保支付仅支持微信支付方式', duration: 2000 })
      await still(timer.pause(2000))
    }
    return true
  }

  const requestFrom = (request: HerbOrderPayRequest): HerbOrderPayRequest => ({
    ...request,
    channel: 'jin_ze',
    doctorId: undefined,
    secretPrescBuySource: undefined,
  })

  /** The order is made: the patient decides whether to fill in the insurance's form for it. */
  function offer(orderId?: string): void {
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

  return { accepts, requestFrom, offer }
}
