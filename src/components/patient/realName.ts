import type { Guardian } from '@/store/patient'
import { ID_CARD_TYPE, isIDCard, isOverSix } from '@/utils/idCard'
import { bornOn, dateOf, provenBy } from './patientForm'

/** Who somebody is, as their certificate has it. */
export interface RealName {
  nickName: string
  /** see `ID_CARD_TYPE` */
  idCardType: number
  idCard: string
  /** 0: male, 1: female; missing until it is chosen */
  sex?: 0 | 1
  /** for example "2019.03.07" */
  birthday: string
  guardian: Guardian
}

const { IDENTITY_CARD, PASSPORT } = ID_CARD_TYPE

export const certificates = [
  { label: '身份证', value: IDENTITY_CARD },
  { label: '护照', value: PASSPORT },
] as const

export const certificateName = (idCardType: number): string =>
  certificates.find(({ value }) => value === idCardType)?.label ?? '身份证'

export const blankGuardian = (): Guardian => ({ idName: '', idCard: '', idCardType: IDENTITY_CARD })

export const blankRealName = (): RealName => ({
  nickName: '',
  idCardType: IDENTITY_CARD,
  idCard: '',
  sex: undefined,
  birthday: '',
  guardian: blankGuardian(),
})

/** Sex and birth date, where the certificate says them. */
export const provenFacts = ({
  idCardType,
  idCard,
}: RealName): Pick<RealName, 'sex' | 'birthday'> | undefined =>
  idCardType === PASSPORT ? undefined : provenBy(idCard)

export const needsGuardian = ({ birthday }: RealName): boolean => Boolean(birthday) && !isOverSix(birthday)

/** Whether a number can't be that of the certificate. No passport has less than `least` characters. */
export const isWrongNumber = ({ idCardType, idCard }: RealName, least = 4): boolean =>
  idCardType === PASSPORT ? idCard.length < least : !isIDCard(idCard)

/** In months; a child's first one counts as whole. */
export const ageOf = ({ birthday }: RealName): number => Math.max(1, bornOn(dateOf(birthday)).ageMonths)

/** A number as it may be read by whoever looks over the patient's shoulder. */
export function maskedNumber({ idCardType, idCard }: Pick<RealName, 'idCardType' | 'idCard'>): string {
  if (idCard.includes('*')) return idCard
  const isPassport = idCardType === PASSPORT
  if (isPassport && idCard.length <= 5) return '*'.repeat(idCard.length)
  const end = Math.max(3, idCard.length - (isPassport ? 2 : 4))
  return idCard.slice(0, 3) + '*'.repeat(end - 3) + idCard.slice(end)
}
