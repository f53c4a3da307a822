import type { DoctorComment, ReviewSummary } from '@/server/types/doctorProfile'
import { formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { patientRecord } from '../people/patients.ts'
import { satisfactionOf } from './cards.ts'
import type { Doctor } from './doctor.ts'
import { formerReviewsOf, tags } from './patientVoices.ts'

/** What a patient has written here about a consultation. */
interface Review {
  orderId: string
  doctorId: string
  patientId: string
  /** the kind of consultation, in words */
  kind: string
  /** 1 to 5; 0 when the patient only gave thanks */
  stars: number
  tags: string[]
  text: string
  /** milliseconds */
  writtenAt: number
}

declare module '../clinic.ts' {
  interface State {
    /** by the consultation's order: there is one for each */
    reviews: Record<string, Review>
  }
}

/** Nobody learns from it who wrote it. */
function commentOf(state: State, review: Review): DoctorComment {
  const { nickName, sexStr, ageStr } = patientRecord(state.patients[review.patientId])
  const time = formateDate(review.writtenAt)
  return {
    orderId: review.orderId,
    patientId: review.patientId,
    commentShowPatientInfo: `${nickName.slice(0, 1)}**`,
    furtherPatient: `${sexStr} ${ageStr}`,
    orderType: review.kind,
    server: review.stars,
    time,
    newTime: time,
    commentTags: review.tags,
    comments: review.text,
    inquiryContentItemId: '',
  }
}

/** All that patients have said about a doctor, the newest first. */
export function reviewsOf(state: State, doctor: Doctor): DoctorComment[] {
  const written = Object.values(state.reviews).filter(({ doctorId }) => doctorId === doctor.doctorId)
  written.sort((a, b) => b.writtenAt - a.writtenAt)
  return [...written.map(review => commentOf(state, review)), ...formerReviewsOf(doctor)]
}

/** How many gave each tag, the most frequent first. */
export function tagCounts(state: State, doctor: Doctor): [tag: string, count: number][] {
  const counts = new Map<string, number>()
  for (const { commentTags = [] } of reviewsOf(state, doctor)) {
    for (const tag of commentTags) counts.set(tag, (counts.get(tag) ?? 0) + 1)
  }
  return [...counts].sort(([, a], [, b]) => b - a)
}

export function reviewSummaryOf(state: State, doctor: Doctor): ReviewSummary {
  const counts = new Map(tagCounts(state, doctor))
  return {
    satisfaction: satisfactionOf(doctor),
    commentTagVOList: tags
      .map((tagName, at) => ({ value: String(at + 1), tagName, tagCount: counts.get(tagName) ?? 0 }))
      .sort((a, b) => b.tagCount - a.tagCount),
  }
}
