import { openPage } from '@/app/openPage'
import type { Query } from '@/runtime/address'
import { createGlimpses } from '@/runtime/glimpses'
import type { DoctorComment, ThankfulLetter } from '@/server/types/doctorProfile'

/** Whom the reviews are about. */
interface ReviewedDoctor {
  doctorId: string
  selfDoctor?: boolean
  status?: number | string
  inGrey?: boolean
}

/** What a tapped review showed stands on its own page at once. */
export const reviewGlimpses = createGlimpses<DoctorComment>()

/** The clinic knows more of its own doctors. */
const ownDoctor = ({ selfDoctor = false, status }: ReviewedDoctor): Query =>
  selfDoctor ? { selfDoctor, status } : { selfDoctor }

/** Opens a review on a page of its own. `patientId`: in whose name the reviews are read. */
export function openReview(
  doctor: ReviewedDoctor,
  review: DoctorComment,
  { entryType, patientId }: { entryType: 28 | 29; patientId?: string },
): void {
  const { doctorId, selfDoctor } = doctor
  const { orderId } = review
  reviewGlimpses.keep(orderId, review)
  const reader = selfDoctor ? { patientId } : {}
  const query = { entryType, doctorId, ...reader, ...ownDoctor(doctor), orderId }
  void openPage('pages/doctorDetail/patientEvaluateDetail', query)
}

/** Shows the consultation behind a review or a letter; where it is private, how the patient recovered. */
export function openConsultation(
  doctor: ReviewedDoctor,
  { orderId, inquiryContentItemId: recordId }: DoctorComment | ThankfulLetter,
  patientId?: string,
): void {
  const { doctorId } = doctor
  if (doctor.inGrey) return void openPage('pages/inquiry/patientInquiry', { recordId, doctorId })
  const query = { entryType: 28, orderId, doctorId, patientId, ...ownDoctor(doctor) }
  void openPage('pages/doctorDetail/patientRecovery', query)
}
