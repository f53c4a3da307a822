/*
 * Collects a hospital's flags and grade texts into tags and drops blank ones.
 */
import type { FoundHospital } from '@/server/types/search'

/** What stands beside a hospital's name. */
export function hospitalTags({
  photoFacade,
  publicOrgan,
  organGrade = '',
  organClassification = '',
}: FoundHospital): string[] {
  const owner = publicOrgan ? '公立' : ''
  // With `photoFacade`, '三甲' leads and `organGrade` is left out.
  const grades = photoFacade ? ['三甲', owner] : [owner, organGrade]
  return [...grades, organClassification].filter(Boolean)
}
