import type { DoctorComment } from '@/server/types/doctorProfile'
import { markWords } from '@/utils/text'

/** A review as `ReviewItem` shows it, with the words in it that the clinic stresses. */
export const markedComment = <Comment extends DoctorComment>(comment: Comment): Comment => ({
  ...comment,
  server: Number(comment.server),
  comments: markWords(comment.comments, comment.commentHighLights),
  chiefComplaint: markWords(comment.chiefComplaint, comment.symptomHighLights),
  feedBackList: comment.feedBackList?.filter(({ feedBack }) => feedBack?.trim()),
})
