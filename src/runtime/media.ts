import type { Component } from 'vue'
import { showToast } from './feedback'
import { extensionOf, fileUrl, keepFile, openFile } from './files'
import { UNREAD } from './hastyTaps'
import { fetchCode } from './lateComponent'
import { takeJpeg } from './painting'
import { run, topPage } from './pages'
import { phone } from './phone/phone'
import { fail, quiet, type Result } from './result'
import { present } from './ui/present'

export type Source = 'camera' | 'album'

export interface PickedFile {
  path: string
  /** in bytes */
  size: number
}

/** Why a picture could not be chosen: what the patient keeps from the app, as the sum of 1 (camera) and 2 (album). */
export interface ChoiceFailure extends Result {
  /** 0: the patient wanted none */
  errCode: number
}

const refusals = { camera: 1, album: 2 }

interface ImageChoice {
  /** How many are wanted. An album may give more: whoever asks says so to the patient. */
  count?: number
  source?: readonly Source[]
  /** as they are, instead of a size that is quick to send */
  original?: boolean
}

/** Lets the patient take or choose pictures. Rejects with a `ChoiceFailure`. */
export function chooseImage({
  count = 9,
  source = ['album', 'camera'],
  original = false,
}: ImageChoice = {}): Promise<PickedFile[]> {
  return quiet(
    choose('chooseImage', 'image/*', source, count).then(async files => {
      const picked: PickedFile[] = []
      // One after another: a camera's picture fills 50 MB once it is unpacked.
      for (const file of files) {
        const picture = original ? file : await lighten(file)
        picked.push({ path: keepFile(picture), size: picture.size })
      }
      return picked
    }),
  )
}

/** Lets the patient take or choose a video. Rejects with a `ChoiceFailure`. */
export function chooseVideo({ source = ['album', 'camera'] }: { source?: readonly Source[] } = {}): Promise<
  PickedFile & {
    /** in seconds */
    duration: number
  }
> {
  return quiet(
    choose('chooseVideo', 'video/*', source, 1).then(async ([file]) => {
      const path = keepFile(file)
      return { path, size: file.size, duration: await durationOf(fileUrl(path)) }
    }),
  )
}

/** When the phone was asked for its pictures: until they cover the page, a hasty hand taps again. */
let asked = -Infinity

/** The promise may never end: older phones don't tell that the patient wants none. */
async function choose(
  call: string,
  accept: string,
  source: readonly Source[],
  count: number,
): Promise<File[]> {
  let errCode = 0
  for (const kind of source) {
    if ((await phone().askPermission(kind)) !== 'granted') errCode += refusals[kind]
  }
  const allowed = source.filter(kind => !(errCode & refusals[kind]))
  if (!allowed.length) throw { ...fail(call, 'auth deny'), errCode } satisfies ChoiceFailure

  const cancel = { ...fail(call, 'cancel'), errCode: 0 } satisfies ChoiceFailure
  if (performance.now() < asked + UNREAD) throw cancel
  asked = performance.now()

  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = count > 1
  if (!allowed.includes('album')) input.capture = 'environment'
  // While the patient looks for a picture, a browser may throw away an input that is in no page.
  input.hidden = true
  document.body.append(input)
  const chosen = new Promise<File[]>((resolve, reject) => {
    input.oncancel = () => reject(cancel)
    input.onchange = () => resolve([...(input.files ?? [])])
  })
  input.click()
  return chosen.finally(() => {
    input.remove()
    asked = -Infinity
  })
}

/** Long enough for a doctor to read a report from the picture. */
const longestSide = 2048

/**
 * Makes a picture light that was chosen as it is. Yields the path of the light one. Rejects when the phone can't read it,
 * after the patient has read so.
 */
export async function lightenImage(path: string): Promise<string> {
  const file = await openFile('lightenImage', path)
  const light = await lighten(file)
  if (light !== file) return keepFile(light)
  await checkImage(path)
  return path
}

/** Rejects when the phone can't read a picture, after the patient has read so: no doctor would see it. */
export async function checkImage(path: string): Promise<void> {
  try {
    await imageInfo(path)
  } catch (reason) {
    showToast({ title: '这张图片无法打开，请换一张' })
    throw reason
  }
}

/** A picture that takes seconds instead of minutes on a poor line. What can't be made lighter stays. */
async function lighten(file: File): Promise<File> {
  if (file.type === 'image/gif') return file
  const picture = await createImageBitmap(file).catch(() => undefined)
  if (!picture) return file
  const canvas = draw(picture)
  picture.close()
  const light = await takeJpeg(canvas, 0.85)
  if (!light || light.size >= file.size) return file
  return new File([light], file.name.replace(/\.\w+$/, '') + '.jpg', { type: light.type })
}

function draw(picture: ImageBitmap): HTMLCanvasElement {
  const scale = Math.min(1, longestSide / Math.max(picture.width, picture.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  const paint = canvas.getContext('2d')
  if (paint) {
    // JPEG knows no transparency: what shows through would turn black.
    paint.fillStyle = '#fff'
    paint.fillRect(0, 0, canvas.width, canvas.height)
    paint.drawImage(picture, 0, 0, canvas.width, canvas.height)
  }
  return canvas
}

function durationOf(url: string): Promise<number> {
  const video = document.createElement('video')
  return new Promise(resolve => {
    video.preload = 'metadata'
    video.onloadedmetadata = () => resolve(video.duration)
    video.onerror = () => resolve(0)
    video.src = url
  })
}

export interface ImageInfo {
  /** of a file of the app's own, also when the picture came from the web */
  path: string
  width: number
  height: number
  /** "jpeg", "png" … or "unknown" */
  type: string
}

export function imageInfo(src: string): Promise<ImageInfo> {
  return quiet(inspect(src))
}

async function inspect(src: string): Promise<ImageInfo> {
  const file = await openFile('getImageInfo', src)
  const path = src.startsWith('file:') ? src : keepFile(file)
  const image = new Image()
  image.src = fileUrl(path)
  await image.decode().catch(() => Promise.reject(fail('getImageInfo', 'this is no picture')))
  return {
    path,
    width: image.naturalWidth,
    height: image.naturalHeight,
    type: /^image\/(\w+)/.exec(file.type)?.[1] ?? 'unknown',
  }
}

interface Pictures {
  urls: string[]
  /** place of the one to begin with */
  current?: number
}

/** Shows pictures on the whole screen, until the patient closes them. */
export const previewImage = ({ urls, current = 0 }: Pictures): Promise<void> =>
  cover(() => import('./ui/PicturePreview.vue'), { urls, start: current, save: saveImage })

/** Plays a film on the whole screen, until the patient closes it. */
export const playFilm = (film: { url: string; poster?: string }): Promise<void> =>
  cover(() => import('./ui/FilmPlayer.vue'), film)

let covering: Promise<void> | undefined

/** For the page below, it is as if another one had covered it. A second tap means what is on its way. */
function cover(fetch: () => Promise<{ default: Component }>, props: object): Promise<void> {
  covering ??= show(fetch, props).finally(() => (covering = undefined))
  return quiet(covering)
}

async function show(fetch: () => Promise<{ default: Component }>, props: object): Promise<void> {
  const page = topPage()
  const { default: component } = await fetchCode(fetch)
  // The patient has gone on before the code came.
  if (page !== topPage()) return
  if (page) run(page, 'hide')
  await present(component, props, document.querySelector('.frame') ?? document.body)
  if (page && page === topPage()) run(page, 'show')
}

/** Puts a picture among the patient's own: in a browser, among the downloads. */
export function saveImage(path: string): Promise<Result> {
  return quiet(
    phone()
      .askPermission('album')
      .then(answer => {
        if (answer !== 'granted') throw fail('saveImageToPhotosAlbum', 'auth deny')
        return download('saveImageToPhotosAlbum', path)
      }),
  )
}

/** Hands a document to whatever opens it on this phone: in a browser, to the downloads. */
export const openDocument = (path: string): Promise<Result> => quiet(download('openDocument', path))

async function download(call: string, path: string): Promise<Result> {
  const file = await openFile(call, path)
  const own = keepFile(file)
  const link = document.createElement('a')
  link.href = fileUrl(own)
  link.download = extensionOf(file.name) ? file.name : (own.split('/').at(-1) ?? '')
  link.click()
  return { errMsg: `${call}:ok` }
}
