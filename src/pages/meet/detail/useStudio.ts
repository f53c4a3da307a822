import { onScopeDispose, ref, watch } from 'vue'
import { openPage } from '@/app/openPage'
import { onTicketDropped } from '@/app/ticket'
import { getCurPatientConsult } from '@/components/buy-sheet/reserve'
import type { Routes } from '@/runtime/route'
import { useTimer } from '@/runtime/use/useTimer'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { setDoctorShareType } from '@/server/doctorMeeting'
import { studioVisitsApi } from '@/server/endpoints/studioVisits'
import { http } from '@/server/http'
import { onLogin } from '@/server/login'
import { getPlatformConfig } from '@/server/placement'
import { refusal } from '@/server/reply'
import { reportInfo } from './reports'

/** The doctors whose patients come to the minute. */
const EXACT_TIMES = '426d60ac56f840bd81976c50b6614ba0'

/** What a visit to the studio is and costs, with the coupon that the patient wants. */
export function useStudio(query: Routes['pages/meet/detail']) {
  const { doctorId = '', meetId = '', fromShare = '0', bigDataLastPath } = query
  const timer = useTimer()
  const { returnToFresh } = useWayOn()
  setDoctorShareType(doctorId, fromShare)

  let couponId = query.couponId ?? ''
  const info = useRecord(async () => {
    try {
      const question = { meetId, couponId, bigDataLastPath, fromShare }
      const info = await http.get(studioVisitsApi.meetBuyPageInfo, question)
      // Nobody books without a price.
      if (info.money === undefined) throw new Error('The visit has no price.')
      return info
    } catch (error) {
      if (refusal(error, studioVisitsApi.meetBuyPageInfo).name === 'STUDIO_GONE') leaveGone()
      throw error
    }
  })
  // Price, coupon and patient are those of whoever has logged in, also on a page above this one.
  onScopeDispose(onTicketDropped(() => (couponId = query.couponId ?? '')))
  onScopeDispose(onLogin(() => void info.load()))
  watch(
    () => info.data,
    data => {
      if (!data) return
      couponId = data.ticketId ?? ''
      reportInfo(doctorId, data)
      // Whoever has something booked with the doctor is counted.
      const { patientId } = data.defaultPatient ?? {}
      getCurPatientConsult({ doctorId, patientId, orderType: 'consult' }, true).catch(() => undefined)
    },
  )

  /** The doctor has given up the studio: the patient reads it, and sees what else there is. */
  function leaveGone(): void {
    timer.after(2000, () => void returnToFresh('pages/meet/meet', { doctorId }))
  }

  const hasExactTimes = ref(false)
  getPlatformConfig<{ doctors: { doctorId?: string[] }[] }>({ [EXACT_TIMES]: 'doctors' }).then(
    ({ doctors }) => (hasExactTimes.value = doctors?.[0]?.doctorId?.includes(doctorId) ?? false),
    () => undefined,
  )

  /** A page of its own lets the patient choose, and tells the choice. */
  function openCoupons(): void {
    const order = { couponId, orderPrice: info.data?.money, orderType: 'meet', type: 'meet', ifVolunteer: '' }
    void openPage('pages/personal/chooseCoupon', { ...query, ...order })
  }
  useBus('back_event', choice => {
    if (choice.doctorId !== doctorId || choice.couponId === undefined) return
    couponId = choice.couponId
    void info.load()
  })

  return { doctorId, meetId, fromShare, info, hasExactTimes, openCoupons, leaveGone }
}

export type Studio = ReturnType<typeof useStudio>
