import type { RegistrationPayPage } from '@/server/types/registration'

/** When to be there: a time of the clock, or a part of the day. */
export function timeOf({ limitType, time, appointmentStartTime }: Partial<RegistrationPayPage> = {}): string {
  return (Number(limitType) === 2 ? time : appointmentStartTime) ?? ''
}

export const isPartOfDay = (time: string): boolean => ['上午', '下午', '晚上'].includes(time)

export interface Fee {
  /** yuan; missing where none is spoken of */
  shown?: number
  /** The patient chooses how to pay it. */
  isDue: boolean
}

/** What overtime costs the hospital takes, and partner clinics don't speak of a fee that there isn't. */
export function feeOf({ consultFee, officialOrgan, customerOrgan }: Partial<RegistrationPayPage> = {}): Fee {
  const fee = Number(consultFee) || 0
  const isDue = !officialOrgan && fee > 0
  return { isDue, shown: isDue || !(officialOrgan || customerOrgan) ? fee : undefined }
}

/** It costs something here, and nobody knows how much. */
export const lacksFee = ({ consultFee = '', freeAppointment, officialOrgan }: RegistrationPayPage): boolean =>
  !freeAppointment && !officialOrgan && consultFee === ''

export function buttonText({ officialOrgan, freeAppointment }: RegistrationPayPage): string {
  if (officialOrgan) return '确认预约加班门诊'
  return freeAppointment ? '确认预约' : '支付诊费并预约'
}

export const sameDayNotice = (isOvertime = false): string =>
  `您预约的是当日号源，成功预约后不可退号${isOvertime ? '' : '及退款'}。预约后请按时就诊，若预约未就诊，将被拉黑不可使用挂号服务。`
