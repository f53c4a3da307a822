/*
 * Builds a doctor's calendar for booking video consultations: fourteen days from today, and the
 * slots of one day. Both routes share calendarOf, which combines the doctor's weekdays with the
 * free slots; getVideoDuty adds price and mode and returns an empty calendar when the doctor has
 * no video price.
 */
import { videoDutyApi } from '@/server/endpoints/videoDuty'
import type { VideoDutyDay } from '@/server/types/videoDuty'
import { ONE_DAY_TIMESTAMP, WEEKDAYS, formateDate } from '@/utils/time'
import { area } from '../clinic.ts'
import { servicePrice } from '../doctors/onSale.ts'
import { hoursOf, slotsOf, usual } from '../video/videoHours.ts'

/** The calendar of consultations by video. */
export default area(clinic => {
  clinic.seed('videoHours', () => ({
    fixed: { ...usual, mode: 1, addOn: '22:30' },
    flexible: { ...usual, mode: 2 },
    away: { ...usual, mode: 1, weekdays: [], notice: '医生正在外出会诊，视频问诊暂停预约，敬请谅解。' },
  }))

  const calendarOf = (doctorId: string, target = '') => {
    const { state } = clinic
    const { weekdays } = hoursOf(state, doctorId)
    const days = Array.from({ length: 14 }, (_, at) => {
      const time = new Date(Date.now() + at * ONE_DAY_TIMESTAMP)
      const fullDay = formateDate(time.getTime())
      const isOn = weekdays.includes(time.getDay())
      // Slots are looked up just for weekdays on duty. One slot whose active isn't -1 makes the
      // day free; if all are -1 the day shows as full rather than as a day of rest.
      const isFree = isOn && slotsOf(state, doctorId, fullDay).some(slot => slot.active !== -1)
      return {
        weekStr: at ? `周${WEEKDAYS[time.getDay()]}` : '今天',
        dayStr: fullDay.slice(5),
        display: isFree ? '有号' : isOn ? '约满' : '休息',
        active: isFree ? 0 : -1,
        fullDay,
      } satisfies VideoDutyDay
    })
    // The first free day is preselected by raising its active from 0 to 1. If no day is free and
    // no target is asked for, selectDay is empty.
    const first = days.find(({ active }) => active !== -1)
    const date = days.map(day => (day === first ? { ...day, active: 1 } : day))
    const day = target || first?.fullDay
    return { date, selectDay: day ? slotsOf(state, doctorId, day) : [] }
  }

  clinic.get(videoDutyApi.getVideoDuty, ({ query, state }) => {
    const { doctorId = '', target } = query
    const price = servicePrice(state, doctorId, 'video')
    if (price === undefined) return { date: [], selectDay: [], servicePrice: '', mode: 0 }
    return { ...calendarOf(doctorId, target), servicePrice: price, mode: hoursOf(state, doctorId).mode }
  })
  clinic.get(videoDutyApi.popSelectVideo, ({ query: { doctorId = '', target } }) =>
    calendarOf(doctorId, target),
  )
})
