import { get, post, refusing } from '../endpoint'
import type {
  CommentPage,
  FeedQuestion,
  ShortVideoComment,
  ShortVideoInfo,
  ShortVideoItem,
} from '../types/shortVideo'

/** Short videos, and what patients say to them. */
export const shortVideosApi = {
  getVideoShareImgUrl: get<{ videoId: string }, { videoTitle?: string; wxSharePic?: string }>(
    '/patientApi/shortVideo/getShareImgUrl',
  ),
  getVideoCommentList: get<{ videoId: string; pageSize: number; selectOffset: string }, CommentPage>(
    '/patientApi/shortVideo/getVideoCommentList',
  ),
  getVideoDetailList: get<FeedQuestion, { result?: ShortVideoItem[]; totalNum: number }>(
    '/patientApi/shortVideo/getVideoDetailList',
  ),
  getVideoInfoById: get<{ doctorId: string; videoId: string }, ShortVideoInfo>(
    '/patientApi/shortVideo/getVideoInfoById',
  ),
  likeVideo: get<{ videoId: string; status: 0 | 1 }, unknown>('/patientApi/shortVideo/likeVideo'),
  likeVideoComment: get<
    { videoId: string; commentId: string; status: 0 | 1 },
    Pick<ShortVideoComment, 'commentLikeCount' | 'commentLikeCountStr'>
  >('/patientApi/shortVideo/likeVideoComment'),
  /** type 1: played, 2: shared */
  recordVideo: get<{ doctorId: string; videoId: string; type: 1 | 2; subjectId: string }, unknown>(
    '/patientApi/shortVideo/recordVideo',
  ),
  submitVideoComment: post<
    { videoId: string; parentCommentId: string; commentContent: string },
    ShortVideoComment
  >('/patientApi/shortVideo/submitVideoComment'),
  /** in milliseconds */
  updateVideoDuration: post<
    { videoId: string; current: number; loadDuration: number; playDuration: number },
    unknown
  >('/patientApi/shortVideo/updateVideoDuration'),
  getIfDefriendByDoctorId: refusing(
    get<{ doctorId: string }, unknown>('/patientApi/userCenter/getIfDefriendByDoctorId'),
    {
      /** The doctor has blocked the patient. */
      BLOCKED: 111029,
    },
  ),
}
