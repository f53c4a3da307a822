/*
 * Takes a studio visit from the tap on the booking button through the sale check, the choice of a
 * time and the payment to the chat with the doctor. `book` either pays at once or opens the time
 * chooser, whose choice comes back through `chooseTime`; both paths end in `pay`, which builds the
 * order from the current wish. Refusals of the server are sorted by name in `refused`, and a
 * confirmed payment sets `visitorId`, which `openChat` needs later. The offer, its price and its
 * coupon come from the studio's `info`, which is loaded again when the price has changed.
 */
import { computed, onScopeDispose, ref, type Ref } from 'vue'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { onTicketDropped } from '@/app/ticket'
import { chatPage } from '@/components/buy-sheet/nextPage'
import { getCurPatientConsult, reserveToOrder } from '@/components/buy-sheet/reserve'
import { usePaymentStore } from '@/payment/channels'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { hideToast, showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { useWayOn } from '@/runtime/use/useWayOn'
import { getDoctorShareType } from '@/server/doctorMeeting'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { StudioOrder, StudioPageInfo, VisitTime } from '@/server/types/visit'
import type { PatientRecord } from '@/store/patient'
import { isVisitPaid } from '../isVisitPaid'
import { isDue } from '../ticket'
import { useVisitWish, type VisitWish } from '../useVisitWish'
import { reportBooking, reportChooser, reportTime } from './reports'
import type { Studio } from './useStudio'

type Wish = VisitWish<StudioPageInfo>

/** From the tap that books to the doctor's chat. */
export function useStudioOrder(
  query: Routes['pages/meet/detail'],
  { doctorId, meetId, fromShare, info, hasExactTimes, leaveGone }: Studio,
  patient: Ref<PatientRecord | undefined>,
  panels: {
    /** other times than those in sight */
    restartTimes: () => void
    /** The studio wants to know who comes. */
    askWhoComes: (doctorId: string, patientId: string) => Promise<void>
  },
) {
  const arrival = getRouteInfo()
  const payments = usePaymentStore()
  const page = usePage()
  const { leaveFor } = useWayOn()
  const { wish, isChoosingTime, takeTime, closeTimes } = useVisitWish(info, patient)
  /** What the patient has booked instead; shown until they decide. */
  const bookedInstead = ref('')
  /** for whom it is paid: somebody new got a place in the clinic's records only then */
  let visitorId = ''
  // The notice belongs to the account that was logged in, so it goes when the ticket is dropped.
  onScopeDispose(onTicketDropped(() => (bookedInstead.value = '')))

  // With a fee of 50 and a coupon of 50, ticket status 3 leaves 50 - 50 = 0 and nothing is due; at
  // status 2 the coupon isn't subtracted and 50 is due. Before the page data arrives the fee
  // counts as 0, so nothing is due either.
  const hasDue = computed(() => {
    const { money = 0, ticketStatus: status = 0, ticketPrice: price } = info.data ?? {}
    return isDue(money, { status, price })
  })

  // The callers don't use the answer: only a rejection matters, since it stops the steps that
  // follow.
  const checkSale = ({ patientId: bindPatientId }: Wish) => {
    const question = { doctorId, bindPatientId, preBind: true, type: 'meet', meetId, fromShare }
    return http.get(consultOrdersApi.canBuyInquiry, question)
  }

  /** The day from which the patient came, for a doctor who finds the hour. */
  const wantedDay = () => (query.appointKey ? `${query.appointKey}0000` : '')

  // A chosen time comes first. Without one, `meetMode` 2 sends the day from the query as both
  // start and end, and the other modes send empty strings.
  function orderOf({ offer: studio, patientId, payChannel, time }: Wish): StudioOrder {
    const { money, meetTime, address, introduce, doctorMessage, ticketId = '', meetMode } = studio
    const day = meetMode === 2 ? wantedDay() : ''
    return {
      patientId,
      doctorId,
      orderPrice: money,
      meetTime,
      address,
      introduce,
      payChannel,
      meetId,
      meetVersion: hasExactTimes.value ? '1' : 'v2',
      time: studio.time,
      meetStartTime: time?.startTime ?? day,
      meetEndTime: time?.endTime ?? day,
      doctorMessage,
      couponId: ticketId,
      bigDataLastPath: query.bigDataLastPath,
      fromShare: getDoctorShareType(doctorId),
      meetMode,
      payConsultResultUrl: arrival.zh_url,
      payConsultResultReferrer:
        globalData.biz_source_terminal || sensorUtilFactory.getStoredPreClickArea() || '外部入口',
      trackId: globalData._qh_trackId || undefined,
    }
  }

  async function tell(content = ''): Promise<void> {
    hideToast()
    await showModal(page, { content, confirmText: '确认', showCancel: false })
  }

  // Sorts a refusal by what the patient can do next. A taken time leaves the chooser open and only
  // renews the times, whereas a changed price, a visit booked already or a studio that is gone
  // closes it, because its times belong to an offer that no longer holds.
  async function refused(error: unknown, { patientId }: Wish, still: Still): Promise<void> {
    const { name, message = '', data } = refusal(error, studioVisitsApi.meetPay)
    switch (name) {
      case 'INTAKE_DUE':
        await still(tell(message))
        return leaveFor('pages/secret/step/patientInfo', {
          doctorId,
          patientId,
          fromPage: 'famousDoctorMeet',
        })
      case 'OTHER_UNDER_WAY':
        await still(tell(message))
        // Where the refusal names a patient in `data`, the chat opens for that one, otherwise for
        // the patient of the wish.
        return leaveFor(chatPage({ doctorId, patientId: data ?? patientId }))
      case 'BOOKED':
        isChoosingTime.value = false
        bookedInstead.value = message
        return
      case 'PRICE_CHANGED':
        isChoosingTime.value = false
        return void info.load()
      case 'STUDIO_GONE':
        isChoosingTime.value = false
        return leaveGone()
      case 'TIME_TAKEN':
        return panels.restartTimes()
      default:
        showRefusal(error)
    }
  }

  const { pay, proceed, busy, isPaid, tellPaid } = useCheckout({
    name: `visit ${doctorId}`,
    wish: () => wish.value,
    order: async (wish, still) => {
      await still(checkSale(wish))
      const made = await http.post(studioVisitsApi.meetPay, orderOf(wish))
      // A wish may have no patient id yet; then the id in the server's answer is used, so that
      // `next` gets one in both cases.
      return { ...made, patientId: wish.patientId || made.patientId }
    },
    refused,
    // '0' asks about a studio visit; treatments pass '1' to the same check.
    confirmed: ({ orderId }) => isVisitPaid(orderId, '0'),
    async next({ patientId }, known) {
      await known()
      isChoosingTime.value = false
      // The id is stored before the question of who comes, so `openChat` has it however that
      // question ends.
      visitorId = patientId
      await panels.askWhoComes(doctorId, visitorId)
    },
    stays: true,
    rest: 800,
  })

  /** Where patients choose their time, the order waits for it. */
  async function book(): Promise<void> {
    // After payment, or without page data, the tap goes straight to the checkout and no booking is
    // reported.
    if (isPaid.value || !info.data) return pay()
    const patientId = patient.value?.patientId ?? ''
    const { currentChannel: payChannel } = payments
    reportBooking(doctorId, info.data, { patientId, payChannel, isDue: hasDue.value })
    closeTimes()
    if (info.data.meetMode !== 1) return pay()
    await proceed(async (wish, still) => {
      // The sale is checked before the chooser opens, so that a patient who can't buy learns it
      // before picking a time. `order` checks again, as the choice may take a while.
      await still(checkSale(wish))
      isChoosingTime.value = true
      reportChooser()
    })
  }

  function chooseTime(time: VisitTime): void {
    reportTime()
    // The time has to be in the wish before `pay` runs, because `orderOf` reads it from there.
    takeTime(time)
    void pay()
  }

  /** Begins what the patient has booked in place of buying something else. */
  const beginBooked = () =>
    proceed(async ({ patientId }, still) => {
      const question = { doctorId, patientId, orderType: 'consult' }
      // What is booked may have a type of its own, so it is asked for first; an empty answer
      // leaves `orderType` undefined.
      const { reserveOrderType: orderType } = (await still(getCurPatientConsult(question, true))) ?? {}
      await reserveToOrder({ doctorId, patientId, orderType, confirmAdvance: 1 }, still)
    })

  async function openChat(): Promise<void> {
    // `visitorId` is empty until the checkout has reached `next`, so this belongs after a
    // confirmed payment.
    await leaveFor(chatPage({ doctorId, patientId: visitorId }))
    tellPaid()
  }

  return {
    openChat,
    busy,
    isPaid,
    hasDue,
    isChoosingTime,
    bookedInstead,
    book,
    chooseTime,
    closeTimes,
    beginBooked,
  }
}
