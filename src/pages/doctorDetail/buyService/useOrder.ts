import { ref } from 'vue'
import { getRouteInfo } from '@/app/routeInfo'
import { chatPage, intakePage } from '@/components/buy-sheet/nextPage'
import { reserveToOrder, takeUpReservation } from '@/components/buy-sheet/reserve'
import { usePaymentStore } from '@/payment/channels'
import { settle } from '@/payment/settle'
import { hideToast, showModal, showToast } from '@/runtime/feedback'
import { onUnload, usePage } from '@/runtime/hooks'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { activityLinkApi } from '@/server/endpoints/activityLink'
import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { ConsultPayResult } from '@/server/types/consult'
import { payRequest, type Wish } from './payRequest'
import { reportArrival, reportOrder } from './reports'
import type { Buying } from './useBuyer'
import type { Services } from './useServices'

const CHAT = 'pages/inquiry/chat'
const PHONE_NUMBER = '/pages/personal/perfectInformation'

/** From the tap on the pay button to the page that follows the order. */
export function useOrder(
  { doctorId, isFestival, info, service, load }: Services,
  { patient, phoneNumber, consult, reservation, due, readStatus }: Buying,
) {
  const { query } = usePage()
  const arrival = { query, route: getRouteInfo() }
  const payments = usePaymentStore()
  const timer = useTimer()
  const { isHere, leaveFor } = useWayOn()
  const mask = useMask(6000)
  /** The clinic can't reach the patient: a first phone number is asked for, or another one. */
  const phoneDialog = ref<'add' | 'change'>()
  /** What the patient has booked instead; shown until they decide. */
  const bookedInstead = ref('')
  /** the record that somebody got who was bought for without a name, for another attempt */
  let unnamedPatientId = ''
  /** leads on from what is paid, which is never paid again */
  let goOn: (() => Promise<void>) | undefined

  reportArrival(query)
  onUnload(() => {
    payments.resetPayments()
    payments.resetCurrentChannel()
  })

  const pause = (milliseconds: number) => new Promise<void>(done => timer.after(milliseconds, done))

  async function openChat(patientId = patient.value?.patientId ?? ''): Promise<void> {
    const below = getCurrentPages().at(-2)
    const isBelow =
      below?.route === CHAT && below.query.doctorId === doctorId && below.query.patientId === patientId
    await (isBelow && isHere() ? navigateBack() : leaveFor(chatPage({ doctorId, patientId })))
  }

  /** What the clinic has to say comes first. */
  async function tell(content = ''): Promise<void> {
    hideToast()
    mask.uncover()
    await showModal({ content, confirmText: '确认', showCancel: false })
  }

  async function mayBuy({ service, preBind, patientId }: Wish): Promise<boolean> {
    const path = isFestival ? doctorConsultApi.canBuyPasteInquiry : doctorConsultApi.canBuyInquiry
    try {
      const bindPatientId = preBind ? patientId : ''
      await http.get(path, { type: service.kind, doctorId, preBind, bindPatientId })
      return true
    } catch (error) {
      await answerRefusal(error, patientId)
      return false
    }
  }

  async function answerRefusal(error: unknown, patientId: string): Promise<void> {
    const { code, message, data } = refusal(error)
    switch (code) {
      // An order waits for what the patient has to tell.
      case 140009:
        await tell(message)
        mask.cover()
        await pause(2000)
        return leaveFor(intakePage({ doctorId, patientId }))
      // Somebody else of this account is being treated.
      case 140001:
        await tell(message)
        return openChat(String(data))
      case 140032:
        phoneDialog.value = patient.value ? 'change' : 'add'
        return
      case 40001:
        return openChat()
      case 130019:
        bookedInstead.value = message ?? ''
        return
      default:
        showRefusal(error)
    }
  }

  async function order(wish: Wish): Promise<ConsultPayResult | undefined> {
    const request = payRequest(wish, arrival, isFestival)
    try {
      return await http.post(
        isFestival ? activityLinkApi.consultActivityPay : doctorConsultApi.consultPay,
        request,
      )
    } catch (error) {
      const { code } = refusal(error)
      // The price or the coupon no longer holds.
      if (code === 40006 || code === 11022) await load()
      else if (code === 40019 && isHere()) await navigateBack()
      else showRefusal(error)
    }
  }

  async function buy(wish: Wish): Promise<void> {
    if (!(await mayBuy(wish))) return
    const result = await order(wish)
    if (!result) return
    const { success, payInfo, orderId } = result
    if (!success) return showToast({ title: payInfo || '请求失败,请稍后再试', duration: 2000 })
    const patientId = wish.patientId || result.patientId
    if (!patient.value) unnamedPatientId = patientId
    void reportOrder({ ...wish, patientId }, orderId, arrival)
    if (payInfo) {
      mask.uncover()
      // Whoever has turned away while the order was made doesn't want to pay it.
      if (!isHere()) return
    }
    if (!(await settle(payInfo, wish.payChannel))) return

    const isChat = result.consultMode === 2
    goOn = () => {
      if (isChat) return openChat(patientId)
      const hasPhone = phoneNumber.value || info.value?.bindingPhone
      return leaveFor(hasPhone ? intakePage({ doctorId, patientId }) : PHONE_NUMBER)
    }
    // The payment service tells the clinic, and the doctor's chat begins.
    if (payInfo || isChat) {
      mask.cover(payInfo ? '正在获取支付状态' : '加载中')
      await pause(payInfo ? 2350 : 2000)
    }
    await goOn()
  }

  const { submit, busy } = useSubmit(async () => {
    if (goOn) return goOn()
    if (due.value) return takeUpReservation(due.value, false)
    mask.cover('加载中...')
    try {
      await readStatus(true)
      if (consult.value.status === 'consulting') return await openChat()
      if (!service.value) return
      await buy({
        service: service.value,
        patientId: patient.value?.patientId ?? unnamedPatientId,
        preBind: Boolean(info.value?.greyInfo?.greyP126),
        payChannel: payments.currentChannel,
      })
    } finally {
      mask.uncover()
    }
  })

  /** Begins what the patient has booked in place of buying something else. */
  const { submit: beginBooked } = useSubmit(async () => {
    if (!reservation.value) return
    const { patientId, reserveOrderType: orderType } = reservation.value
    await reserveToOrder({ doctorId, patientId, orderType, confirmAdvance: 1 })
  })

  return {
    busy,
    phoneDialog,
    bookedInstead,
    submit: () => submit().catch(showRefusal),
    beginBooked: () => beginBooked().catch(showRefusal),
  }
}
