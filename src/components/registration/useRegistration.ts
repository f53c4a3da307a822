import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { globalData } from '@/app/globalData'
import { navigateBackOrReLaunch } from '@/app/openPage'
import { getRouteInfo } from '@/app/routeInfo'
import { onTicketDropped } from '@/app/ticket'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { useLogin } from '@/components/login/useLogin'
import { usePaymentStore } from '@/payment/channels'
import { useCheckout, type Still } from '@/payment/useCheckout'
import { hideToast, showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { getDoctorShareType } from '@/server/doctorMeeting'
import { registrationOrdersApi } from '@/server/endpoints/registrationOrders'
import { registrationsApi } from '@/server/endpoints/registrations'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { feeOf, lacksFee, sameDayNotice, timeOf } from './offer'

interface Course {
  /** the page of the order */
  orderPage: 'pages/appointment/order' | 'pages/order/appointment/appointmentOrder'
  /** Whether this patient can be registered; whoever can't is told why, unless they have turned away meanwhile. */
  mayRegister?: (patientId: string, still: Still) => Promise<boolean>
  /** The clinic didn't make the order. */
  refused?: () => void
  /** What else the page asks anew for whoever has logged in. */
  loggedIn?: () => void
}

/** What the page's query names, from the first look at it to its order: for whom it is, at what time, and the payment. */
export function useRegistration({ orderPage, mayRegister, refused, loggedIn }: Course) {
  const page = usePage('pages/appointment/confirm', 'pages/order/appointment/appointmentConfirm')
  const { query } = page
  const { doctorId = '', dutyId = '', appointKey = '' } = query
  const place = { doctorId, dutyId, appointKey }
  const arrival = getRouteInfo()
  const payments = usePaymentStore()
  const { isHere, leaveFor } = useWayOn()

  /** what the patient has chosen on this page; else the clinic's proposal counts */
  const chosen = reactive({ patientId: '', time: '' })
  const knowsSameDay = ref(false)
  // Whoever logs in next may be somebody else.
  onScopeDispose(
    onTicketDropped(() => {
      Object.assign(chosen, { patientId: '', time: '' })
      knowsSameDay.value = false
    }),
  )
  const requireLogin = useLogin(() => {
    loggedIn?.()
    void offer.load()
  })

  const request = (patientId: string, appointTime: string) => ({
    ...place,
    patientId,
    cId: patientId,
    profileId: query.profileId,
    officialOrgan: query.officialOrgan,
    customerOrgan: query.customerOrgan,
    limitType: query.limitType,
    appointTime,
    appointNum: query.appointNum || '0',
  })

  /** why the clinic doesn't give this place */
  let refusalText = ''
  const offer = useRecord(async () => {
    const patientId = chosen.patientId || query.patientId || ''
    refusalText = ''
    try {
      const offer = await http.get(registrationsApi.getAppointmentPayPage, {
        ...request(patientId, chosen.time || query.appointTime || ''),
        cId: chosen.patientId || query.cId || patientId,
        choosePatientId: patientId,
      })
      // Nobody pays for a day, or at a price, that they don't see.
      if (!offer.appointmentDutyDate) throw new Error('The registration has no day.')
      if (lacksFee(offer)) throw new Error('The registration has no fee.')
      return offer
    } catch (error) {
      refusalText = refusal(error).message ?? ''
      throw error
    }
  })

  async function turnBack(title: string): Promise<void> {
    if (!(await isHere())) return
    hideToast()
    await showModal(page, { title, confirmText: '返回', showCancel: false })
    await navigateBackOrReLaunch()
  }
  watch(
    () => offer.failed,
    failed => failed && requireLogin() && refusalText && turnBack(refusalText),
  )

  /** For whom the offer in sight is: whoever was chosen, unless it couldn't be had for them. */
  const patientId = computed(
    () => (offer.loading && chosen.patientId) || offer.data?.patientId || chosen.patientId,
  )
  const time = computed(() => chosen.time || timeOf(offer.data))
  const fee = computed(() => feeOf(offer.data))

  /** What was chosen is asked for anew before it can be booked. */
  const wish = computed(() =>
    offer.data && !offer.loading
      ? {
          offer: offer.data,
          patientId: patientId.value,
          time: time.value,
          payChannel: payments.currentChannel,
        }
      : undefined,
  )
  type Wish = NonNullable<typeof wish.value>

  async function order({ offer, patientId, time, payChannel }: Wish, still: Still) {
    if (mayRegister && !(await mayRegister(patientId, still))) return
    const { consultFee, freeAppointment, officialOrgan, extraMoney, canChangeAppointTime } = offer
    const made = await http.post(registrationsApi.appointmentPay, {
      ...request(patientId, time),
      channel: payChannel,
      consultFee,
      freeAppointment,
      officialOrgan,
      extraMoney,
      canChangeAppointTime,
      confirmCurrentDay: knowsSameDay.value,
      source: '',
      payConsultResultUrl: arrival.zh_url,
      payConsultResultReferrer:
        globalData.biz_source_terminal || sensorUtilFactory.getStoredPreClickArea() || '外部入口',
      trackId: globalData._qh_trackId,
      fromShare: getDoctorShareType(doctorId),
    })
    // Without a number nothing was booked, whatever else the reply leaves out.
    if (!made.orderId) return { ...made, success: false, payInfo: '' }
    return { ...made, payInfo: made.freeAppointment ? '' : (made.payInfo ?? '') }
  }

  async function tellSameDay(isOvertime?: boolean): Promise<void> {
    await showModal(page, { content: sameDayNotice(isOvertime), confirmText: '我知道了', showCancel: false })
    knowsSameDay.value = true
  }

  const checkout = useCheckout({
    name: `registration ${doctorId} ${dutyId} ${appointKey}`,
    wish: () => wish.value,
    order,
    refused(error, { offer }) {
      const { name, code = 0 } = refusal(error, registrationsApi.appointmentPay)
      if (name === 'SAME_DAY') return void tellSameDay(offer.officialOrgan)
      if (code > 0) refused?.()
      showRefusal(error)
    },
    async confirmed({ orderId }) {
      const { getAppointmentOrderDetail } = registrationOrdersApi
      const order = await http.get(getAppointmentOrderDetail, { orderId }, { silent: true })
      if (!order?.baseInfoVO) throw new Error('The order has no record.')
      return Boolean(order.baseInfoVO.paySuccessTime)
    },
    async next({ orderId, registrationSheetId }, known) {
      await known()
      await leaveFor(orderPage, { doctorId, orderId, registrationSheetId })
    },
  })

  /** The time in sight stays, also when the clinic would propose another by now. */
  function choosePatient(id: string): Promise<unknown> {
    Object.assign(chosen, { patientId: id, time: time.value })
    return offer.load()
  }

  function chooseTime(time: string): void {
    chosen.time = time
  }

  return {
    place,
    offer,
    patientId,
    time,
    fee,
    choosePatient,
    chooseTime,
    requireLogin,
    ...checkout,
  }
}

export type Registration = ReturnType<typeof useRegistration>
