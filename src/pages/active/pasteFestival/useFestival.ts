import { reactive, ref, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { globalData } from '@/app/globalData'
import { openPage } from '@/app/openPage'
import { useLogin } from '@/components/login/useLogin'
import { usePasteConsultation } from '@/components/service-offer/usePasteConsultation'
import { payTypeList } from '@/payment/channels'
import { useCheckout } from '@/payment/useCheckout'
import { hideToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useMask } from '@/runtime/use/useMask'
import type { ClinicRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { activityOrdersApi } from '@/server/endpoints/activityOrders'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { ConsultPayResult } from '@/server/types/consult'
import type { PasteConsultationRequest } from '@/server/types/pasteFestival'
import type { FestivalLink } from './festivalLink'

/** Why the clinic lets nobody go on, and what the patient can do instead. */
interface Notice {
  /** may hold markup */
  text: string
  button?: string
  then?: () => unknown
}

interface Bought extends ConsultPayResult {
  /** what the patient had before */
  former: string
}

interface Course {
  /** what the patient would buy; missing until it is known */
  link: MaybeRefOrGetter<FestivalLink | undefined>
  /** what the patient has */
  record: ClinicRecord<unknown>
  /** What they have, in the clinic's words, and nothing without a package: a purchase changes it. */
  owned: () => string
  /** What is paid is in sight. */
  bought?: () => unknown
  /** The festival is over, but the doctor is there: leads on from `overText`, or from the clinic's own words. */
  askDoctor: () => unknown
  overText?: string
  /** A conversation takes the place of the page. */
  leaves?: boolean
}

/** What patients do at the festival: they ask the doctor, and buy coupons by the package. */
export function useFestival({ link, record, owned, bought, askDoctor, overText, leaves }: Course) {
  const page = usePage()
  const { isHere } = useWayOn()
  const timer = useTimer()
  const mask = useMask(6000)
  const { offer, offerServices, consult, turnAway } = usePasteConsultation()
  const requireLogin = useLogin(record.load)

  const notice = shallowRef<Notice>()
  const buysAgain = ref(false)
  const readsRules = ref(false)
  function offerAgain(isOpen: boolean): void {
    turnAway()
    buysAgain.value = isOpen
  }
  function showRules(isOpen: boolean): void {
    turnAway()
    readsRules.value = isOpen
  }
  const closeServices = () => void (offer.value = undefined)

  async function tell(told: Notice): Promise<void> {
    if (!(await isHere())) return
    hideToast()
    notice.value = told
  }
  const tellOver = (text = '') => tell({ text: overText ?? text, button: '去问诊', then: askDoctor })

  function answerNotice(): void {
    const { then } = notice.value ?? {}
    notice.value = undefined
    void then?.()
  }

  const { submit: ask } = useSubmit(async (more: Partial<PasteConsultationRequest> = {}) => {
    const { doctorId } = toValue(link) ?? {}
    if (!doctorId || !requireLogin()) return
    try {
      await mask.during(consult({ doctorId, fromReminder: '', ...more }, { leaves, isDoctors: true }))
    } catch (error) {
      const { name, message = '' } = refusal(error, pasteFestivalApi.pasteConsultJudge2024)
      const openOrders = () => openPage('pages/personal/purchaseOrder', { pageType: 1 })
      if (name === 'OVER') tellOver(message)
      else if (name === 'ORDERS_SAY_MORE')
        tell({ text: message, button: '查看我的购药订单', then: openOrders })
      else showRefusal(error)
    }
  })

  /** Whether it is more than they had before they paid. */
  async function hasMore({ former }: Bought): Promise<boolean> {
    await record.load()
    if (record.failed) throw record.reason
    return owned() !== former
  }

  const checkout = useCheckout({
    // Each page has its own words for what the patient has.
    name() {
      const wanted = toValue(link)
      return wanted?.doctorId && [page.route, wanted.act, wanted.doctorId].join(' ')
    },
    wish: () => {
      const wanted = toValue(link)
      // Whoever looks at the doctor's services no longer waits for a package.
      return wanted?.doctorId && !offer.value ? { ...wanted, payChannel: payTypeList[0].channel } : undefined
    },
    async order({ act, doctorId, fromShare, sendFreeConsult, channel, payChannel }): Promise<Bought> {
      const former = owned()
      const order = await http.post(activityOrdersApi.activeOrderPay, {
        act,
        doctorId,
        orderPrice: '',
        payChannel,
        fromShare,
        sendFreeConsult,
        payConsultResultReferrer: globalData.biz_source_terminal || channel,
      })
      return { ...order, former }
    },
    refused(error) {
      const { name, message = '' } = refusal(error, activityOrdersApi.activeOrderPay)
      if (name === 'OVER') tellOver(message)
      else if (name === 'NOT_FOR_SALE') tell({ text: message, then: record.load })
      else showRefusal(error)
    },
    confirmed: hasMore,
    async next({ former }) {
      // The payment service tells the clinic, which then gives the coupons. It may speak of two packages as of one.
      const most = former ? 1 : 3
      for (let tries = 0; tries < most && owned() === former; tries++) {
        await timer.pause(2000)
        await record.load()
      }
      if (!owned()) return Promise.reject(record.reason)
      // Whoever wants another package may have it.
      checkout.end()
      await bought?.()
    },
    stays: true,
    late: '券包正在到账，请稍后查看',
  })
  // They have come after all.
  watch(owned, () => checkout.isPaid.value && !checkout.busy.value && void checkout.resume())

  function buy(): void {
    offerAgain(false)
    if (requireLogin()) void checkout.pay()
  }

  return reactive({
    notice,
    answerNotice,
    tell,
    tellOver,
    buysAgain,
    offerAgain,
    readsRules,
    showRules,
    offer,
    offerServices,
    closeServices,
    ask,
    buy,
    requireLogin,
  })
}

export type Festival = ReturnType<typeof useFestival>
