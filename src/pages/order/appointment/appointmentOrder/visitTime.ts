import type { RegistrationDetail } from '@/server/types/registration'

/** When to be there, as the clinic calls its patients: by the clock, by number, or after all others. */
export function visitTime({ customerOrgan, baseInfoVO }: RegistrationDetail): string {
  const {
    appointmentStartTime: start = '',
    appointmentNumber: number = '',
    appointmentDutyTime = '',
  } = baseInfoVO
  const limitType = Number(baseInfoVO.limitType)
  const texts: Partial<Record<string, string>> = {
    '0-1': `${start}起${number} 号`,
    '0-2': `${start}起 加号${number} 号`,
    '1-1': `${number} 号约${start}`,
    '1-2': `${appointmentDutyTime}加号${number} 号`,
  }
  const isByClock = !customerOrgan || limitType === 2
  return [
    baseInfoVO.appointmentChineseByDayOfWeek,
    baseInfoVO.appointmentDutyDate,
    isByClock ? start : texts[`${limitType}-${Number(baseInfoVO.sortType)}`],
  ]
    .filter(Boolean)
    .join(' ')
}
