import { doctorConsultApi } from '@/server/endpoints/doctorConsult'
import { area, refuse } from '../clinic.ts'
import { showsConsultations } from '../doctors/cards.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { pageOf } from '../doctors/search.ts'
import { reviewsOf, reviewSummaryOf, tagCounts } from '../reviews.ts'

/** What patients say about a doctor. */
export default area(clinic => {
  clinic.seed('reviews', () => ({}))

  for (const row of [doctorConsultApi.getCommentList, doctorConsultApi.getListDoctorComments]) {
    clinic.get(row, ({ query, state }) => {
      const { doctorId, labelName } = query
      const reviews = reviewsOf(state, doctorOf(state, doctorId)).filter(
        ({ commentTags }) => !labelName || commentTags?.includes(labelName),
      )
      return { ...pageOf(reviews, query), totalCount: reviews.length }
    })
  }

  clinic.get(doctorConsultApi.getNewListDoctorCommentLabels, ({ query, state }) =>
    reviewSummaryOf(state, doctorOf(state, query.doctorId)),
  )
  clinic.get(doctorConsultApi.getListDoctorCommentLabels, ({ query, state }) =>
    tagCounts(state, doctorOf(state, query.doctorId)).map(([labelName, count]) => ({ labelName, count })),
  )

  clinic.get(doctorConsultApi.getNewCommentDetail, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const review = reviewsOf(state, doctor).find(({ orderId }) => orderId === query.orderId)
    return { ...(review ?? refuse(40010, '该评价已删除')), inGrey: showsConsultations(doctor) }
  })
})
