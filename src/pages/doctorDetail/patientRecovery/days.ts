import type { RecoveryRecord } from '@/server/types/recovery'
import { formateDate, ONE_DAY_TIMESTAMP, zeroSize } from '@/utils/time'

export interface RecoveryDay {
  /** such as "2024-03-05" */
  key: string
  /** stands above the first day of each year */
  year: string
  day: string
  month: string
  records: RecoveryRecord[]
}

const dateOf = ({ recordDate }: RecoveryRecord) => new Date(recordDate.replaceAll('-', '/'))

/** Each day stands where its first record does, also when the others come later. */
export function daysOf(records: readonly RecoveryRecord[], now = Date.now()): RecoveryDay[] {
  const names: Partial<Record<string, string>> = {
    [formateDate(now)]: '今天',
    [formateDate(now - ONE_DAY_TIMESTAMP)]: '昨天',
  }
  const days = new Map<string, RecoveryDay>()
  let formerYear = 0
  for (const record of records) {
    const date = dateOf(record)
    const key = formateDate(date.getTime())
    const known = days.get(key)
    if (known) {
      known.records.push(record)
      continue
    }
    const year = date.getFullYear()
    days.set(key, {
      key,
      year: year === formerYear ? '' : `${year}年`,
      day: names[key] ?? zeroSize(date.getDate()),
      month: names[key] ? '' : `${date.getMonth() + 1}月`,
      records: [record],
    })
    formerYear = year
  }
  return [...days.values()]
}

const consultations: Partial<Record<string, string>> = {
  charge: '患者图文问诊',
  chargePhone: '患者电话问诊',
  meet: '患者名医约见',
}

/** The name of a consultation; nothing for what followed from it. */
export const consultationName = ({ type, meetType }: RecoveryRecord): string | undefined =>
  consultations[type] && (meetType === 4 ? '医生工作室预约' : consultations[type])
