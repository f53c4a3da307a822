/** What patients have done with a video, in words. */
interface VideoCounts {
  commentNumStr: string
  likeNumStr: string
  playNumStr: string
  shareNumStr: string
}

/** One of the short videos that doctors publish. */
export interface ShortVideoItem {
  /** its place in the feed */
  index: number
  videoInfo: VideoCounts & {
    videoId: string
    videoUrl: string
    /** 1: can be played, 0: deleted */
    videoStatus: number
    videoDurationSec: number
    /** not 0: the patient likes it */
    likeStatus: number
    commentNum: number
    videoDesc?: string
    videoLabels?: string[]
  }
  doctorInfo: {
    doctorId: string
    doctorName: string
    doctorHeadUrl: string
    doctorTitle?: string
    organName?: string
    /** 1: a hospital of the highest grade */
    photoFacade?: number
    /** 1: the patient follows the doctor */
    focusStatus: number
  }
}

export interface FeedQuestion {
  videoId: string
  videoChannel: string
  doctorId: string
  subjectId: string
}

export interface ShortVideoInfo extends VideoCounts {
  /** the doctor has blocked the patient */
  ifDefriend: boolean
  focusStatus: number
}

export interface ShortVideoComment {
  commentId: string
  videoId: string
  patientName: string
  patientHeadUrl: string
  commentContent: string
  commentTime: string
  /** 1: the patient likes it */
  commentLikeStatus: number
  commentLikeCount: number
  commentLikeCountStr: string
}

export interface CommentPage {
  result?: ShortVideoComment[]
  totalNum: number
  /** where the next page starts */
  selectOffset?: string
}
