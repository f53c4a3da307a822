/*
 * Serves the reviews of a doctor and accepts one review for each consultation order.
 * `orderToReview` guards both the question whether an order can be reviewed and the commit itself,
 * so the two agree on who may write. A commit stores the review under its order's id, which is
 * what makes the guard refuse the next attempt, and then updates the conversation that belongs to
 * the order.
 */
import { codesOf } from '@/server/endpoint'
import { reviewsApi } from '@/server/endpoints/reviews'
import type { ReviewContent } from '@/server/types/review'
import { parseJson } from '@/utils/text'
import { withMeta } from '../cards/sample.ts'
import { area, refuse, type State } from '../clinic.ts'
import { consultNames, type ConsultOrder } from '../consultations/consults.ts'
import { showsConsultations } from '../doctors/cards.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { reviewsOf, reviewSummaryOf, tagCounts } from '../doctors/reviews.ts'
import { pageOf } from '../doctors/search.ts'
import type { Account } from '../people/accounts.ts'

const { REVIEWED } = codesOf(reviewsApi.commitComment)

// @force a consultation is reviewed: pages/doctorDetail/thumbs?source=evaluate&… with the ids of its order
const QUICK = 0

/** A consultation of the person's own that has taken place, and that nobody has reviewed yet. */
function orderToReview(state: State, account: Account, orderId = ''): ConsultOrder {
  const order = state.consultOrders[orderId]
  // A missing order fails here too, since its `personId` reads as undefined. Ownership comes
  // before the check for a review, so only the owner learns that one exists.
  if (order?.personId !== account.personId || order.status === 'unpaid') refuse(40010, '没有找到这次问诊')
  if (state.reviews[orderId]) refuse(REVIEWED, '评论已存在')
  return order
}

/** What patients say about a doctor. */
export default area(clinic => {
  clinic.seed('reviews', () => ({}))

  for (const row of [reviewsApi.getCommentList, reviewsApi.getListDoctorComments]) {
    clinic.get(row, ({ query, state }) => {
      const { doctorId, labelName } = query
      const reviews = reviewsOf(state, doctorOf(state, doctorId)).filter(
        ({ commentTags }) => !labelName || commentTags?.includes(labelName),
      )
      // `totalCount` covers all reviews that carry the label, not just those on this page.
      return { ...pageOf(reviews, query), totalCount: reviews.length }
    })
  }

  clinic.get(reviewsApi.getNewListDoctorCommentLabels, ({ query, state }) =>
    reviewSummaryOf(state, doctorOf(state, query.doctorId)),
  )
  clinic.get(reviewsApi.getListDoctorCommentLabels, ({ query, state }) =>
    tagCounts(state, doctorOf(state, query.doctorId)).map(([labelName, count]) => ({ labelName, count })),
  )

  clinic.get(reviewsApi.getNewCommentDetail, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    // The order is sought among this doctor's reviews only, so the two ids in the query must
    // belong together.
    const review = reviewsOf(state, doctor).find(({ orderId }) => orderId === query.orderId)
    return { ...(review ?? refuse(40010, '该评价已删除')), inGrey: showsConsultations(doctor) }
  })

  // `QUICK` is 0, so a reader has to compare with undefined; a test for truth would miss it.
  clinic.get(reviewsApi.getCommentStatus, ({ account, query, state }) => ({
    quickType: orderToReview(state, account, query.orderId).isQuick ? QUICK : undefined,
  }))

  clinic.post(reviewsApi.commitComment, ({ account, body, state }) => {
    const order = orderToReview(state, account, body.orderId)
    const { orderId, doctorId, patientId } = order
    // The ids in the request must agree with the order, and what gets stored below is taken from
    // the order.
    if (body.doctorId !== doctorId || body.patientId !== patientId) refuse(40010, '没有找到这次问诊')
    const { server, desc, desc_tags } =
      parseJson<ReviewContent>(body.commentContent) ?? refuse(40001, '请填写评价')
    // A negative `server` becomes 0 stars, and empty tags are dropped: `a,,b` gives `a` and `b`.
    state.reviews[orderId] = {
      orderId,
      doctorId,
      patientId,
      kind: consultNames[order.orderType],
      stars: Math.max(0, Number(server)),
      tags: desc_tags.split(',').filter(Boolean),
      text: desc.trim(),
      writtenAt: Date.now(),
    }
    // Whoever was asked for it sees that it's done.
    const { conversations } = clinic
    // A conversation can hold invitations for several orders, so only those that name this order
    // are marked. The message's own `orderId` is renamed to keep it apart from the one being
    // reviewed.
    for (const { msgId, msgType, orderId: asked } of conversations.of(order).messages) {
      if (msgType !== 'MsgApplyForComment' || asked !== orderId) continue
      conversations.change(order, msgId, withMeta(msgType, { status: 1 }))
    }
    // Sent after every commit, whether or not an invitation was found.
    conversations.signal(order, { msgType: 'MsgUpdateChatButton' })
  })

  clinic.get(reviewsApi.getCommentInfo, ({ account, query, state }) => {
    const review = state.reviews[query.orderId ?? '']
    // Ownership runs through the review's patient here, not through the order. A missing review or
    // patient gives a falsy value and ends in the refusal below.
    const isOwn = review && state.patients[review.patientId]?.personId === account.personId
    if (!isOwn) refuse(40010, '没有找到这条评价')
    return { server: review.stars, commentTags: review.tags, commentContent: review.text }
  })
})
