import { settings } from '@/app/settings'
import { fail } from '@/runtime/result'
import { uploadFile as sendFile } from '@/runtime/network'
import { uploadApi } from './endpoints/upload'
import { http } from './http'
import type { ApiResponse } from './reply'

/** A picture on the phone, as `imageInfo` describes it. */
export interface Picture {
  path: string
  width: number
  height: number
  /** its format, for example "png"; "unknown" when the phone can't tell */
  type?: string
}

const buckets = { chatdata: settings.chatBucket, inquiry: settings.inquiryBucket }

let last: Promise<unknown> = Promise.resolve()

/**
 * Puts a picture into the object storage and tells the clinic its key there, which `announce` does. Yields what
 * `announce` yields. Pictures are sent one after the other, in the order of the calls.
 */
export function objectStorageUpload<Reply>(
  picture: Picture,
  bucket: keyof typeof buckets,
  announce: (imageKey: string) => Promise<Reply>,
  onProgress: (percent: number) => void = () => {},
): Promise<Reply> {
  const upload = last.then(async () => announce(await store(picture, bucket, onProgress)))
  last = upload.catch(() => undefined)
  return upload
}

async function store(
  { path, width, height, type }: Picture,
  bucket: keyof typeof buckets,
  onProgress: (percent: number) => void,
): Promise<string> {
  const fileExt = type && type !== 'unknown' ? type : path.slice(path.lastIndexOf('.') + 1)
  const { sign, key } = await http.post(uploadApi.getAuthUFile, {
    method: 'POST',
    bucket,
    business: 'chat_data',
    fileType: 'image',
    fileName: path,
    width,
    height,
    fileExt,
    content_type: `image/${fileExt}`,
  })
  const upload = sendFile({
    url: buckets[bucket],
    filePath: path,
    name: 'file',
    formData: { FileName: key, Authorization: sign },
    header: { Authorization: sign, content: 'multipart/form-data' },
  })
  upload.onProgress(({ progress }) => onProgress(progress))
  const { statusCode } = await upload
  if (statusCode < 200 || statusCode > 299) throw fail('uploadFile', `status ${statusCode}`)
  return key
}

export interface MultipartUpload {
  /** the full address */
  url: string
  filePath: string
  header?: Record<string, string>
  formData?: Record<string, string>
}

/**
 * Sends a picture to the clinic itself. Yields its address there, or nothing when it wasn't taken: what to say then is
 * the caller's choice.
 */
export async function uploadFile(
  options: MultipartUpload,
  progressTarget: { percent?: number },
): Promise<{ url: string } | undefined> {
  const upload = sendFile({ ...options, name: 'imageFile' })
  upload.onProgress(({ progress }) => (progressTarget.percent = progress))
  try {
    const { statusCode, data } = await upload
    const { code, data: picture }: ApiResponse<{ imgUrl: string }> = JSON.parse(data)
    if (statusCode === 200 && code === 1000) return { url: picture.imgUrl }
  } catch {
    // An upload that broke off, or a reply that isn't the clinic's.
  }
}
