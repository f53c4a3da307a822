/*
 * Takes a patient through the video page: liking, commenting, scrolling on, being sent a deleted
 * film, and starting without sound. The journeys share only the address in `way`. Where the clinic
 * should misbehave, its next answer or its state is set before the tap that depends on it. The
 * outcome is read from the words in sight, the requests that arrived, or the film element itself.
 */
import { shortVideosApi } from '@/server/endpoints/shortVideos'
import { answerLost, expect, journey } from './journey'

const way = { doctorId: 'd1', channel: 9, videoId: 'v-d1-1' }

journey('a patient watches a doctor’s videos and has a say', async ({ patient, clinic }) => {
  await patient.isLoggedIn()
  await patient.remembers({ isFirstInto: 'false' })
  await patient.open('pages/doctorPackage/video', way)
  await patient.sees(/^三分钟学会/)
  await patient.taps('点赞')
  await patient.taps('取消点赞')
  await patient.taps('点赞')

  await clinic.next(shortVideosApi.getVideoCommentList, { status: 0 })
  await patient.taps('评论')
  await patient.fills('请输入评论内容', '今晚就试试这两处')
  await clinic.next(shortVideosApi.submitVideoComment, answerLost)
  await patient.taps('发送')
  await patient.sees('今晚就试试这两处')
  await patient.sees('共5条评论')
  await clinic.state({ blockedBy: { 10001: ['d1'] } })
  await patient.fills('请输入评论内容', '还有一句')
  await patient.taps('发送')
  await patient.seesNo('发送')
  await patient.taps('关闭')
  // One request for two comments: the first isn't sent again although its answer was lost, and the
  // second, written after `blockedBy` was set, adds none.
  expect(await clinic.requests(shortVideosApi.submitVideoComment)).toHaveLength(1)

  // Scrolls by exactly one column height, which brings the next film into view.
  await patient.page.locator('.column').evaluate(column => column.scrollBy({ top: column.clientHeight }))
  await patient.sees(/^换季了/)
  const played = async () =>
    (await clinic.requests(shortVideosApi.recordVideo)).map(({ query }) => query.videoId)
  await expect.poll(played).toHaveLength(2)
})

journey('a deleted video that somebody was sent gives way to the next one', async ({ patient, clinic }) => {
  await clinic.state({ deletedVideos: ['v-d1-1'] })
  await patient.remembers({ isFirstInto: 'false' })
  await patient.open('pages/doctorPackage/video', { ...way, shareVideo: 1 })
  await patient.sees('该视频已删除，将为您推荐其它视频')
  await patient.sees(/^换季了/)
  // Nobody has logged in on this journey, so the like leads to the login.
  await patient.taps('点赞')
  await patient.sees('微信账号登录')
})

journey(
  'a film that a phone plays only without its sound begins so, and can be heard',
  async ({ patient }) => {
    const { page } = patient
    // Must be installed before the page opens, so that the app finds this `play` from its first
    // call on. An unmuted film is refused until a pointer has been lifted; a muted one starts at
    // once.
    await page.addInitScript(() => {
      let isTapped = false
      window.addEventListener('pointerup', () => (isTapped = true))
      const play = HTMLMediaElement.prototype.play
      HTMLMediaElement.prototype.play = async function () {
        if (!this.muted && !isTapped) throw new DOMException('', 'NotAllowedError')
        await play.call(this)
      }
    })
    await patient.remembers({ isFirstInto: 'false' })
    await patient.open('pages/doctorPackage/video', way)
    // The films out of sight sit in inert sections, so this finds the one being watched.
    const film = page.locator('.column > section:not([inert]) video')
    const plays = () =>
      film.evaluate((film: HTMLVideoElement) => ({ muted: film.muted, paused: film.paused }))
    await expect.poll(plays).toEqual({ muted: true, paused: false })
    await patient.taps('点击开启声音')
    await expect.poll(plays).toEqual({ muted: false, paused: false })
  },
)
