import { showToast } from '@/runtime/feedback'
import type { Transfer } from '@/runtime/network'
import { type StoredInquiryPicture, uploadsApi } from '@/server/endpoints/uploads'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import { objectStorageUpload } from '@/server/uploads'
import { postPicture } from './postPicture'
import { pictureType, type PictureType } from './pictureType'
import type { SentPicture } from './usePictures'

/** Whose picture it is, and who shall see it. */
export interface InquiryPictureIds {
  patientId: string
  doctorId: string
}

/** What the app keeps of a picture that an intake has taken. */
export const sentPicture = (type: PictureType, { url, clientMate }: StoredInquiryPicture): SentPicture => ({
  type,
  url,
  previewUrl: clientMate.split(',')[0],
})

/** Sends a picture for the intake of a consultation. The clinic grades those of a tongue. */
export async function postInquiryPicture(
  part: 'tongue' | 'face',
  path: string,
  { patientId, doctorId }: InquiryPictureIds,
  follow?: Transfer,
): Promise<SentPicture> {
  const url = part === 'tongue' ? uploadsApi.updateInquiryImg : uploadsApi.updateFaceInquiryImg
  const { type, data } = await postPicture(url, path, { patientId, doctorId }, follow)
  return sentPicture(type, data.imgUrl)
}

/** The same by way of the object storage. What the storage refused, the clinic never hears of. */
export async function storeInquiryPicture(
  part: 'tongue' | 'face',
  path: string,
  ids: InquiryPictureIds,
  follow?: Transfer,
): Promise<SentPicture> {
  const row = part === 'tongue' ? uploadsApi.updateTongueInquiryImgNew : uploadsApi.updateFaceInquiryImgNew
  try {
    const announce = (imageKey: string) => http.post(row, { ...ids, imageKey })
    return sentPicture(0, await objectStorageUpload(path, 'inquiry', announce, follow))
  } catch (error) {
    const { code, data } = refusal(error)
    const type = pictureType(code ?? 0)
    if (type !== 5 && isStored(data)) return sentPicture(type, data)
    if (code !== undefined) showRefusal(error)
    else if (!follow?.signal?.aborted) showToast({ title: '上传失败,请稍后再试' })
    throw error
  }
}

const isStored = (data: unknown): data is StoredInquiryPicture =>
  typeof data === 'object' && data !== null && 'url' in data && 'clientMate' in data
