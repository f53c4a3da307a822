/*
 * Builds the appointment page's calendar request from its query and registers that request with
 * `ahead` under the page's route. `calendarRequest` is exported too, so that later requests can
 * start from the same fields.
 */
import { ahead } from '@/runtime/ahead'
import type { Routes } from '@/runtime/route'
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import { http } from '@/server/http'
import type { DutyCalendarRequest } from '@/server/types/dutyCalendar'

/** Links name places as a JSON list, or parted by commas. */
export function organList(ids = ''): string {
  // Nothing stays empty and a bracketed list passes unchanged, while 'o1,o2' becomes
  // '["o1","o2"]'.
  if (!ids || /^\[.*\]$/.test(ids)) return ids
  return JSON.stringify(ids.split(','))
}

/** What the patient came for. */
export const calendarRequest = (
  query: Routes['pages/order/appointment/appointmentInfo'],
): DutyCalendarRequest => ({
  noDuty: Boolean(query.noDuty),
  organIds: organList(query.organIds),
  source: '',
  doctorId: query.doctorId,
  dutyId: query.dutyId ?? '',
  expectDutyId: query.expectDutyId ?? '',
  expectDay: query.expectDay ?? '',
  msgSource: query.msgSource ?? '',
  fastLabel: query.fastLabel,
  showMeet: true,
  fromShare: query.fromShare ?? '0',
})

/**
 * The request is built from the query alone, so it needs nothing of the page's state.
 */
export const askCalendar = ahead('pages/order/appointment/appointmentInfo', query =>
  http.get(dutyCalendarApi.dutyList, calendarRequest(query)),
)
