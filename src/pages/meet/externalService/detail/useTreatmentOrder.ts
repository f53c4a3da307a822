/*
 * Books a treatment, from the tap through the choice of a time to the page of the paid order.
 * `book` first asks whether the account is ready; if not, it hands over to the panel that asks who
 * comes. If so, it pays at once where `meetMode` is 2, and otherwise opens the chooser, from which
 * `chooseTime` goes on to `pay`. The order is built from the current wish, and may be posted a
 * second time when the patient agrees to keep another booking beside it.
 */
import { computed, type Ref } from 'vue'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { globalData } from '@/app/globalData'
import { getRouteInfo } from '@/app/routeInfo'
import { apiJumpToWhereFn, JUMP_TO_WHERE_TYPE } from '@/components/patient/requests'
import { useCheckout } from '@/payment/useCheckout'
import { showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useWayOn } from '@/runtime/use/useWayOn'
import { doctorVisitsApi } from '@/server/endpoints/doctorVisits'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { TreatmentOrder, TreatmentPageInfo } from '@/server/types/externalService'
import type { VisitTime } from '@/server/types/visit'
import type { PatientRecord } from '@/store/patient'
import { isVisitPaid } from '../../isVisitPaid'
import { isDue } from '../../ticket'
import { useVisitWish, type VisitWish } from '../../useVisitWish'
import type { Treatment } from './useTreatment'
import type { TreatmentReports } from './useTreatmentReports'

type Wish = VisitWish<TreatmentPageInfo>

/**
 * In this mode no chooser opens, and the order goes out with empty start and end times.
 */
const DOCTOR_CHOOSES = 2

/** From the tap that books a treatment to its order. */
export function useTreatmentOrder(
  { serviceId, fromShare, bigDataLastPath, info, doctorId, leaveGone }: Treatment,
  patient: Ref<PatientRecord | undefined>,
  reports: TreatmentReports,
  panels: {
    /** other times than those in sight */
    restartTimes: () => void
    /** The account lacks a patient or a phone number. */
    askWhoComes: () => void
  },
) {
  const arrival = getRouteInfo()
  const page = usePage()
  const { leaveFor } = useWayOn()
  const { wish, isChoosingTime, takeTime, closeTimes } = useVisitWish(info, patient)

  // As long as the page data is missing the fee counts as 0, so nothing is shown as due.
  const hasDue = computed(() => {
    const { orderPrice = 0, ticketStatus: status = 0, ticketPrice: price } = info.data ?? {}
    return isDue(orderPrice, { status, price })
  })

  const orderOf = (
    { offer: treatment, patientId, payChannel, time }: Wish,
    keepMeet: boolean,
  ): TreatmentOrder => ({
    fromShare,
    bigDataLastPath,
    patientId,
    doctorId: doctorId(),
    meetId: treatment.meetId,
    serviceId,
    orderPrice: treatment.orderPrice,
    address: treatment.address,
    meetStartTime: time?.startTime ?? '',
    meetEndTime: time?.endTime ?? '',
    doctorMessage: treatment.doctorNote,
    duration: treatment.serviceTime,
    payChannel,
    couponId: '',
    payMoney: treatment.actualPrice,
    payConsultResultUrl: arrival.zh_url,
    payConsultResultReferrer:
      globalData.biz_source_terminal || sensorUtilFactory.getStoredPreClickArea() || '外部入口',
    meetMode: treatment.meetMode,
    keepMeet,
    trackId: globalData._qh_trackId || undefined,
  })
  // The first attempt goes without `keepMeet`, which gives the server the chance to refuse with
  // HAS_ANOTHER; only the patient's consent sends it as true.
  const order = (wish: Wish, keepMeet = false) =>
    http.post(doctorVisitsApi.meetTreatPay, orderOf(wish, keepMeet))

  const { pay, proceed, busy, isPaid } = useCheckout({
    name: `treatment ${serviceId}`,
    wish: () => wish.value,
    async order(wish, still, asked) {
      // HAS_ANOTHER becomes a question instead of an error. Consent repeats the same wish with
      // `keepMeet`, refusal yields undefined and so no order, and other errors go on to `refused`.
      const made = await still(order(wish)).catch(async error => {
        const { name, message } = refusal(error, doctorVisitsApi.meetTreatPay)
        if (name !== 'HAS_ANOTHER') throw error
        const { confirm } = await asked(showModal(page, { content: message, confirmText: '继续预约' }))
        return confirm ? still(order(wish, true)) : undefined
      })
      const { offer: treatment, patientId, payChannel } = wish
      // In this mode the booking is counted here, once there is an order id to send along. In the
      // other modes `book` has counted it before, without one.
      if (made?.orderId && treatment.meetMode === DOCTOR_CHOOSES) {
        reports.countBooking(treatment, { patientId, payChannel, orderId: made.orderId })
      }
      return made
    },
    // A taken time keeps the chooser open with renewed times. When the treatment is gone, the
    // chooser closes before the page is left; all else is simply shown.
    refused(error) {
      const { name } = refusal(error, doctorVisitsApi.meetTreatPay)
      if (name === 'TIME_TAKEN') return panels.restartTimes()
      if (name !== 'TREATMENT_GONE') return showRefusal(error)
      isChoosingTime.value = false
      leaveGone()
    },
    confirmed: ({ orderId }) => isVisitPaid(orderId, '1'),
    async next({ orderId }, known) {
      await known()
      isChoosingTime.value = false
      await leaveFor('pages/order/appointment/appointmentMeetOrder', { orderId, meetType: 1 })
    },
    rest: 800,
  })

  /** Where patients choose their time, the order waits for it. */
  async function book(): Promise<void> {
    if (isPaid.value || !info.data) return pay()
    closeTimes()
    // Carries the answer out of the callback, so that `pay` starts only after `proceed` has ended.
    // It stays false when the answer never comes, and then nothing is paid.
    let isReady = false
    await proceed(async ({ offer: treatment, patientId, payChannel }, still) => {
      const { type } = await still(apiJumpToWhereFn({ doctorId: doctorId() }))
      isReady = type === JUMP_TO_WHERE_TYPE.READY
      if (isReady && treatment.meetMode === DOCTOR_CHOOSES) return
      // This counts the tap even if the account isn't ready, so it stands before the panel that
      // asks who comes.
      reports.countBooking(treatment, { patientId, payChannel })
      if (!isReady) return panels.askWhoComes()
      isChoosingTime.value = true
      reports.countChooser()
    })
    if (isReady && info.data.meetMode === DOCTOR_CHOOSES) await pay()
  }

  function chooseTime(time: VisitTime): void {
    reports.countTime()
    // Must come before `pay`, which takes the start and end times from the wish.
    takeTime(time)
    void pay()
  }

  return { busy, isPaid, hasDue, isChoosingTime, book, chooseTime, closeTimes }
}
