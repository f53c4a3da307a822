import { today, type DateRecord } from './time'

/** The certificates that a patient can show. */
export const ID_CARD_TYPE = { IDENTITY_CARD: 1, PASSPORT: 5 } as const

const mainlandNumber = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dXx]$/

/** Full years from a birth date to today. */
function ageOf(birth: DateRecord): number {
  const now = today()
  const hadBirthday = now.month > birth.month || (now.month === birth.month && now.day >= birth.day)
  return now.year - birth.year - (hadBirthday ? 0 : 1)
}

function birthDateOf(number: string): DateRecord | undefined {
  const digits = mainlandNumber.exec(number)?.slice(1).map(Number)
  return digits && { year: digits[0], month: digits[1], day: digits[2] }
}

/** A number of a mainland identity card whose owner can be alive. The check character isn't looked at. */
export function isMainlandIDCard(number: string): boolean {
  const birth = birthDateOf(number)
  if (!birth) return false
  const { year, month, day } = birth
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 && ageOf(birth) >= 0 && today().year - year <= 120
}

/** Any document that the clinic takes. A number with "*" came from the clinic, which knows the rest. */
export function isIDCard(number: string): boolean {
  if (number.includes('*')) return true
  if (mainlandNumber.test(number)) return isMainlandIDCard(number)
  return /^([A-Za-z\d]{8,10}|[A-Za-z\d]{15})$/.test(number)
}

/** What a mainland number tells of its owner. Mind `sex`: 1 is a man here, while the clinic's records have 0 for men. */
export function genPerInfoByIDCard(number: string): (DateRecord & { sex: 0 | 1 }) | undefined {
  const birth = isMainlandIDCard(number) ? birthDateOf(number) : undefined
  return birth && { ...birth, sex: Number(number[16]) % 2 ? 1 : 0 }
}

/** Whether a patient is old enough to need no guardian. Takes year, month and day, parted by any sign. */
export function isOverSix(birthday: string): boolean {
  const [year, month, day] = birthday.split(/\D/).map(Number)
  return ageOf({ year, month, day }) >= 6
}
