import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { createDrafts } from '@/runtime/drafts'
import { showToast } from '@/runtime/feedback'
import { lightenImage, previewImage } from '@/runtime/media'
import type { Transfer } from '@/runtime/network'
import { whileTheirs } from '@/runtime/person'
import { createUuid } from '@/utils/uuid'
import { choosePictures } from './choosePictures'
import type { PictureType } from './pictureType'

/** What the clinic knows of a picture. */
export interface SentPicture {
  type: PictureType
  /** where it lies */
  url: string
  /** what it is called in what the patient sends on */
  previewUrl: string
}

export interface Picture extends SentPicture {
  id: string
  /** as it was chosen */
  source: string
  /** What the tile shows. Empty until it is light: a camera's picture fills 50 MB once it is unpacked. */
  path: string
  percent: number
  /** the upload has ended, one way or the other */
  isUploaded: boolean
}

interface Options {
  /** Sends one picture. Rejects when the clinic doesn't have it afterwards; the patient has read why. */
  send: (path: string, follow: Transfer) => Promise<SentPicture>
  /** a new choice takes the place of the former pictures, instead of joining them */
  replaces?: boolean
  /** none is deleted while one is on its way */
  staysWhileBusy?: boolean
}

/** Files end with the app: what the clinic has stays. */
const drafts = createDrafts<Picture[]>('pictures', pictures =>
  pictures.flatMap(({ isUploaded, type, url, previewUrl }) =>
    isUploaded && type !== 5 ? { ...takenAt(url), type, previewUrl } : [],
  ),
)

const takenAt = (url: string): Picture => ({
  id: createUuid(),
  source: url,
  path: url,
  url,
  previewUrl: url,
  type: 0,
  percent: 100,
  isUploaded: true,
})

/**
 * Pictures of one kind on their way to the clinic, one after the other. `PictureTiles` draws them. Those that are deleted
 * or replaced, or whose page has gone, aren't sent any further.
 */
export function usePictures({ send, replaces, staysWhileBusy }: Options) {
  const pictures = ref<Picture[]>([])
  const busy = computed(() => pictures.value.some(picture => !picture.isUploaded))
  const transfers = new Map<string, AbortController>()
  let last = Promise.resolve()
  let isOver = false

  async function upload(picture: Picture): Promise<void> {
    const transfer = transfers.get(picture.id)
    if (!transfer) return
    const follow = {
      signal: transfer.signal,
      onProgress: (percent: number) => void (picture.percent = percent),
    }
    try {
      picture.path ||= await whileTheirs(lightenImage(picture.source))
      Object.assign(picture, await send(picture.path, follow))
    } catch (reason) {
      picture.type = 5
      if (reason instanceof Error) reportError(reason)
    }
    picture.isUploaded = true
    transfers.delete(picture.id)
  }

  function enqueue(picture: Picture): void {
    transfers.set(picture.id, new AbortController())
    last = whileTheirs(last).then(() => upload(picture))
  }

  function giveUp(given: readonly Picture[]): void {
    for (const { id } of given) {
      transfers.get(id)?.abort()
      transfers.delete(id)
    }
  }

  function add(sources: readonly string[]): void {
    const added = sources.map(source =>
      reactive({
        id: createUuid(),
        source,
        path: '',
        url: '',
        previewUrl: '',
        type: 0 as const,
        percent: 0,
        isUploaded: false,
      }),
    )
    if (replaces) giveUp(pictures.value)
    pictures.value = replaces ? added : [...added, ...pictures.value]
    added.forEach(enqueue)
  }

  /** Shows what the clinic has already. */
  function restore(addresses: readonly string[]): void {
    giveUp(pictures.value)
    pictures.value = addresses.map(takenAt)
  }

  let name = ''
  const stages = () => pictures.value.map(({ id, isUploaded, type }) => [id, isUploaded, type].join()).join()
  watch(stages, () => name && drafts.keep(name, pictures.value), { flush: 'sync' })

  /**
   * From now on whoever leaves the page and comes back finds under this name what they added, also what was still on its
   * way. Until then it shows what the clinic has.
   */
  function openAs(given: string, addresses: readonly string[] = []): void {
    if (name) return
    const added = pictures.value
    const former = drafts.of(given) ?? addresses.map(takenAt)
    // What was added before the clinic had answered is newer.
    if (!replaces || !added.length) pictures.value = [...added, ...former]
    name = given
    if (added.length) drafts.keep(name, pictures.value)
    for (const picture of pictures.value) {
      if (!picture.isUploaded && !transfers.has(picture.id)) enqueue(picture)
    }
  }

  /** The form that holds them has been sent. */
  const settle = () => drafts.forget(name)

  /**
   * Lets the patient take or choose pictures until there are so many. An album may give more: then none is taken, since
   * only the patient knows which of them matter.
   */
  async function choose(most = Infinity): Promise<void> {
    const room = () => most - (replaces ? 0 : pictures.value.length)
    const chosen = room() > 0 ? await choosePictures(Math.min(room(), 9)) : []
    if (isOver) return
    if (chosen.length > room() || room() < 1) showToast({ title: `最多上传${most}张`, duration: 2000 })
    else if (chosen.length) add(chosen.map(({ path }) => path))
  }

  function remove(picture: Picture): void {
    if (staysWhileBusy && busy.value) return showToast({ title: '正在上传中，请稍后再试' })
    giveUp([picture])
    pictures.value = pictures.value.filter(({ id }) => id !== picture.id)
  }

  /** Sends a picture again that the clinic didn't take. */
  function retry(picture: Picture): void {
    Object.assign(picture, { type: 0, percent: 0, isUploaded: false })
    enqueue(picture)
  }

  function retryFailed(): void {
    pictures.value.filter(({ type }) => type === 5).forEach(retry)
  }

  function preview(picture: Picture): void {
    const shown = pictures.value.filter(({ path }) => path)
    void previewImage({ urls: shown.map(({ path }) => path), current: shown.indexOf(picture) })
  }

  onScopeDispose(() => {
    isOver = true
    giveUp(pictures.value)
  })
  return reactive({
    pictures,
    busy,
    add,
    restore,
    openAs,
    settle,
    choose,
    remove,
    retry,
    retryFailed,
    preview,
  })
}

export type PictureList = ReturnType<typeof usePictures>
