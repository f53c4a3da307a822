/*
 * Leads from a tapped time to the page that books it. `book` sends a doctor's studio and an
 * ordinary place straight on, but for a partner clinic it keeps a `wish` and lets `prepare` ask
 * the clinic. When something is missing or a time must be chosen, `prepare` stops with `missing`
 * or `slots` filled, and `told` or `chooseSlot` starts it again from the top. The identity of the
 * object in `wish` tells a running request whether it still counts.
 */
import { onScopeDispose, reactive, ref, shallowRef } from 'vue'
import { countHit } from '@/analytics/clicks'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openPage } from '@/app/openPage'
import { onTicketDropped } from '@/app/ticket'
import { apiJumpToWhereFn, JUMP_TO_WHERE_TYPE, lacksPatient } from '@/components/patient/requests'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useMask } from '@/runtime/use/useMask'
import { useWayOn } from '@/runtime/use/useWayOn'
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { AppointmentSlot, DutyDayTime, DutyOrgan, DutyOrganDay } from '@/server/types/dutyCalendar'
import type { Readiness } from '@/server/types/patient'

/** What the patient wants to book. */
interface Wish {
  organ: DutyOrgan
  day: DutyOrganDay
  period: DutyDayTime
  /** the time that a partner clinic gives */
  slot?: AppointmentSlot
}

/** What a partner clinic wants to know before it gives a time. */
export type Missing = 'patient' | 'phone' | 'patientPhone' | 'idCard'

/**
 * The type is judged first, so a missing identity card is named only when neither the patient nor
 * a phone is lacking.
 */
function missingOf({ type, needIdCard }: Readiness): Missing | undefined {
  if (lacksPatient(type)) return 'patient'
  if (type === JUMP_TO_WHERE_TYPE.PHONE) return 'phone'
  if (type === JUMP_TO_WHERE_TYPE.PATIENT_PHONE) return 'patientPhone'
  return needIdCard === '1' ? 'idCard' : undefined
}

/**
 * From a time in the calendar to the page that books it. A partner clinic first asks for what it must know of the
 * patient and has a time chosen; whatever the patient closes meanwhile ends the booking.
 */
export function useBooking(refresh: () => unknown) {
  const { query } = usePage('pages/order/appointment/appointmentInfo')
  const { isHere } = useWayOn()
  const mask = useMask(10_000)

  const patientId = ref(query.patientId ?? '')
  const wish = shallowRef<Wish>()
  const missing = ref<Missing>()
  /** among which the patient has to choose */
  const slots = shallowRef<AppointmentSlot[]>([])

  // Emptying `wish` also stops a `prepare` that is still waiting, since its object is no longer
  // the current one. The patient id stays, because the next booking is likely for the same person.
  function end(): void {
    wish.value = undefined
    missing.value = undefined
    slots.value = []
  }

  // Whoever logs in next may be somebody else.
  onScopeDispose(
    onTicketDropped(() => {
      end()
      patientId.value = ''
    }),
  )

  function confirm({ organ, period, slot }: Wish): void {
    // The arguments already hold all that the address needs, so the state can be cleared before
    // the page opens.
    end()
    const { doctorId, dutyId, customerOrgan = false, officialOrgan = false } = organ
    const { appointKey, limitType, periodStr } = period
    const page = customerOrgan ? 'pages/order/appointment/appointmentConfirm' : 'pages/appointment/confirm'
    void openPage(page, {
      doctorId,
      dutyId,
      customerOrgan,
      officialOrgan,
      appointKey,
      limitType,
      periodStr,
      patientId: patientId.value,
      fromShare: query.fromShare ?? '0',
      appointNum: slot?.num ?? 0,
      appointTime: slot?.time ?? '',
    })
  }

  async function prepare(wanted: Wish): Promise<void> {
    // `book` and `chooseSlot` each put a new object into `wish`, so an older run fails this
    // comparison after its next await and changes nothing. Leaving the page ends it likewise.
    const isWanted = async () => (await isHere()) && wish.value === wanted
    const { organ, period, slot } = wanted
    const { doctorId, dutyId } = organ
    const readiness = await mask.during(apiJumpToWhereFn({ patientId: patientId.value, doctorId }))
    if (!(await isWanted())) return
    // The clinic may name the patient itself; the id is kept for the time list's outcome and for
    // `confirm`.
    if (readiness.patientId) patientId.value = readiness.patientId
    missing.value = missingOf(readiness)
    // The wish stays in place here, so that `told` can take it up again and have the readiness
    // checked anew.
    if (missing.value) return
    // With a slot this is the second round, after `chooseSlot`, and the list of times needn't be
    // fetched again.
    if (slot) return confirm(wanted)

    const { limitType, doctorAppointmentTimeVOList = [] } = await mask.during(
      http.get(dutyCalendarApi.getAppointmentTimeList, {
        doctorId,
        dutyId,
        customerOrgan: true,
        appointKey: period.appointKey,
      }),
    )
    if (!(await isWanted())) return
    // Only a limit type of 2, as number or string, has the patient choose a time; with others the
    // booking goes on without a slot, as number 0 and an empty time.
    if (Number(limitType) !== 2) return confirm(wanted)
    slots.value = doctorAppointmentTimeVOList
    if (slots.value.length) return
    showToast({ title: '该时段已约满，请选择其他时段' })
    void refresh()
  }

  async function goOn(): Promise<void> {
    const wanted = wish.value
    if (!wanted) return
    try {
      await prepare(wanted)
    } catch (error) {
      // The failure of a booking that was closed or replaced is dropped, lest it end the newer one
      // or show its refusal there.
      if (wish.value !== wanted) return
      end()
      showRefusal(error)
      // Somebody else may have been quicker.
      void refresh()
    }
  }

  function book(organ: DutyOrgan, day: DutyOrganDay, period: DutyDayTime): void {
    // A time that is over is turned down before anything is counted, and a booking under way is
    // left alone.
    if (period.expire) {
      return showToast({ title: `已过当日${period.periodStr}可预约时段，请选择其他时段进行预约` })
    }
    countHit('appointmentInfoPageBuy')
    sensorUtilFactory.setPreClickArea('预约信息页立即预约按钮')
    const wanted = { organ, day, period }
    // Clears what a former booking left, even when the new one never sets a wish.
    end()
    if (organ.doctorMeet) {
      const { doctorId, dutyId: meetId } = organ
      const { bigDataLastPath = '', fromShare = '0' } = query
      const { appointKey } = period
      void openPage('pages/meet/detail', { doctorId, meetId, bigDataLastPath, fromShare, appointKey })
    } else if (organ.customerOrgan) {
      wish.value = wanted
      void goOn()
    } else confirm(wanted)
  }

  function chooseSlot(slot: AppointmentSlot): void {
    if (!wish.value) return
    countHit('appointmentInfoPageBuy')
    // A fresh object is needed: a shallow ref doesn't notice a slot set inside the old one, and
    // `prepare` tells runs apart by identity.
    wish.value = { ...wish.value, slot }
    slots.value = []
    void goOn()
  }

  /** The patient has told what was missing, maybe by adding somebody. */
  function told(newPatientId?: string): void {
    // Without a new id the former patient is kept, as when just a phone number was missing.
    if (newPatientId) patientId.value = newPatientId
    missing.value = undefined
    void goOn()
  }

  return reactive({ patientId, wish, missing, slots, book, chooseSlot, told })
}
