import { getTicket } from '@/app/ticket'
import { type MonitorEntry, reportsApi } from '@/server/endpoints/reports'
import { http } from '@/server/http'

export const RENDER = 1
export const STAY = 2

interface Sample {
  type: typeof RENDER | typeof STAY
  /** the page's name */
  url: string
  duration: number
}

/** So many pages, or so many times of one page, are worth a report. */
const enough = 10
const samples: Sample[] = []
let sending = false

export function addPageTime(sample: Sample): void {
  samples.push(sample)
  const entries = byPage()
  if (entries.length >= enough || entries.some(({ otherData }) => otherData.length >= enough)) sendPageTimes()
}

function byPage(): MonitorEntry[] {
  const entries: MonitorEntry[] = []
  for (const { type, url, duration } of [...samples].sort((one, other) => one.type - other.type)) {
    const entry = entries.find(entry => entry.type === type && entry.url === url)
    if (entry) entry.otherData.push(duration)
    else entries.push({ url, type, otherData: [duration] })
  }
  return entries
}

/** One report at a time, and only while somebody is logged in. What a failed one held goes with the next. */
export function sendPageTimes(): void {
  if (sending || !getTicket()) return
  const sent = samples.length
  sending = true
  http
    .post(reportsApi.frontMonitor, { data: byPage() })
    .then(() => samples.splice(0, sent))
    .catch(() => undefined)
    .finally(() => (sending = false))
}
