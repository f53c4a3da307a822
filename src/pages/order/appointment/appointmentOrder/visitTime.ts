import type { RegistrationDetail } from '@/server/types/registration'

/** When to be there, as the clinic calls its patients: by the clock, by number, or after all others. */
export function visitTime({ customerOrgan, baseInfoVO }: RegistrationDetail): string {
  const {
    appointmentStartTime: start = '',
    appointmentNumber: number = '',
    appointmentDutyTime = '',
  } = baseInfoVO
  const day = `${baseInfoVO.appointmentChineseByDayOfWeek} ${baseInfoVO.appointmentDutyDate}`
  const limitType = Number(baseInfoVO.limitType)
  if (!customerOrgan || limitType === 2) return `${day} ${start}`

  const texts: Partial<Record<string, string>> = {
    '0-1': `${day} ${start}起${number} 号`,
    '0-2': `${day} ${start}起 加号${number} 号`,
    '1-1': `${day} ${number} 号约${start}`,
    '1-2': `${day} ${appointmentDutyTime}加号${number} 号`,
  }
  return texts[`${limitType}-${Number(baseInfoVO.sortType)}`] ?? day
}
