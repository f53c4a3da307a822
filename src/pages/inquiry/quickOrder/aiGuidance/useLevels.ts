import { reactive, ref, shallowRef, watch } from 'vue'
import { TO_RAPID_CONSULTATION_CLICK } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { payTypeList } from '@/payment/channels'
import type { OpenOrder, Order } from '@/payment/openOrders'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { useRecord } from '@/runtime/use/useRecord'
import { aiGuidanceApi } from '@/server/endpoints/aiGuidance'
import { quickOrdersApi } from '@/server/endpoints/quickOrders'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { STEPFROM, type GuidanceAnswer, type QuickDoctorLevel } from '@/server/types/aiGuidance'
import { throttle } from '@/utils/timing'
import { keepSearch, QUICK_CONSULTATION } from '../paidOrder'
import type { Guidance } from './useGuidance'

interface Wish {
  level: QuickDoctorLevel
  /** yuan, as the clinic has just said; "0": free, empty: it is still asked */
  price: string
  payChannel: string
  /** was checked again by itself, because it had changed */
  isSecondTry?: boolean
}

/** The ranks of doctors to choose from, and the purchase of a consultation with the first who is free. */
export function useLevels(guidance: Guidance) {
  const arrival = getRouteInfo()
  const wish = shallowRef<Wish>()
  /** the patient chooses how to pay */
  const showPay = ref(false)

  const offers = useRecord(() => http.get(quickOrdersApi.getQuickDoctorList), { when: 'call' })

  const checkout = useCheckout({
    name: QUICK_CONSULTATION,
    wish: () => wish.value,
    order: async ({ level, price, payChannel }) => {
      sensorTrack(TO_RAPID_CONSULTATION_CLICK, {
        outpatient_id: guidance.patientId,
        consult_time: Number(level.duration),
        doctor_title_level: level.quickDoctorOption,
        rapid_consultation_price: Number(level.price),
      })
      const order = await http.post(quickOrdersApi.quickConsultOrder, {
        level: level.quickDoctorType,
        price,
        payChannel,
        payConsultResultUrl: arrival.zh_url,
        payConsultResultReferrer: globalData.biz_source_terminal || arrival.zh_referrer || '外部入口',
        trackId: globalData._qh_trackId,
      })
      return price === '0' ? { ...order, payInfo: '' } : order
    },
    refused(error, refused) {
      showPay.value = false
      // Perhaps only the reply was lost.
      void guidance.talk.load()
      // Unless the price or the doctors have changed since the patient saw them.
      const { name } = refusal(error, quickOrdersApi.quickConsultOrder)
      if (name !== 'CHANGED' || refused.isSecondTry) return showRefusal(error)
      wish.value = { ...refused, price: '', isSecondTry: true }
      void checkout.proceed(check)
    },
    async confirmed() {
      const { step } = await http.get(aiGuidanceApi.getAiChatData, { qingheQuick: true }, { silent: true })
      // A doctor may have been found meanwhile.
      return step === STEPFROM.STEP_PAID || step === STEPFROM.AIEND
    },
    async next({ orderId, payInfo, isPaid }: Order & Partial<OpenOrder>) {
      showPay.value = false
      keepSearch(orderId)
      // Only what the payment app has reported is told as paid.
      void guidance.awaitDoctor(payInfo || isPaid ? orderId : undefined)
    },
    stays: true,
  })

  /** Asks what the level costs right now. What is free is ordered at once. */
  async function check(wanted: Wish, still: Still): Promise<void> {
    const { quickDoctorType: quickConsultDoctorType } = wanted.level
    const { price, step } = await still(
      http.get(quickOrdersApi.checkQuickConsultPay, { quickConsultDoctorType }).catch(stepOf),
    )
    if (price === undefined) {
      void offers.load()
      if (step) await guidance.goTo(step)
      return
    }
    // With its price it is another wish: the check is over.
    wish.value = { ...wanted, price }
    if (price === '0') void checkout.pay()
    else showPay.value = true
  }

  /** A refusal may say where to go on. */
  function stepOf(error: unknown): Partial<GuidanceAnswer> & { price?: undefined } {
    const { data } = refusal(error)
    const step = typeof data === 'object' && data && 'step' in data ? Number(data.step) : undefined
    if (!step) showRefusal(error)
    return { step }
  }

  function doctorTap(level: QuickDoctorLevel): void {
    const isAsked = checkout.busy.value && wish.value?.level.quickDoctorType === level.quickDoctorType
    if (isAsked) return
    wish.value = { level, price: '', payChannel: payTypeList[0].channel }
    void checkout.proceed(check)
  }

  function payClick(payChannel: string): void {
    if (!wish.value) return
    wish.value = { ...wish.value, payChannel, isSecondTry: false }
    void checkout.pay()
  }

  function closePay(): void {
    showPay.value = false
    checkout.end()
  }

  watch(
    () => [guidance.step, guidance.talk.data] as const,
    ([step], [former]) => {
      if (step === STEPFROM.STEP_CHOOSE_QUICK_DOCTOR) void offers.load()
      else showPay.value = false
      // The patient tells everything anew, or nobody was found for what was paid: what follows is another purchase.
      if (step !== former && step !== STEPFROM.STEP_PAID) checkout.end()
    },
  )

  return reactive({
    offers,
    wish,
    showPay,
    refresh: throttle(() => offers.load()),
    doctorTap,
    payClick,
    closePay,
  })
}
