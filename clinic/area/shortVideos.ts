/*
 * Serves a feed of doctors' short videos with their counts, likes and comments. Shown counts add
 * what happened here, kept in state, to a base taken from the article or the generated comments.
 * `remarksOn` joins stored comments with generated ones, and the list, the counts and the liking
 * of a comment all rely on it giving the same ids again. Likes of videos and of comments go
 * through `like` into one list for each account.
 */
import { codesOf } from '@/server/endpoint'
import { shortVideosApi } from '@/server/endpoints/shortVideos'
import type { DoctorArticle } from '@/server/types/doctorProfile'
import type { ShortVideoComment, ShortVideoInfo, ShortVideoItem } from '@/server/types/shortVideo'
import { countText } from '@/utils/text'
import { formateDate, ONE_DAY_TIMESTAMP } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { doctorOf, hospitalOf, portrait, type Doctor } from '../doctors/doctor.ts'
import { filmAbout } from '../doctors/films.ts'
import { familyNames } from '../doctors/seed/names.ts'
import { articlesOf } from '../doctors/writings.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { portraitOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'

/**
 * Declared by the endpoint that asks about blocking, but also used to refuse a comment, so the
 * client meets one code for both.
 */
const { BLOCKED } = codesOf(shortVideosApi.getIfDefriendByDoctorId)

/**
 * A comment as it is kept or generated, before the likes given here are added; `commentOf` turns
 * it into what the client gets.
 */
interface Remark {
  commentId: string
  videoId: string
  patientName: string
  patientHeadUrl: string
  commentContent: string
  commentTime: string
  /** of others, before this clinic opened its doors */
  likes: number
}

declare module '../clinic.ts' {
  interface State {
    /** the videos and the comments on them that an account likes, by its `personId` */
    videoLikes: Record<string, string[]>
    /** what patients have written here, the newest first */
    videoComments: Remark[]
    /** how often a video was played and shared here, by its id */
    videoTallies: Record<string, { played: number; shared: number }>
    /** ids of videos that their doctors have taken back */
    // @force a doctor has taken a video back: {"deletedVideos": ["v-d1-1"]}, then pages/doctorPackage/video?doctorId=d1&videoId=v-d1-1
    deletedVideos: string[]
    /** the doctors who have blocked an account, by its `personId` */
    // @force a doctor has blocked the patient: {"blockedBy": {"10001": ["d1"]}}, for 林淑芬's account
    blockedBy: Record<string, string[]>
  }
}

/** Doctors whose videos follow those of the doctor whom the patient comes from. */
const OTHERS = 12
const MOST_LETTERS = 200

/**
 * The length of this list also enters the number of generated comments, so adding a line changes
 * how many a video has, not just what they say.
 */
const words = [
  '讲得真明白，今晚就试试。',
  '已经转给我妈了，她正好有这个毛病。',
  '坚持了一周，确实有用，谢谢医生。',
  '终于有人把道理说清楚了。',
  '请问孕妇可以这样做吗？',
  '希望多出一些这样的视频。',
  '我就是在您这里看好的，来支持一下！',
  '收藏了，慢慢学。',
]

const videosOf = (doctor: Doctor) => articlesOf(doctor).filter(({ mediaType }) => mediaType === 1)

/** Short videos, and what patients say to them. */
export default area(clinic => {
  clinic.seed('videoLikes', () => ({}))
  clinic.seed('videoComments', () => [])
  clinic.seed('videoTallies', () => ({}))
  clinic.seed('deletedVideos', () => [])
  clinic.seed('blockedBy', () => ({}))

  function videoOf(state: State, videoId = ''): { doctor: Doctor; video: DoctorArticle } {
    // Takes the doctor's id from between `v-` and the last number: `v-d1-1` gives `d1`. The
    // pattern is greedy, so an id that itself contains hyphens stays whole. The exact match on the
    // next line still decides whether the video exists.
    const doctor = state.doctors[/^v-(.+)-\d+$/.exec(videoId)?.[1] ?? '']
    const video = doctor && videosOf(doctor).find(video => video.videoId === videoId)
    return video ? { doctor, video } : refuse(40010, '视频不存在或已删除')
  }

  // Counts accounts, which equals the number of likes because `like` keeps an id at most once in
  // each list.
  const likes = (state: State, id: string) =>
    Object.values(state.videoLikes).filter(liked => liked.includes(id)).length
  const doesLike = (state: State, account: Account | undefined, id: string) =>
    Number(state.videoLikes[account?.personId ?? '']?.includes(id) ?? false)

  // Sets a state instead of toggling it, so repeating a request changes no count. The status may
  // be text from a query: `'0'` becomes 0 and removes the like, `'1'` puts the id in front.
  function like(state: State, { personId }: Account, id: string, status: number | string): void {
    const others = (state.videoLikes[personId] ?? []).filter(each => each !== id)
    state.videoLikes[personId] = Number(status) ? [id, ...others] : others
  }

  function remarksOn(state: State, videoId: string): Remark[] {
    // Seeded with the video's id because generated comments aren't stored: paging and liking call
    // this again and look for the same ids. Adding or reordering draws below would change the
    // comments.
    const luck = dice(`remarks ${videoId}`)
    const start = Math.floor(luck.between(0, words.length))
    // Gives 0 to 12 comments: a draw of 1 makes 8, while 1.75 makes 14, which the remainder turns
    // into 1. Their dates lie 1, 4, 7 and so on days back, so they run from newest to oldest.
    const former = Array.from({ length: Math.floor(luck.between(0, 1.9) * words.length) % 13 }, (_, at) => {
      const sex = luck.pick(['female', 'male'] as const)
      const patientName = luck.pick(familyNames) + (sex === 'female' ? '女士' : '先生')
      const age = Math.round(luck.between(28, 70))
      return {
        commentId: `${videoId}-${at}`,
        videoId,
        patientName,
        patientHeadUrl: portraitOf({ name: `${patientName}${at}`, sex, age, role: 'patient' }),
        commentContent: words[(start + at) % words.length],
        commentTime: formateDate(Date.now() - (at * 3 + 1) * ONE_DAY_TIMESTAMP),
        likes: Math.floor(luck.between(0, 30)),
      }
    })
    // Comments written here precede the generated ones, which keeps the whole list newest first.
    return [...state.videoComments.filter(remark => remark.videoId === videoId), ...former]
  }

  function commentOf(state: State, account: Account | undefined, remark: Remark): ShortVideoComment {
    // The base count is taken out under another name so that the bare `likes` doesn't reach the
    // client; a base of 12 and two accounts here show as 14.
    const { likes: former, ...comment } = remark
    const commentLikeCount = former + likes(state, comment.commentId)
    return {
      ...comment,
      commentLikeStatus: doesLike(state, account, comment.commentId),
      commentLikeCount,
      commentLikeCountStr: countText(commentLikeCount),
    }
  }

  // Likes and shares start from a fraction of the article's plays: 3100 plays count as 100 likes
  // before those given here are added. `account` may be undefined, since visitors can watch
  // without one.
  function infoOf(state: State, account: Account | undefined, { doctorId }: Doctor, video: DoctorArticle) {
    const { videoId = '', playNum = 0 } = video
    // The fallback is only read, not stored; `recordVideo` is what creates a tally.
    const { played, shared } = state.videoTallies[videoId] ?? { played: 0, shared: 0 }
    const { personId = '' } = account ?? {}
    return {
      ifDefriend: state.blockedBy[personId]?.includes(doctorId) ?? false,
      focusStatus: Number(state.follows[personId]?.includes(doctorId) ?? false),
      playNumStr: countText(playNum + played),
      likeNumStr: countText(Math.round(playNum / 31) + likes(state, videoId)),
      shareNumStr: countText(Math.round(playNum / 90) + shared),
      commentNumStr: countText(remarksOn(state, videoId).length),
    } satisfies ShortVideoInfo
  }

  clinic.get(shortVideosApi.getVideoDetailList, ({ query, state, visitor }) => {
    const first = doctorOf(state, query.doctorId)
    // Doctors without a video are left out, which is why the feed below can take the first video
    // of each without checking.
    const others = Object.values(state.doctors).filter(
      doctor => doctor !== first && doctor.served > 5000 && videosOf(doctor).length > 0,
    )
    const feed = [
      ...videosOf(first).map(video => ({ doctor: first, video })),
      ...others.slice(0, OTHERS).map(doctor => ({ doctor, video: videosOf(doctor)[0] })),
    ]
    const result = feed.map(({ doctor, video }, index): ShortVideoItem => {
      const { videoId = '', title = '', videoDuration = 0 } = video
      const info = infoOf(state, visitor, doctor, video)
      const hospital = hospitalOf(state, doctor)
      // A video taken back keeps its place in the feed with status 0 and no address, so the index
      // of the others doesn't shift.
      const isDeleted = state.deletedVideos.includes(videoId)
      return {
        index,
        videoInfo: {
          ...info,
          videoId,
          videoUrl: isDeleted ? '' : filmAbout(title).url,
          videoStatus: isDeleted ? 0 : 1,
          videoDurationSec: videoDuration / 1000,
          likeStatus: doesLike(state, visitor, videoId),
          commentNum: remarksOn(state, videoId).length,
          videoDesc: `${title}。${filmAbout(title).text}`,
          videoLabels: doctor.diseases.filter(disease => title.includes(disease)),
        },
        doctorInfo: {
          doctorId: doctor.doctorId,
          doctorName: doctor.name,
          doctorHeadUrl: portrait(doctor),
          doctorTitle: doctor.title,
          organName: hospital.name,
          photoFacade: hospital.grade === '三甲' ? 1 : 0,
          focusStatus: info.focusStatus,
        },
      }
    })
    return { result, totalNum: result.length }
  })

  clinic.get(shortVideosApi.getVideoInfoById, ({ query, state, visitor }) => {
    const { doctor, video } = videoOf(state, query.videoId)
    return infoOf(state, visitor, doctor, video)
  })
  clinic.get(shortVideosApi.getVideoShareImgUrl, ({ query, state }) => {
    const { video } = videoOf(state, query.videoId)
    return { videoTitle: video.title, wxSharePic: video.videoImg }
  })
  clinic.get(shortVideosApi.recordVideo, ({ query, state }) => {
    const { videoId = '', type } = query
    const tally = (state.videoTallies[videoId] ??= { played: 0, shared: 0 })
    // Type 2 counts as a share; anything else, including no type, counts as a play.
    tally[Number(type) === 2 ? 'shared' : 'played']++
  })
  clinic.post(shortVideosApi.updateVideoDuration, () => true)
  clinic.get(shortVideosApi.likeVideo, ({ account, query, state }) => {
    // Looked up first so that an unknown id is refused before it gets into the account's likes.
    const { video } = videoOf(state, query.videoId)
    like(state, account, video.videoId ?? '', query.status ?? 0)
  })

  function refuseBlocked(state: State, { personId }: Account, doctorId = ''): void {
    if (state.blockedBy[personId]?.includes(doctorId)) refuse(BLOCKED, '暂时无法与该医生互动')
  }
  // The answer lies in whether the call is refused: a blocked account gets the `BLOCKED` code,
  // others an empty success.
  clinic.get(shortVideosApi.getIfDefriendByDoctorId, ({ account, query, state }) =>
    refuseBlocked(state, account, query.doctorId),
  )

  /** The cursor is the place of the last comment that has come. */
  clinic.get(shortVideosApi.getVideoCommentList, ({ query, state, visitor }) => {
    const remarks = remarksOn(state, query.videoId ?? '')
    // Without a cursor, or with one that isn't found, this is -1 and the page starts at 0. A
    // cursor at index 9 with a page size of 10 gives 10 to 19. Since the cursor is an id, a new
    // comment at the front doesn't make the next page repeat anything. An empty page hands the
    // same cursor back.
    const last = remarks.findIndex(({ commentId }) => commentId === query.selectOffset)
    const page = remarks.slice(last + 1, last + 1 + Number(query.pageSize))
    return {
      result: page.map(remark => commentOf(state, visitor, remark)),
      totalNum: remarks.length,
      selectOffset: page.at(-1)?.commentId ?? query.selectOffset,
    }
  })
  clinic.post(shortVideosApi.submitVideoComment, ({ account, body, state }) => {
    const { videoId, commentContent } = body
    const { doctor } = videoOf(state, videoId)
    refuseBlocked(state, account, doctor.doctorId)
    // Blank text is refused, but the limit counts the text as sent, with surrounding spaces: 200
    // passes and 201 doesn't. The text is stored untrimmed as well.
    if (!commentContent.trim() || commentContent.length > MOST_LETTERS) refuse(40011, '评论内容为1至200字')
    const [patient] = patientsOf(state, account).map(patientRecord)
    // Shows only the first character of the first patient's name with a form of address, where a
    // truthy `sex` gives 女士. An account with no named patient appears as 患友.
    const remark = {
      commentId: `c${Date.now()}`,
      videoId,
      patientName: patient?.nickName
        ? `${patient.nickName.slice(0, 1)}${patient.sex ? '女士' : '先生'}`
        : '患友',
      patientHeadUrl: patient?.headUrl ?? '',
      commentContent,
      commentTime: '刚刚',
      likes: 0,
    }
    // Added at the front because `remarksOn` filters this list without sorting it.
    state.videoComments.unshift(remark)
    return commentOf(state, account, remark)
  })
  clinic.get(shortVideosApi.likeVideoComment, ({ account, query, state }) => {
    const { commentId, status = 0 } = query
    // Generated comments exist only in the list of their video, so the request has to name the
    // video as well as the comment.
    const remark =
      remarksOn(state, query.videoId ?? '').find(remark => remark.commentId === commentId) ??
      refuse(40010, '评论已删除')
    // Stored before the reply is built, so the count and status sent back already include this
    // change.
    like(state, account, remark.commentId, status)
    return commentOf(state, account, remark)
  })
})
