export const ONE_MIN_TIMESTAMP = 60_000
export const ONE_HOUR_TIMESTAMP = 60 * ONE_MIN_TIMESTAMP
export const ONE_DAY_TIMESTAMP = 24 * ONE_HOUR_TIMESTAMP

/** The characters of the weekdays, Sunday first. */
export const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'] as const

export interface DateRecord {
  year: number
  /** 1 to 12 */
  month: number
  day: number
}

export function today(): DateRecord {
  const now = new Date()
  return { year: now.getFullYear(), month: now.getMonth() + 1, day: now.getDate() }
}

/** At least two digits. */
export const zeroSize = (number: number): string => String(number).padStart(2, '0')

/** Texts as the clinic writes them ("2024-05-20 09:05") are local time, which not every browser reads. */
function readDate(time: number | string): Date {
  return new Date(typeof time === 'string' ? time.replace(/^(\d+)-(\d+)-(\d+)(?![\dT])/, '$1/$2/$3') : time)
}

/**
 * The local date, by default "2024-05-20"; "m" adds hour and minute, "s" seconds too, "md" leaves out the year. Empty
 * when there is no time.
 */
export function formateDate(time: number | string | undefined, mode?: 'm' | 's' | 'md'): string {
  const date = readDate(time || NaN)
  if (Number.isNaN(date.getTime())) return ''
  const day = `${zeroSize(date.getMonth() + 1)}-${zeroSize(date.getDate())}`
  if (mode === 'md') return day
  const clock = [date.getHours(), date.getMinutes(), date.getSeconds()].map(zeroSize)
  const text = `${date.getFullYear()}-${day}`
  if (mode === 's') return `${text} ${clock.join(':')}`
  return mode === 'm' ? `${text} ${clock[0]}:${clock[1]}` : text
}

/** How long something lasts, as "01:02:05". A begun second counts. */
export function clockText(seconds = 0): string {
  if (!seconds) return ''
  const hours = Math.floor(seconds / 3600)
  const minutes = Math.floor((seconds % 3600) / 60)
  return [hours, minutes, Math.min(59, Math.ceil(seconds % 60))].map(zeroSize).join(':')
}

/** How long something lasts, as "01:05"; an hour is "60:00". */
export function minuteText(seconds: number): string {
  return `${zeroSize(Math.floor(seconds / 60))}:${zeroSize(seconds % 60)}`
}

/** How long a video is: "00:59", and from an hour on "01:02:05". */
export const filmLength = (milliseconds = 0): string =>
  clockText(Math.floor(milliseconds / 1000)).replace(/^00:/, '')

/** The weekday of a time in twelve digits ("202405201030"), for example "星期一". */
export function getDay(text: string): string {
  const [year, month, day] =
    text
      .match(/^(\d{4})(\d\d)(\d\d)\d{4}$/)
      ?.slice(1)
      .map(Number) ?? []
  return year ? `星期${WEEKDAYS[new Date(year, month - 1, day).getDay()]}` : ''
}
