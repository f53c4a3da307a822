/*
 * Loads a doctor's question offers, keeps one of them chosen and sells it through useCheckout. The
 * chosen kind and the loaded data together give offer, from which the wish and then the pay
 * request are made. Without a sellable offer there is no wish. Patients who already have
 * questions, and those who have just bought some, are led to the asking page.
 */
import { computed, reactive, ref, watch } from 'vue'
import { getRouteInfo } from '@/app/routeInfo'
import { usePaymentStore } from '@/payment/channels'
import { isChatOrderPaid } from '@/payment/isChatOrderPaid'
import { useCheckout } from '@/payment/useCheckout'
import { hideToast, showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { FollowUpPayRequest, QuestionOffer } from '@/server/types/followUp'
import { originOf } from './payRequest'
import { reportOrder } from './reports'
import type { Wanted } from './useServices'

export type QuestionKind = FollowUpPayRequest['orderType']

/** for whoever comes by an old link */
export const NOT_SOLD = '医生暂未开启提问服务'

/**
 * A price of 0 counts as sold, since only null and undefined are ruled out; this is what lets free
 * questions through.
 */
const soldOf = (offer?: QuestionOffer) => (offer?.qaSwitch && offer.price != null ? offer : undefined)

/** Sells questions to a doctor, one by one or by the handful. Whoever has bought them asks at once. */
export function useQuestionSale(wanted: Wanted, kind?: QuestionKind) {
  const { doctorId = '', patientId, triageMsgId = '', triageDoctorId = '' } = wanted
  const page = usePage()
  const arrival = { wanted, route: getRouteInfo() }
  const timer = useTimer()
  const payments = usePaymentStore()
  const { leaveFor } = useWayOn()

  const ask = () => leaveFor('pages/ask/ask', patientId ? { doctorId, patientId } : { doctorId })

  const info = useRecord(async () => {
    try {
      return await http.get(followUpQuestionsApi.buyingQuestionInfo, { doctorId })
    } catch (error) {
      // Such a refusal means there is nothing to sell, so the patient is taken to the asking page.
      // The error is still thrown afterwards, because the loader has no data to return.
      if (refusal(error, followUpQuestionsApi.buyingQuestionInfo).name === 'HAS_QUESTIONS') {
        // They may be for somebody else.
        await timer.pause(1000)
        await leaveFor('pages/ask/ask', { doctorId })
      }
      throw error
    }
  })

  const chosen = ref(kind)
  // The callback uses offers and offer, which are declared further down. That works because it
  // runs on a later change of the data, when both exist. A kind passed in by the caller is never
  // replaced here.
  watch(
    () => info.data,
    data => {
      // The patient's choice stays, unless the doctor has meanwhile stopped selling it.
      if (!data || kind || (chosen.value && offer.value)) return
      // If neither is sold this still picks moreFollowUp, but offer is then undefined and so is
      // the wish.
      chosen.value = offers.value.singleFollowUp ? 'singleFollowUp' : 'moreFollowUp'
    },
  )
  /** missing when the doctor doesn't sell it, or has no price for it */
  const offers = computed(() => ({
    singleFollowUp: soldOf(info.data?.singleSetting),
    moreFollowUp: soldOf(info.data?.moreSetting),
  }))
  const offer = computed(() => chosen.value && offers.value[chosen.value])

  const { pay, busy, isPaid } = useCheckout({
    name: `questions ${doctorId} ${patientId ?? ''}`,
    // The whole offer is copied into the wish, so the order posts the price, times and days that
    // were on show at that moment.
    wish: () => {
      const { value: bought } = offer
      return bought && chosen.value
        ? { ...bought, orderType: chosen.value, payChannel: payments.currentChannel }
        : undefined
    },
    order: async ({ orderType, payChannel, price, qaTimes, qaValidDays }) => {
      const order = await http.post(followUpQuestionsApi.followUpPay, {
        doctorId,
        patientId,
        orderType,
        payChannel,
        consultPrice: price,
        questionOrderParam: { qaTimes, qaValidDays },
        triageMsgId,
        triageDoctorId,
        ...originOf(arrival),
      })
      // A reply without a success field counts as an order; only an explicit false keeps it out of
      // the report.
      if (order.success !== false) {
        void reportOrder({ doctorId, patientId, orderId: order.orderId, kind: 'ask' }, arrival)
      }
      // The price is compared as a number, so both 0 and "0.00" give an empty payInfo.
      return Number(price) === 0 ? { ...order, payInfo: '' } : order
    },
    // CHANGED reloads the offers and also shows the refusal. SOLD_OUT shows its message in a
    // dialog and, once that is answered, goes on to the asking page.
    async refused(error) {
      const { name, message } = refusal(error, followUpQuestionsApi.followUpPay)
      if (name === 'CHANGED') void info.load()
      if (name !== 'SOLD_OUT') return showRefusal(error)
      hideToast()
      await showModal(page, { content: message, confirmText: '确认', showCancel: false })
      await ask()
    },
    confirmed: isChatOrderPaid,
    async next(_, known) {
      await known()
      await ask()
    },
  })

  return reactive({
    info,
    chosen,
    offers,
    offer,
    isFree: computed(() => Number(offer.value?.price) === 0),
    pay,
    busy,
    isPaid,
  })
}
