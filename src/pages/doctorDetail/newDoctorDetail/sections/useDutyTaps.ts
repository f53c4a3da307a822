/*
 * Handles taps on the times in a doctor's calendar: booking, a full period, a look at the duty,
 * and the list of all visits. The taps on a period send the same event, which differs by the wish.
 * It is sent in the background, so neither the next page nor the toast waits for the doctor's
 * relation to the patient.
 */
import { countHit } from '@/analytics/clicks'
import { getDoctorPatientRelation } from '@/analytics/consultEvents'
import { SENSOR_EVENT, trackElementTap, sensorTrack } from '@/analytics/sensor'
import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { openPage } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { bookingAddress, dutyAddress, placeLabels } from '@/components/doctor-sections/dutyPeriods'
import { openVisits } from '@/components/doctor-sections/openVisits'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { quiet } from '@/runtime/result'
import { useSubmit } from '@/runtime/use/useSubmit'
import { showRefusal } from '@/server/reply'
import type { DutyDay, DutyPeriod } from '@/server/types/doctorProfile'

/** What the patient wants from a time at which the doctor is there. */
type Wish = '去挂号' | '约满' | '出诊'

/**
 * Waits for the relation first, because the event carries it. The name of the place goes into one
 * of two fields: with `meet` it is the studio's name and the institution stays empty, otherwise
 * the other way round.
 */
async function report(wish: Wish, { dayDateStr, dayOfWeekFullStr }: DutyDay, period: DutyPeriod) {
  const { doctorId, meet, organName, periodStr } = period
  const relation = await getDoctorPatientRelation(doctorId)
  sensorTrack(SENSOR_EVENT.TO_REGISTER, {
    visiting_time: `${dayDateStr}(${dayOfWeekFullStr}) ${periodStr}`,
    visiting_institution_name: meet ? '' : organName,
    visiting_institution_label_list: placeLabels(period),
    register_type: wish,
    doctor_id: doctorId,
    doctor_studios_name: meet ? organName : '',
    doctor_patient_relationship: relation.doctor_patient_relationship,
    doctor_patient_consult_relationship: relation.doctor_patient_consult_relationship,
  })
}

/** Where taps on a doctor's calendar lead. */
export function useDutyTaps(doctorId: string, askForLogin: () => void) {
  const page = usePage()

  /** Without the clinic's answer the event isn't sent; the patient goes on in any case. */
  const tell = (...told: Parameters<typeof report>) => void quiet(report(...told))
  const noteArea = (area: string) => sensorUtilFactory.setPreClickArea(`医生详情页挂号模块${area}`, true)

  function book(day: DutyDay, period: DutyPeriod): void {
    // Comes before all tracking: a tap without a ticket only asks for the login, and isn't counted
    // as a wish to book.
    if (!getTicket()) return askForLogin()
    trackElementTap('医生详情页-挂号-去挂号')
    noteArea('点击去挂号')
    tell('去挂号', day, period)
    countHit('doctorDetailPageCalendarBuyAppointmentClick')
    void openPage(bookingAddress(doctorId, day.day, period))
  }

  // Needs no login and opens nothing; the patient stays on the calendar and can choose another
  // time.
  function tellFull(day: DutyDay, period: DutyPeriod): void {
    tell('约满', day, period)
    showToast({ title: '此时间段已约满，请选择其他时间预约', duration: 4000 })
  }

  function look(day: DutyDay, period: DutyPeriod): void {
    noteArea('点击出诊')
    tell('出诊', day, period)
    void openPage(dutyAddress(doctorId, { dutyId: period.dutyId }))
  }

  async function showAll(): Promise<void> {
    trackElementTap('医生详情页-挂号-查看全部')
    noteArea('查看全部')
    await openVisits(doctorId, page)
  }

  // Whatever fails while the visits are opened is caught here and handed to `showRefusal`.
  const { submit: openAll } = useSubmit(() => showAll().catch(showRefusal))
  return { book, tellFull, look, openAll }
}
