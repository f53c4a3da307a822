import { computed, reactive, ref, watch } from 'vue'
import { onHide, onUnload, usePage } from '@/runtime/hooks'
import { makeEach } from '@/runtime/makeEach'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { shortVideosApi } from '@/server/endpoints/shortVideos'
import { http } from '@/server/http'
import type { ShortVideoItem } from '@/server/types/shortVideo'
import { totalText } from './totalText'

/** A video of the feed, with what the patient has done with it. */
export type FeedVideo = ReturnType<typeof feedVideo>

const PLAYED = 1
const SHARED = 2
/** So long a deleted video that somebody was sent stays in sight before the next one. */
const FAREWELL = 3000

const silent = { silent: true }

const feedVideo = ({ videoInfo, doctorInfo }: ShortVideoItem) => ({
  ...videoInfo,
  doctor: doctorInfo,
  isDeleted: videoInfo.videoStatus === 0,
  isLiked: Boolean(videoInfo.likeStatus),
  isFollowed: Boolean(doctorInfo.focusStatus),
  /** by the doctor */
  isBlocked: false,
})

/** The videos one after another, from the one that was tapped, and what the clinic is told of them. */
export function useFeed() {
  const {
    channel = '',
    videoId = '',
    doctorId = '',
    subjectId = '',
    shareVideo,
  } = usePage('pages/doctorPackage/video').query
  const timer = useTimer()

  const feed = useRecord(async () => {
    const question = { videoId, videoChannel: channel, doctorId, subjectId }
    const { result = [] } = (await http.get(shortVideosApi.getVideoDetailList, question)) ?? {}
    return reactive(makeEach(result, feedVideo))
  })
  const videos = computed(() => feed.data ?? [])
  const current = ref(0)
  const video = computed(() => videos.value.at(current.value))
  /** A deleted video that somebody was sent gives way to the next one. */
  const givesWay = ref(false)

  async function refresh(shown: FeedVideo): Promise<void> {
    const question = { doctorId: shown.doctor.doctorId, videoId: shown.videoId }
    const info = await http.get(shortVideosApi.getVideoInfoById, question, silent).catch(() => undefined)
    if (!info) return
    const { ifDefriend, focusStatus, ...counts } = info
    Object.assign(shown, counts, { isBlocked: ifDefriend, isFollowed: Boolean(focusStatus) })
  }

  async function record(shown: FeedVideo, type: typeof PLAYED | typeof SHARED): Promise<void> {
    const { videoId, doctor } = shown
    const way = { doctorId: doctor.doctorId, videoId, type, subjectId }
    const isKept = await http.get(shortVideosApi.recordVideo, way, silent).then(
      () => true,
      () => false,
    )
    if (isKept) await refresh(shown)
  }

  /** since when the video in sight is watched, and when it began to play */
  let watched: { video: FeedVideo; index: number; since: number; playsSince?: number } | undefined

  const watching = (video: FeedVideo) => ({ video, index: current.value, since: Date.now() })

  const hasBegun = ref(false)

  function playing(): void {
    hasBegun.value = true
    // Whoever has been away watches anew.
    if (!watched && video.value) watched = watching(video.value)
    if (watched) watched.playsSince ??= Date.now()
  }

  function reportTime(): void {
    if (!watched?.playsSince) return
    const { video, index, since, playsSince } = watched
    watched = undefined
    const times = { loadDuration: playsSince - since, playDuration: Date.now() - playsSince }
    const report = { videoId: video.videoId, current: index, ...times }
    http.post(shortVideosApi.updateVideoDuration, report, silent).catch(() => undefined)
  }
  onHide(reportTime)
  onUnload(reportTime)

  watch(
    () => feed.data,
    videos => {
      const entry = videos?.findIndex(video => video.videoId === videoId) ?? 0
      current.value = Math.max(0, entry)
    },
    { flush: 'sync' },
  )
  watch(video, (shown, former) => {
    reportTime()
    givesWay.value = false
    hasBegun.value = false
    if (!shown) return
    if (!shown.isDeleted) {
      watched = watching(shown)
      void record(shown, PLAYED)
    } else if (!former && shareVideo && current.value < videos.value.length - 1) {
      givesWay.value = true
      timer.after(FAREWELL, () => givesWay.value && current.value++)
    }
  })

  // The same doctor may stand behind several videos.
  useBus('UPDATE_FAVORITE', ({ doctorId, status }) => {
    videos.value
      .filter(({ doctor }) => doctor.doctorId === doctorId)
      .forEach(video => (video.isFollowed = status === 1))
  })

  return reactive({
    feed,
    videos,
    current,
    video,
    givesWay,
    hasBegun,
    refresh,
    playing,
    countComments(shown: FeedVideo, total: number): void {
      Object.assign(shown, { commentNum: total, commentNumStr: totalText(total) })
    },
    shared: (shown: FeedVideo) => record(shown, SHARED),
  })
}
