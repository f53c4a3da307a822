/*
 * Tells a patient's recovery backwards from a single review or letter. voiceOf finds what was said
 * and when, recoveryOf sets the earlier events at fixed distances before that moment, and the
 * handler cuts out the requested span. Nothing is stored, so the same voice gives the same story
 * each time.
 */
import { recoveriesApi } from '@/server/endpoints/recoveries'
import type { DoctorComment } from '@/server/types/doctorProfile'
import type { RecoveryRecord } from '@/server/types/recovery'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { complaintIn } from '../consultations/complaints.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { lettersOf } from '../doctors/patientVoices.ts'
import { reviewsOf } from '../doctors/reviews.ts'

/** What the patient said in the end, and when. */
function voiceOf(state: State, orderId = ''): Partial<DoctorComment> & { told: number } {
  // Without a stored review the doctor's id is cut out of the order id: r-d1-3 and l-d1-3 both
  // give d1.
  const doctorId = state.reviews[orderId]?.doctorId ?? /^[rl]-(.+)-\d+$/.exec(orderId)?.[1]
  const doctor = doctorOf(state, doctorId)
  const review = reviewsOf(state, doctor).find(review => review.orderId === orderId)
  // A review has only a day, so eight in the evening, local time, stands for the moment.
  if (review) return { ...review, told: new Date(`${review.time} 20:00`).getTime() }
  const letter = lettersOf(doctor).find(letter => letter.orderId === orderId)
  if (!letter) return refuse(40010, '没有找到康复记录')
  // Turns 20240715 into 2024-07-15 and drops whatever follows.
  const date = letter.commentDate?.replace(/^(\d{4})(\d\d)(\d\d).*/, '$1-$2-$3')
  return {
    server: 5,
    comments: letter.commentContent,
    told: new Date(`${date} 20:00`).getTime(),
    commentShowPatientInfo: `${letter.patientShowName.slice(0, 1)}**`,
  }
}

/** How it came to a review or a letter, the newest first. */
function recoveryOf(state: State, orderId?: string): RecoveryRecord[] {
  const { told, server, comments, ...voice } = voiceOf(state, orderId)
  const { chiefComplaint = '想请医生调理身体', feedBackList = [], commentTags, furtherPatient } = voice
  // Counts back from the voice, then adds minutes. Told on 15 July at 20:00, day(14, 40) is 1 July
  // at 20:40, forty minutes after the charge of day(14).
  const day = (days: number, minutes = 0) =>
    formateDate(told - days * ONE_DAY_TIMESTAMP + minutes * 60_000, 's')
  const { disease, diagnosis } = complaintIn(chiefComplaint)
  // Expects sex and age with a space between them; without furtherPatient both are empty.
  const [patientSex = '', patientAge = ''] = furtherPatient?.split(' ') ?? []
  // Nothing sorts these records, so a new one has to be put at its place by date, the newest
  // first.
  return [
    { type: 'comment', recordDate: day(0), server, comments, commentTags },
    ...feedBackList.map(({ feedBack }) => ({ type: 'feedBack', recordDate: day(3), feedBack })),
    { type: 'question', recordDate: day(7), questionContent: '医生，药快吃完了，需要接着调理吗？' },
    {
      type: 'diagnosis',
      recordDate: day(14, 40),
      diagnosis: `${voice.feedBack ?? disease}；${diagnosis}`,
      buyHerb: true,
    },
    {
      type: 'charge',
      recordDate: day(14),
      patientName: voice.commentShowPatientInfo,
      patientSex,
      patientAge,
      disease: chiefComplaint,
    },
  ]
}

/** What everybody may read of a patient's recovery. */
export default area(clinic => {
  clinic.get(recoveriesApi.patientRecoveryDetail, ({ query, state }) => {
    const { orderId, beginTime, endTime, pageSize } = query
    // The dates are compared as text, so the limits must have the format of recordDate. Both are
    // exclusive: the last date received can be the next endTime without repeating that record.
    // pageSize is required, as slice returns nothing for NaN.
    return recoveryOf(state, orderId)
      .filter(
        ({ recordDate }) => (!beginTime || recordDate > beginTime) && (!endTime || recordDate < endTime),
      )
      .slice(0, Number(pageSize))
  })
})
