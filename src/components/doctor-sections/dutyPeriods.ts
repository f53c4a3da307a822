import { pageAddress, type PageAddress } from '@/runtime/address'
import type { DutyDay, DutyPeriod } from '@/server/types/doctorProfile'

/** What a day offers, by its `dutyStatus`. */
export const dayStates = ['停诊', '有号', '约满', '出诊']

/** The day that a patient wants to see first: one with free places, else one on which the doctor is there; -1: none. */
export function firstDay(days: readonly DutyDay[]): number {
  const free = days.findIndex(({ dutyStatus }) => dutyStatus === 1)
  return free < 0 ? days.findIndex(({ dutyStatus }) => dutyStatus > 1) : free
}

/** What kind of place it is. */
export function placeLabels({ organGrade, publicOrgan, meet }: DutyPeriod): string[] {
  if (organGrade) return publicOrgan ? ['三甲'] : ['三甲', '非公立']
  if (publicOrgan) return ['公立']
  return [meet ? '工作室' : '非公立']
}

/** Where a visit at this time is booked. */
export function bookingAddress(doctorId: string, day: string, period: DutyPeriod): PageAddress {
  const { meet, meetId, limitType, dutyId, customerOrgan, publicOrgan, periodStr } = period
  if (meet) return pageAddress('pages/meet/detail', { meetId, doctorId, appointKey: day })
  if (limitType === 2) return dutyAddress(doctorId, { dutyId, expectDay: day })
  return pageAddress('pages/appointment/confirm', {
    limitType,
    customerOrgan,
    officialOrgan: publicOrgan,
    doctorId: period.doctorId,
    dutyId,
    periodStr,
    appointNum: 0,
    appointTime: '',
    patientId: '',
    appointKey: `${day}-${period.period}`,
  })
}

/** The doctor's whole calendar, if wanted at one duty. */
export const dutyAddress = (
  doctorId: string,
  at: { dutyId?: string; expectDay?: string } = {},
): PageAddress => pageAddress('pages/order/appointment/appointmentInfo', { doctorId, ...at })
