import type { FoundHospital } from '@/server/types/search'

/** Some lists write a yes as a text. */
const isYes = (value: FoundHospital['publicOrgan']) => Number(value) === 1

/** What stands beside a hospital's name. */
export function hospitalTags({
  photoFacade,
  publicOrgan,
  organGrade = '',
  organClassification = '',
}: Pick<FoundHospital, 'photoFacade' | 'publicOrgan' | 'organGrade' | 'organClassification'>): string[] {
  const owner = isYes(publicOrgan) ? '公立' : ''
  const grades = isYes(photoFacade) ? ['三甲', owner] : [owner, organGrade]
  return [...grades, organClassification].filter(Boolean)
}
