/*
 * Lets the patient choose a picture or film, shows it in the conversation at once and delivers it
 * in the background. A choice goes through permission and checks to `send`, which adds a local
 * message and hands the delivery to `conversation.bringFile`. Since the clinic answers with no id,
 * `withArrival` finds out by counting whether a file is there. The local message then gives way to
 * the clinic's own, which comes either with the history or through `replaceOwn`, called for frames
 * of the socket.
 */
import { logTap, trackApiError, trackApiSuccess } from '@/analytics/trackKit'
import { globalData } from '@/app/globalData'
import { showPermissionHint } from '@/app/permissions'
import { isOnItsWay } from '@/components/chat/messages'
import type { LastingConversation } from '@/components/chat/useLastingConversation'
import { checkPermission } from '@/components/pictures/choosePictures'
import { showActionSheet, showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { checkImage, chooseImage, chooseVideo, type ChoiceFailure, type Source } from '@/runtime/media'
import { whileTheirs } from '@/runtime/person'
import { chatApi } from '@/server/endpoints/chat'
import { uploadsApi } from '@/server/endpoints/uploads'
import { http, type Following } from '@/server/http'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import { objectStorageUpload } from '@/server/uploads'
import { createUuid } from '@/utils/uuid'
import type { Talk } from './talk'

interface Chat {
  talk: Talk
  conversation: LastingConversation
  canWrite: () => boolean
  shown: () => void
  /** tells what was done, as events name it */
  clicked: (what: string, properties?: { send_image: string }) => void
}

/** `told`: as events name it */
const choices: { item: string; kind: 'MsgPic' | 'MsgVideo'; source: Source; told: string }[] = [
  { item: '拍摄图片', kind: 'MsgPic', source: 'camera', told: '拍照片' },
  { item: '拍视频（最长15秒）', kind: 'MsgVideo', source: 'camera', told: '拍视频' },
  { item: '上传图片', kind: 'MsgPic', source: 'album', told: '从手机相册选择' },
  { item: '上传视频', kind: 'MsgVideo', source: 'album', told: '从手机相册选择' },
]

/** Pictures and films that the patient sends. Each stands in the conversation from its choice on, with its progress. */
export function useMedia({ talk, conversation, canWrite, shown, clicked }: Chat) {
  const page = usePage()
  /** whether this patient's pictures go to the object storage */
  const uploadGrey = http.get(uploadsApi.uploadImgGrey, undefined, { silent: true }).catch(() => false)

  async function chooseMedia(): Promise<void> {
    if (!canWrite()) return
    const items = choices.map(({ item }) => item)
    // A sheet that is closed without a choice gives -1, for which the list has no entry, so the
    // next line ends it.
    const choice = choices[await whileTheirs(showActionSheet(page, items).catch(() => -1))]
    if (!choice) return
    const told = { send_image: choice.told }
    clicked('图片点击', told)
    if (!(await whileTheirs(showPermissionHint()))) return
    try {
      // True means handed over, not arrived: the sending goes on after this, and its failures are
      // dealt with in `send`.
      const isSent = await (choice.kind === 'MsgPic' ? choosePicture : chooseFilm)(choice.source)
      if (isSent) clicked('图片发送', told)
    } catch (failure) {
      // A failure without a code ends silently here; one with a code leads to the check of the
      // permission.
      const { errCode } = failure as ChoiceFailure
      if (errCode) await checkPermission(page, errCode)
    }
  }

  async function choosePicture(source: Source): Promise<boolean> {
    const [{ path, size }] = await whileTheirs(chooseImage({ count: 1, source: [source], original: true }))
    logTap('chat_upload_img_info', { filePath: path, fileSize: size })
    // A function and not a running upload, so that a further try can start it anew. The answer
    // about the storage is asked for once and shared by the pictures of this page.
    const deliver = async (follow: Following) => {
      if (await whileTheirs(uploadGrey)) return storePicture(path, follow)
      const formData = { topicId: talk.topicId, size: String(size) }
      return upload(chatApi.uploadChatImg, { filePath: path, name: 'imageFile', formData }, follow)
    }
    // Not awaited, so the next picture can be chosen meanwhile. The check of the file starts right
    // away, and `send` waits for it before anything is uploaded.
    void send({ msgType: 'MsgPic', msgDesc: path }, deliver, whileTheirs(checkImage(path)))
    return true
  }

  /** Yields whether the film may be sent. */
  async function chooseFilm(source: Source): Promise<boolean> {
    const { path, size, duration } = await whileTheirs(chooseVideo({ source: [source] }))
    const fault = filmFault({ size, duration })
    if (fault) {
      showToast({ title: fault, duration: 4000 })
      return false
    }
    // The card shows whole seconds: 14.6 is kept as 15.
    const clientMeta = JSON.stringify({ videoUrl: path, videoDuration: Math.round(duration) })
    void send({ msgType: 'MsgVideo', msgDesc: path, clientMeta }, follow => {
      const formData = { topicId: talk.topicId }
      return upload(chatApi.uploadChatVideo, { filePath: path, name: 'videoFile', formData }, follow)
    })
    return true
  }

  const storePicture = (path: string, follow: Following) =>
    objectStorageUpload(
      path,
      'chatdata',
      imageKey => {
        // The storage has the file by now; this ties its key to the conversation.
        const picture = { topicId: talk.topicId, imageKey, imgUrlJudge: '' }
        return http.post(chatApi.uploadChatImgNew, picture, { silent: true })
      },
      follow,
    )

  async function send(
    what: Pick<ChatMessage, 'msgType' | 'msgDesc' | 'clientMeta'>,
    deliver: (follow: Following) => Promise<unknown>,
    readable?: Promise<unknown>,
  ): Promise<void> {
    // An id of this page's own, under which the local message is changed and removed until the
    // clinic's takes over.
    const msgId = createUuid()
    conversation.add({
      ...what,
      msgId,
      msgTime: Date.now(),
      from: talk.patientId,
      to: talk.doctorId,
      sendOver: false,
      percent: 0,
    })
    shown()
    try {
      // Films pass nothing here and go straight on. A picture that can't be read disappears again
      // without a word, and no upload starts.
      await readable
    } catch {
      return conversation.remove(msgId)
    }
    // Stops at 99: that the bytes are out doesn't mean yet that the clinic has accepted them.
    const onProgress = (percent: number) => conversation.change(msgId, { percent: Math.min(percent, 99) })
    const delivery = withArrival(what.msgType, () => deliver({ onProgress, silent: true }))
    // Both outcomes are given to one `then`, so a fault inside `arrived` isn't taken for a failed
    // delivery, which would tell the patient that the file was lost.
    await conversation.bringFile(delivery).then(() => arrived(msgId, delivery.isListed()), failed(msgId))
  }

  /**
   * The clinic gives pictures and films ids of its own: that it has one, only one more of the patient's than before the
   * first try can say. Older history that is loaded meanwhile doesn't count.
   */
  function withArrival(kind: ChatMessage['msgType'], send: () => Promise<unknown>) {
    const { messages, refresh } = conversation
    // The first message that the clinic already has marks where counting begins. With two listed
    // it stands at place 0; after two older ones are loaded it stands at 2, and those two stay out
    // of the count.
    const oldest = messages.value.find(message => !isOnItsWay(message))?.msgId
    let former: number | undefined

    function count(): number {
      // In a conversation that began empty there is no such mark: `findIndex` gives -1 and every
      // place counts.
      const begin = messages.value.findIndex(({ msgId }) => msgId === oldest)
      const isArrival = (message: ChatMessage, place: number) =>
        place >= begin && message.msgType === kind && message.from === talk.patientId && !isOnItsWay(message)
      return messages.value.filter(isArrival).length
    }
    // Before the first try there is no former count, and nothing exceeds `Infinity`. Afterwards,
    // with 2 pictures before and 3 now, one has arrived.
    const isListed = () => count() > (former ?? Infinity)

    return {
      send() {
        // Counted at the first try and kept for the later ones, even when it is 0. Counting anew
        // would include a picture whose answer was lost, and it would be sent twice.
        former ??= count()
        return send()
      },
      hasArrived: () => refresh().then(isListed),
      isListed,
    }
  }

  /** The clinic's own message takes its place: that is there already, or comes with the history. */
  async function arrived(msgId: string, isListed: boolean): Promise<void> {
    // The one reply after a treatment elsewhere is used up by a file as well.
    talk.hasOnceChat = false
    if (isListed) return conversation.remove(msgId)
    conversation.change(msgId, { sendOver: true, percent: undefined })
    // The local message stays in sight until the history has come, so there is no gap. If the
    // refresh fails it simply remains, marked as sent.
    await conversation.refresh().then(
      () => conversation.remove(msgId),
      () => undefined,
    )
  }

  const failed = (msgId: string) => (reason: unknown) => {
    conversation.remove(msgId)
    // The toast needs a page to stand on; when `writing.pages` says there is none, the loss is
    // noted on the conversation instead.
    if (conversation.writing.pages) showToast({ title: apologyFor(reason) })
    else conversation.hasLostFiles.value = true
  }

  /** The clinic's own message takes the place of the one that was on its way. Those that still wait haven't come. */
  function replaceOwn(message: ChatMessage): boolean {
    // Looks for the first local file of the same kind. One at 0 percent hasn't begun to go out, so
    // the clinic's message can't be about it.
    const own = conversation.messages.value.find(
      ({ msgType, msgDesc, percent }) =>
        msgType === message.msgType && msgDesc?.startsWith('file:') && percent !== 0,
    )
    if (!own || message.from !== talk.patientId) return false
    // The message keeps its place but takes over the clinic's id and address. The marks of being
    // on its way are cleared explicitly, as the frame doesn't carry them.
    conversation.change(own.msgId, { ...message, sendOver: undefined, percent: undefined })
    return true
  }

  return { chooseMedia, replaceOwn }
}

async function upload(
  path: Parameters<typeof http.upload>[0],
  file: Parameters<typeof http.upload>[1],
  follow: Following,
): Promise<void> {
  const start = Date.now()
  try {
    const reply = await http.upload(path, file, follow)
    trackApiSuccess('uploadFile', Date.now() - start, reply, file)
    // Thrown within the `try`, so that a refusal is tracked as an error too and reaches the caller
    // in the same way as a broken connection.
    if (reply.code !== 1000) throw reply
  } catch (reason) {
    trackApiError('uploadFile', Date.now() - start, reason, file)
    throw reason
  }
}

/** Why a film can't be sent: longer than half a minute, or heavier than 20 MB. */
function filmFault({ size, duration }: { size: number; duration: number }): string | undefined {
  // The half second leaves room for films that run slightly over: 30.4 passes, 30.6 doesn't.
  // Length is judged before weight, so a film that fails both is called too long.
  if (duration > 30.5) return '不可分享超过30秒的视频'
  if (size > 20 * 1024 * 1024) return '不可分享超过20M的视频'
}

/**
 * The clinic's own words go before ours, and a missing network before a timeout. `Object(reason)`
 * turns even null or undefined into an object, so reading `errMsg` can't throw.
 */
function apologyFor(reason: unknown): string {
  const { message } = refusal(reason)
  if (message) return message
  const { errMsg = '' }: { errMsg?: string } = Object(reason)
  if (!globalData.isConnected) return '似乎没有网络，请检查网络设置'
  return errMsg.includes('timeout') ? '您的网络好像不太给力，请稍后再试' : '请求失败，请稍后再试'
}
