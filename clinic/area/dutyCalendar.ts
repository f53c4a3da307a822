/*
 * Builds the calendar from which patients pick a place, a day and an hour with a doctor, and keeps
 * their wishes to be reminded. For a request, dutyList takes the doctor's places, organOf lays the
 * bookable days out for each, and dayOf splits a day's sittings into those open now and those
 * whose numbers come out later. After that one place and one day are marked as selected. The times
 * within a sitting are fetched by a separate request. Reminders are kept per person in the shared
 * state and flow back into the calendar as flags.
 */
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import type { DutyOrgan, DutyOrganDay } from '@/server/types/dutyCalendar'
import { parseJson } from '@/utils/text'
import { formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { doctorOf, offersServices, type Doctor } from '../doctors/doctor.ts'
import { dayTexts, dayTypeOf, dutyTypeOf, CLOSED, FREE } from '../doctors/dutyDays.ts'
import {
  bookableDays,
  findSitting,
  periods,
  placesLeft,
  placesOf,
  sittingsOf,
  type DutyPlace,
  type Sitting,
} from '../doctors/officeHours.ts'

declare module '../clinic.ts' {
  interface State {
    /** what patients want to be told of, by person: releases of numbers, and doctors who have none at all */
    dutyReminders: Record<string, string[]>
  }
}

/**
 * Names one sitting at one place. These keys share a person's list with plain doctor ids, which
 * stand for a reminder about the doctor as a whole, so writing and looking up must both go through
 * this function.
 */
const releaseKey = (dutyId: string, appointKey: string) => `${dutyId} ${appointKey}`

/** "今天", "明天" or in how many days. */
function farAway(time: number): string {
  // The position among the bookable days is the distance: 0 gives '今天', 1 gives '明天', and 3 finds
  // no word in the list and becomes '3天后'.
  const days = bookableDays().indexOf(formateDate(time))
  return ['今天', '明天'][days] ?? `${days}天后`
}

function partOf(doctor: Doctor, sitting: Sitting) {
  const { place, appointKey, period } = sitting
  // Only overtime sittings carry a type and an extra title. Their type depends on the doctor's
  // title: any that contains '主任' makes it '专家门诊'.
  const isOvertime = place.kind === 'overtime'
  return {
    appointKey,
    periodStr: periods[period].name,
    department: doctor.fields[0],
    outPatientType: isOvertime ? (doctor.title.includes('主任') ? '专家门诊' : '普通门诊') : '',
    extraOverTimeTitle: isOvertime ? '（加班门诊）' : '',
    dutyType: dutyTypeOf(sitting),
    price: place.fee,
  }
}

function dayOf(doctor: Doctor, day: string, sittings: Sitting[], reminders: string[]): DutyOrganDay {
  const { dayOfWeekFullStr, ...others } = dayTexts(day)
  // A column is headed by its weekday, also below today.
  const texts = {
    ...others,
    dayOfWeekFullStr,
    dayOfWeekStr: dayOfWeekFullStr.slice(1),
    dayDateStr: day.slice(5).replace('-', '月') + '日',
  }
  // A sitting lands in exactly one of the two lists: without releaseAt it can be chosen now and
  // shows the places left, with releaseAt it only offers a reminder. The type of the day is worked
  // out from both kinds together.
  return {
    ...texts,
    dutyType: dayTypeOf(sittings),
    dutyDayTimeVOList: sittings
      .filter(({ releaseAt }) => !releaseAt)
      .map(sitting => ({
        ...partOf(doctor, sitting),
        officialOrganRemainCount: placesLeft(sitting),
        limitType: sitting.place.kind === 'partner' ? 2 : 1,
      })),
    dutyDayRemindTimeList: sittings.flatMap(sitting => {
      const { releaseAt, place, appointKey } = sitting
      if (!releaseAt) return []
      return {
        ...partOf(doctor, sitting),
        dayOfWeekFullStr: texts.dayOfWeekFullStr,
        dayDateStr: texts.dayDateStr,
        remindTime: formateDate(releaseAt, 'm').slice(5),
        toRemindDay: farAway(releaseAt),
        hasSetRemind: reminders.includes(releaseKey(place.dutyId, appointKey)),
      }
    }),
  }
}

function organOf(state: State, doctor: Doctor, place: DutyPlace, reminders: string[]): DutyOrgan {
  const { doctorId } = doctor
  const days = bookableDays().map(day => {
    // For a wish place the sitting with the most places left comes first and is the only one kept:
    // of 0, 3 and 1 left, the one with 3 stays. For other places the comparison gives 0, which
    // keeps the order of sittingsOf.
    const here = sittingsOf(state, doctor, day)
      .filter(sitting => sitting.place.dutyId === place.dutyId)
      .sort((one, other) => (place.isWish ? placesLeft(other) - placesLeft(one) : 0))
    // Where the doctor finds the hour, a day is all that there is to choose.
    return dayOf(doctor, day, place.isWish ? here.slice(0, 1) : here, reminders)
  })
  return {
    dutyId: place.dutyId,
    dutyName: place.name,
    doctorId,
    appointmentAble: days.some(({ dutyType }) => dutyType === FREE),
    doctorMeet: place.kind === 'studio',
    officialOrgan: place.hospital?.isPublic ?? false,
    customerOrgan: place.kind === 'partner',
    hasDuty: days.some(({ dutyType }) => dutyType),
    mode: place.isWish ? 2 : 1,
    remindStatus: reminders.includes(doctorId) ? 1 : 0,
    dutyDayVOList: days,
  }
}

/** The place that the patient came for, or else one where something is free, that day at best. */
function chooseOrgan(organs: DutyOrgan[], wanted?: string, day?: string): DutyOrgan | undefined {
  const isFree = ({ dutyDayVOList = [] }: DutyOrgan) =>
    dutyDayVOList.some(each => each.day === day && each.dutyType === FREE)
  // The order of these steps is the preference. A place asked for by id wins even if nothing is
  // free there; then come a free place on the wanted day, one free on some day, one with any duty,
  // and at last the first. Without places the result is undefined.
  return (
    organs.find(({ dutyId }) => dutyId === wanted) ??
    organs.find(isFree) ??
    organs.find(({ appointmentAble }) => appointmentAble) ??
    organs.find(({ hasDuty }) => hasDuty) ??
    organs[0]
  )
}

/** When and where doctors receive patients, for whoever wants to register. */
export default area(clinic => {
  clinic.seed('dutyReminders', () => ({}))

  // The clinic's app for browsers is this one.
  clinic.web.get('/patient/', c => c.redirect('/'))

  clinic.get(dutyCalendarApi.getDoctorSimpleInfo, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    return {
      ...briefOf(state, doctor),
      showService: offersServices(doctor),
      scoreLabel: doctor.score ? doctor.score.toFixed(1) : '',
      hideServiceCount: doctor.isPrivate,
      serviceCount: doctor.served,
    }
  })

  clinic.get(dutyCalendarApi.dutyList, ({ query, state, visitor }) => {
    const doctor = doctorOf(state, query.doctorId)
    const reminders = state.dutyReminders[visitor?.personId ?? ''] ?? []
    // No list, or an empty one, means no filter. As soon as there are ids, places without a
    // hospital drop out too, since their organId is undefined.
    const organIds = parseJson<unknown[]>(query.organIds ?? '') ?? []
    const places = placesOf(state, doctor).filter(
      ({ hospital }) => !organIds.length || organIds.includes(hospital?.organId),
    )
    const { expectDay } = query
    const organs = places.map(place => organOf(state, doctor, place, reminders))
    const organ = chooseOrgan(organs, query.dutyId || query.expectDutyId, expectDay)
    const days = organ?.dutyDayVOList ?? []
    const isOpen = ({ dutyType }: DutyOrganDay) => dutyType !== CLOSED
    // The wanted day counts as long as it isn't closed, even if nothing is free on it. Otherwise
    // the first free day is taken, then the first that isn't closed. The notice about another day
    // appears only if a day was asked for and a different one was found.
    const expected = days.find(each => each.day === expectDay && isOpen(each))
    const day = expected ?? days.find(({ dutyType }) => dutyType === FREE) ?? days.find(isOpen)
    // The marks are set on the very objects that go out in dutyInfoVOList. organOf and dayOf build
    // them anew for each request, so no selection carries over to the next.
    if (organ) organ.selected = true
    if (day) day.selected = true
    return {
      dutyInfoVOList: organs,
      expectStr: expectDay && day && !expected ? '您选择的日期已停诊，为您显示最近的出诊日期' : '',
      reminderStr: '请在就诊当天携带身份证件，提前15分钟到院。就诊前一天24:00前可在「我的预约」内退号。',
    }
  })

  clinic.get(dutyCalendarApi.getAppointmentTimeList, ({ query, state }) => {
    const sitting = findSitting(state, query)
    // Checked again here because the last place may have gone since the calendar was loaded. Past
    // this line there is a sitting with places left.
    if (!sitting || !placesLeft(sitting)) refuse(40014, '该时段已约满，请选择其他时段')
    const free = sitting.times.filter(({ left }) => left)
    return {
      limitType: sitting.place.kind === 'partner' ? 2 : 1,
      doctorAppointmentTimeVOList: free.map(({ time, number }) => ({ time, num: number })),
    }
  })

  // Adds to the person's list without looking for duplicates. The calendar only asks whether an
  // entry is included, so setting the same reminder twice shows no difference.
  const remind = (state: State, personId: string, what: string) => {
    state.dutyReminders[personId] = [...(state.dutyReminders[personId] ?? []), what]
  }
  clinic.post(dutyCalendarApi.appointmentRemind, ({ account, body, state }) => {
    remind(state, account.personId, releaseKey(body.dutyId, body.appointKey))
    return '设置成功，放号前会通知您'
  })
  clinic.post(dutyCalendarApi.appointmentRemindNew, ({ account, body, state }) => {
    remind(state, account.personId, body.doctorId)
    return '设置成功，医生开放号源后会通知您'
  })
})
