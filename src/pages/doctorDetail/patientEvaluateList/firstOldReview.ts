import type { DoctorComment } from '@/server/types/doctorProfile'
import { ONE_DAY_TIMESTAMP } from '@/utils/time'

/** The place of the first review that is older than two years; -1 when there is none. */
export function firstOldReview(reviews: readonly DoctorComment[], now = Date.now()): number {
  const age = ({ time = '' }: DoctorComment) => now - new Date(time.replaceAll('-', '/')).getTime()
  return reviews.findIndex(review => age(review) > 730 * ONE_DAY_TIMESTAMP)
}
