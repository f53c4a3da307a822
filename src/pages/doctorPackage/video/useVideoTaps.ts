/*
 * Carries out the like, follow and share taps on a feed video. Each action receives the video
 * object itself and, once the clinic has answered, writes to that object or passes it to the
 * feed's `refresh` or `shared`. Liking and following need `requireLogin` first, sharing doesn't.
 * An error that an action doesn't handle itself ends in `showRefusal`.
 */
import { sendToFriend } from '@/app/sendToFriend'
import { toggleFollow } from '@/components/follow/toggleFollow'
import { pageAddress } from '@/runtime/address'
import { usePage } from '@/runtime/hooks'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { shortVideosApi } from '@/server/endpoints/shortVideos'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { FeedVideo, useFeed } from './useFeed'

const followWords = { followed: '您已收藏该医生,可在我的-我的医生内查看', ended: '您已取消收藏该医生' }

/** What a patient does with a video. Each answer belongs to the video that was tapped, whichever is in sight by then. */
export function useVideoTaps({ refresh, shared }: ReturnType<typeof useFeed>, requireLogin: () => boolean) {
  const { channel, subjectId = '' } = usePage('pages/doctorPackage/video').query
  const { isHere } = useWayOn()

  // A reply without an error means the doctor accepts the patient; only the refusal named
  // `BLOCKED` counts as a block. Other errors go on to the caller and leave `isBlocked` as it was.
  async function mayInteract(video: FeedVideo): Promise<boolean> {
    try {
      const { doctorId } = video.doctor
      await http.get(shortVideosApi.getIfDefriendByDoctorId, { doctorId })
      video.isBlocked = false
    } catch (error) {
      if (refusal(error, shortVideosApi.getIfDefriendByDoctorId).name !== 'BLOCKED') throw error
      video.isBlocked = true
    }
    return !video.isBlocked
  }

  const { submit: like } = useSubmit(async (video: FeedVideo, wanted: boolean = !video.isLiked) => {
    // A tap without `wanted` turns the like around. With `wanted` true on a video already liked,
    // nothing is sent.
    if (!requireLogin() || wanted === video.isLiked) return
    const { videoId } = video
    await http.get(shortVideosApi.likeVideo, { videoId, status: wanted ? 1 : 0 })
    // Set only after the request succeeded, and needed here because `refresh` doesn't derive
    // `isLiked` from its reply.
    video.isLiked = wanted
    await refresh(video)
  })

  const { submit: follow } = useSubmit(async (video: FeedVideo) => {
    if (!requireLogin() || !(await mayInteract(video))) return
    await toggleFollow(video.doctor.doctorId, video.isFollowed, '', followWords)
  })

  const { submit: share } = useSubmit(async (video: FeedVideo) => {
    const { videoId, doctor } = video
    const { doctorId, doctorName } = doctor
    // A failed lookup doesn't stop the share: the title then comes from the doctor's name and the
    // picture stays undefined.
    const question = http.get(shortVideosApi.getVideoShareImgUrl, { videoId }, { silent: true })
    const { videoTitle, wxSharePic } = (await question.catch(() => undefined)) ?? {}
    // Asked after the lookup, since the patient may have moved on while it ran.
    if (!(await isHere())) return
    const isSent = await sendToFriend({
      title: videoTitle || `${doctorName}医生发布视频`,
      imageUrl: wxSharePic && `${wxSharePic}-300-300`,
      path: pageAddress('pages/doctorPackage/video', {
        channel,
        doctorId,
        videoId,
        subjectId,
        shareVideo: 1,
      }),
    })
    if (isSent) void shared(video)
  })

  return {
    mayInteract,
    like: (video: FeedVideo, wanted?: boolean) => like(video, wanted).catch(showRefusal),
    follow: (video: FeedVideo) => follow(video).catch(showRefusal),
    share: (video: FeedVideo) => share(video).catch(showRefusal),
  }
}
