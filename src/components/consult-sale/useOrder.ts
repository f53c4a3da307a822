/*
 * Turns a tap on the pay button into an order, its payment and the page that follows. It hands
 * useCheckout a wish, an order step, a refusal handler and a next step. The wish is built from the
 * chosen service and patient; order checks the sale before it posts, and refused turns the
 * clinic's named refusals into dialogs, flags or another page. unnamedPatientId is shared by these
 * steps, so that a patient bought for without an id is still known on a later attempt.
 */
import { computed, onScopeDispose, ref } from 'vue'
import { navigateBackOrReLaunch } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import {
  chatPage,
  consultationWith,
  intakePage,
  type SoldConsultation,
} from '@/components/buy-sheet/nextPage'
import { findNameless } from '@/components/buy-sheet/requests'
import { reserveToOrder, takeUpReservation } from '@/components/buy-sheet/reserve'
import { usePaymentStore } from '@/payment/channels'
import { isChatOrderPaid } from '@/payment/isChatOrderPaid'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { hideToast, showModal, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import { useMask } from '@/runtime/use/useMask'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { pasteFestivalApi } from '@/server/endpoints/pasteFestival'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import { refusal, showRefusal } from '@/server/reply'
import { pause } from '@/utils/timing'
import { payRequest, type Wish } from './payRequest'
import { reportArrival, reportOrder } from './reports'
import type { Buying } from './useBuyer'
import type { Services } from './useServices'

const CHAT = 'pages/inquiry/chat'
const PHONE_NUMBER = 'pages/personal/perfectInformation'

/** From the tap on the pay button to the page that follows the order. */
export function useOrder(
  { wanted, doctorId, isFestival, info, isLoading, service, load }: Services,
  { patient, phoneNumber, consult, reservation, due, readStatus }: Buying,
) {
  // The route is read once at set-up, so the pay request and the reports describe the same
  // arrival.
  const arrival = { wanted, route: getRouteInfo() }
  const payments = usePaymentStore()
  const timer = useTimer()
  const mask = useMask(6000)
  const page = usePage()
  const { isHere, leaveFor } = useWayOn()
  /** The clinic can't reach the patient. */
  const asksPhone = ref(false)
  /** What the patient has booked instead; shown until they decide. */
  const bookedInstead = ref('')
  /** the record that somebody got who was bought for without a name, for another attempt */
  let unnamedPatientId = ''

  reportArrival(wanted)
  // Payments and the chosen channel are kept in a store, not in this scope, so they are reset when
  // it ends.
  onScopeDispose(() => {
    payments.resetPayments()
    payments.resetCurrentChannel()
  })

  const patientId = computed(() => patient.value?.patientId ?? '')
  const preBind = computed(() => Boolean(info.value?.greyInfo?.greyP126))
  // There is no wish while prices are loading or no service is chosen, so an order is not built
  // from prices that may be out of date.
  const wish = computed<Wish | undefined>(() =>
    service.value && !isLoading.value
      ? {
          service: service.value,
          patientId: patientId.value,
          preBind: preBind.value,
          payChannel: payments.currentChannel,
        }
      : undefined,
  )

  // If the page directly beneath is the chat of this same doctor and patient, it goes back one
  // page instead of opening that chat a second time. Both ids have to match; a chat with the same
  // doctor for another patient goes through leaveFor.
  async function openChat(patientId: string): Promise<void> {
    const below = getCurrentPages().at(-2)
    const isBelow =
      below?.route === CHAT && below.query.doctorId === doctorId && below.query.patientId === patientId
    await (isBelow && (await isHere()) ? navigateBack(1) : leaveFor(chatPage({ doctorId, patientId })))
  }

  /** What the clinic has to say comes first. */
  function tell(content = ''): Promise<unknown> {
    hideToast()
    return showModal(page, { content, confirmText: '确认', showCancel: false })
  }

  // Each error is named by the festival's pay endpoint, whether or not isFestival is set and
  // whether the check or the order raised it. A name without a case here ends in showRefusal.
  async function refused(error: unknown, wish: Wish, still: Still): Promise<void> {
    const { name, message = '', data } = refusal(error, pasteFestivalApi.consultActivityPay)
    switch (name) {
      case 'INTAKE_DUE':
        await still(tell(message))
        await still(mask.during(timer.pause(2000)))
        return leaveFor(intakePage({ doctorId, patientId: wish.patientId }))
      // checkSale may have been asked with unnamedPatientId while the wish still has an empty id,
      // hence the fallback when the chat is opened.
      case 'UNDER_WAY':
        return openChat(wish.patientId || unnamedPatientId)
      case 'OTHER_UNDER_WAY':
        // Here data is used as the patient id of the chat to open, which need not be the patient
        // of the wish.
        await still(tell(message))
        return openChat(String(data))
      case 'NO_PHONE':
        asksPhone.value = true
        return
      case 'NOT_SOLD':
        if (wanted.isSheet) return showToast({ title: message, duration: 2000 })
        return openChat(wish.patientId)
      case 'BOOKED':
        bookedInstead.value = message
        return
      // Calling load without an argument also clears the coupon, so the clinic proposes one anew
      // along with the new prices.
      case 'PRICE_CHANGED':
      case 'COUPON_GONE':
        return load()
      case 'OVER':
        await navigateBackOrReLaunch()
        return
      default:
        showRefusal(error)
    }
  }

  function checkSale({ service, preBind, patientId }: Wish): Promise<unknown> {
    const sale = isFestival ? pasteFestivalApi.canBuyPasteInquiry : consultOrdersApi.canBuyInquiry
    // The patient is named in the check only when preBind is set; otherwise the id goes out empty.
    const bindPatientId = preBind ? patientId : ''
    return http.get(sale, { type: service.kind, doctorId, preBind, bindPatientId })
  }

  /** What needs no payment is ordered with this. */
  const make = sendsOnce(
    (buyer: Wish) => {
      const pay = isFestival ? pasteFestivalApi.consultActivityPay : consultOrdersApi.consultPay
      return http.post(pay, payRequest(buyer, arrival, isFestival))
    },
    async buyer => {
      // The id found is kept outside this call as well, because a refusal by the check below goes
      // to refused, which needs it to open the chat.
      if (!buyer.patientId) unnamedPatientId = await findNameless(doctorId, 'consult')
      // Whoever has the consultation can't buy it again: the refusal leads them there.
      await checkSale({ ...buyer, patientId: buyer.patientId || unnamedPatientId })
      // Reached only if checkSale did not throw, so there is no earlier result to hand over.
      return undefined
    },
  )

  async function order(wish: Wish, still: Still): Promise<SoldConsultation | undefined> {
    // A booking of the chosen kind is taken up instead of being ordered again. Returning nothing
    // means that no consultation was sold by this run.
    if (due.value) {
      await takeUpReservation(page, due.value, false, still)
      return
    }
    // readStatus refills consult, which the next condition reads, so it has to finish first. A
    // sheet skips both the reading and the jump to the chat.
    if (!wanted.isSheet) await still(readStatus(true))
    if (!wanted.isSheet && consult.value.status === 'consulting') {
      await openChat(wish.patientId)
      return
    }
    // The wish keeps its empty id while buyer carries the remembered one. The difference matters
    // below: an empty wish.patientId is what makes the result's patientId be stored for the next
    // attempt.
    const buyer = { ...wish, patientId: wish.patientId || unnamedPatientId }
    const { service, patientId } = buyer
    await still(checkSale(buyer))
    const result = await still(make(buyer))
    if (!wish.patientId) unnamedPatientId = result.patientId
    const { success, orderId, patientId: owner } = result
    if (success)
      void reportOrder({ doctorId, patientId: patientId || owner, orderId, kind: service.kind }, arrival)
    // Either number is enough. next uses this to choose between the intake page and the page that
    // asks for a phone number.
    const hasPhone = Boolean(phoneNumber.value || info.value?.bindingPhone)
    const { kind: serviceType, offer } = service
    const { newInquiryFlow } = offer
    return { ...result, doctorId, patientId: wish.patientId || owner, serviceType, newInquiryFlow, hasPhone }
  }

  async function next(
    { consultMode, payInfo, patientId, hasPhone }: SoldConsultation,
    known: () => Promise<void>,
  ): Promise<void> {
    // With mode 2 the patient goes to the chat, after two seconds more if payInfo is empty. In
    // other modes hasPhone decides the page. known is awaited before any of these moves.
    const isChat = consultMode === 2
    await known()
    // The doctor's chat begins.
    if (isChat && payInfo === '') await pause(2000)
    if (isChat) return openChat(patientId)
    await leaveFor(hasPhone ? intakePage({ doctorId, patientId }) : PHONE_NUMBER)
  }

  const { pay, proceed, busy, isPaid } = useCheckout({
    name: consultationWith(doctorId),
    // Passed as a function, so the wish is read when it is asked for and not fixed at set-up.
    wish: () => wish.value,
    order,
    refused,
    confirmed: isChatOrderPaid,
    next,
    rest: 800,
  })

  /** Begins what the patient has booked in place of buying something else. */
  const beginBooked = () =>
    proceed(async (_, still) => {
      // This uses reservation, not due, so the booked kind may differ from the chosen one; the
      // order type therefore comes from the booking.
      if (!reservation.value) return
      const { patientId, reserveOrderType: orderType } = reservation.value
      await reserveToOrder({ doctorId, patientId, orderType, confirmAdvance: 1 }, still)
    })

  return { busy, isPaid, asksPhone, bookedInstead, submit: pay, beginBooked }
}
