import type { VideoDutySlot } from '@/server/types/videoDuty'
import { ONE_MIN_TIMESTAMP, formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'

/** When a doctor sees patients by video. */
export interface VideoHours {
  /** 1: at fixed times, 2: whenever the doctor proposes, 3: both */
  mode: 1 | 2 | 3
  /** 0: Sunday */
  weekdays: number[]
  /** for example "09:00" */
  times: string[]
  /** patients at each time */
  places: number
  /** days on which the doctor is away, and why */
  closed: Record<string, string>
  /** opened for today beside the usual times: "19:30" */
  addOn?: string
  /** what patients must know before they buy; as long as it stands they can't */
  notice?: string
}

declare module '../clinic.ts' {
  interface State {
    /** by doctor; the others have the usual hours */
    videoHours: Record<string, VideoHours>
  }
}

export const usual: VideoHours = {
  mode: 3,
  weekdays: [1, 2, 4, 5, 6],
  times: ['09:00', '10:00', '14:30', '16:00', '20:00'],
  places: 4,
  closed: {},
}

const minutesEach = 15

export const hoursOf = (state: State, doctorId: string): VideoHours => state.videoHours[doctorId] ?? usual

/** "2025-01-06 09:00" as twelve digits */
const digits = (time: string) => time.replace(/\D/g, '')
const clock = (time: number) => formateDate(time, 'm').slice(-5)

export function slotsOf(state: State, doctorId: string, day: string): VideoDutySlot[] {
  const { times, places, addOn, closed } = hoursOf(state, doctorId)
  const isToday = day === formateDate(Date.now())
  const slots = times.map((startTime): VideoDutySlot => {
    const start = new Date(`${day}T${startTime}`).getTime()
    const fullStartTime = digits(day + startTime)
    const queueNumber = Object.values(state.consultOrders).filter(
      order => order.doctorId === doctorId && order.startTime === fullStartTime && order.status !== 'unpaid',
    ).length
    const remain = places - queueNumber
    const reason = closed[day] ? -4 : start < Date.now() ? -3 : remain < 1 ? -2 : 0
    const expected = start + queueNumber * minutesEach * ONE_MIN_TIMESTAMP
    return {
      active: reason ? -1 : 0,
      liveNo: '',
      startTime,
      expectTime: clock(expected),
      remain,
      queueNumber,
      display: reason === -2 ? '该时段已约满' : reason ? '该时段不可预约' : '',
      dutyType: reason,
      dutyTypeStr: closed[day] ?? '',
      fullStartTime,
      fullExpectTime: `${day} ${clock(expected)}`,
    }
  })
  return addOn && isToday ? [addOnSlot(day, addOn), ...slots] : slots
}

const addOnSlot = (day: string, time: string): VideoDutySlot => ({
  active: 0,
  liveNo: `live-${digits(day + time)}`,
  startTime: time,
  expectTime: time,
  remain: 1,
  queueNumber: 0,
  display: '',
  dutyType: 0,
  dutyTypeStr: '',
  fullStartTime: digits(day + time),
  fullExpectTime: `${day} ${time}`,
})

export const videoNotice = (state: State, doctorId: string) => hoursOf(state, doctorId).notice

/** Whether a patient may still have this time. */
export function isVideoTimeFree(state: State, doctorId: string, startTime: string): boolean {
  const day = startTime.replace(/^(\d{4})(\d\d)(\d\d).*/, '$1-$2-$3')
  return slotsOf(state, doctorId, day).some(slot => slot.fullStartTime === startTime && slot.active !== -1)
}
