/*
 * Brings a picture from the phone to the object storage. The clinic first signs the upload and
 * names a key, then the file goes to the bucket's address with that signature, and last the
 * caller's `announce` receives the key. A failure at one step keeps the later ones from running,
 * so no key is announced for a file that the storage refused.
 */
import { settings } from '@/app/settings'
import { imageInfo } from '@/runtime/media'
import { uploadFile } from '@/runtime/network'
import { whileTheirs } from '@/runtime/person'
import { fail } from '@/runtime/result'
import { uploadsApi } from './endpoints/uploads'
import { http, type Following } from './http'

const buckets = { chatdata: settings.chatBucket, inquiry: settings.inquiryBucket }

/**
 * Puts a picture into the object storage and tells the clinic its key there, which `announce` does. Yields what
 * `announce` yields.
 */
export async function objectStorageUpload<Reply>(
  path: string,
  bucket: keyof typeof buckets,
  announce: (imageKey: string) => Promise<Reply>,
  follow?: Following,
): Promise<Reply> {
  const imageKey = await whileTheirs(store(path, bucket, follow))
  // An abort can come when the file is already stored; the key then stays unannounced.
  if (follow?.signal?.aborted) throw fail('uploadFile', 'abort')
  return announce(imageKey)
}

async function store(src: string, bucket: keyof typeof buckets, follow?: Following): Promise<string> {
  const { path, width, height, type } = await whileTheirs(imageInfo(src))
  const fileExt = type === 'unknown' ? path.slice(path.lastIndexOf('.') + 1) : type
  const file = {
    method: 'POST',
    bucket,
    business: 'chat_data',
    fileType: 'image',
    fileName: path,
    width,
    height,
    fileExt,
    content_type: `image/${fileExt}`,
  } as const
  const { sign, key } = await http.post(uploadsApi.getAuthUFile, file, { silent: follow?.silent })
  const { statusCode } = await uploadFile(
    {
      url: buckets[bucket],
      filePath: path,
      name: 'file',
      formData: { FileName: key, Authorization: sign },
      header: { Authorization: sign, content: 'multipart/form-data' },
    },
    follow,
  )
  // A refusal can arrive as an ordinary reply: 204 passes, 403 has to be turned into a failure
  // here.
  if (statusCode < 200 || statusCode > 299) throw fail('uploadFile', `status ${statusCode}`)
  return key
}
