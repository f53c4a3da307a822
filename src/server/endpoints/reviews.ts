import { get, post, refusing } from '../endpoint'
import type {
  CommentLabel,
  DoctorComment,
  DoctorCommentDetail,
  ListReply,
  ReviewSummary,
} from '../types/doctorProfile'
import type { GivenReview, ReviewStatus, ReviewSubmission } from '../types/review'

interface CommentQuery {
  doctorId: string
  /** empty for all */
  labelName?: string
  pageNo: number
  pageSize: number
  entryType?: string
}

/** What patients say about a doctor. */
export const reviewsApi = {
  getListDoctorCommentLabels: get<{ doctorId: string; entryType?: string }, CommentLabel[]>(
    '/patientApi/doctor/listDoctorCommentLabels',
  ),
  getListDoctorComments: get<CommentQuery, ListReply<DoctorComment>>('/patientApi/doctor/listDoctorComments'),
  commitComment: refusing(post<ReviewSubmission, unknown>('/patientApi/patientCenter/commitComment'), {
    REVIEWED: 140016,
  }),
  getCommentInfo: get<{ orderId: string; patientId: string }, GivenReview>(
    '/patientApi/patientCenter/getCommentInfo',
  ),
  getCommentStatus: refusing(
    get<{ orderId: string; herbOrderId: string; patientId: string; entryType?: string }, ReviewStatus>(
      '/patientApi/patientCenter/getCommentStatus',
    ),
    { REVIEWED: 140016 },
  ),
  getNewCommentDetail: get<{ doctorId: string; orderId: string }, DoctorCommentDetail>(
    '/patientApi/v2/doctor/getCommentDetail',
  ),
  getNewListDoctorCommentLabels: get<{ doctorId: string }, ReviewSummary>(
    '/patientApi/v2/doctor/listDoctorCommentLabels',
  ),
  getCommentList: get<CommentQuery, ListReply<DoctorComment>>('/patientApi/v2/doctor/listDoctorComments'),
}
