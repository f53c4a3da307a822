import type { Transfer } from '@/runtime/network'
import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import type { StoredInquiryPicture } from '@/server/endpoints/upload'
import { postPicture } from './postPicture'
import type { PictureType } from './pictureType'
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
  const url = part === 'tongue' ? inquirySheetApi.updateInquiryImg : inquirySheetApi.updateFaceInquiryImg
  const { type, data } = await postPicture(url, path, { patientId, doctorId }, follow)
  return sentPicture(type, data.imgUrl)
}
