import { get, post } from '../endpoint'

export interface SignatureRequest {
  method: 'POST'
  bucket: string
  business: 'chat_data'
  fileType: 'image'
  fileName: string
  width: number
  height: number
  fileExt: string
  content_type: string
}

interface InquiryPicture {
  doctorId: string
  patientId: string
  imageKey: string
}

export interface StoredInquiryPicture {
  url: string
  /** parted by commas; the first item is the preview's address */
  clientMate: string
}

/** Pictures that go straight to the object storage; the clinic signs for them and learns of them afterwards. */
export const uploadApi = {
  /** whether this patient's pictures take this road */
  uploadImgGrey: get<void, boolean>('/patientApi/chat/uploadImgGrey'),
  getAuthUFile: post<SignatureRequest, { sign: string; key: string }>('/patientApi/uFileAuth/authUFile'),
  uploadChatImgNew: post<{ topicId: string; imageKey: string; imgUrlJudge: '' }, unknown>(
    '/patientApi/chat/uploadChatImgNew',
  ),
  uploadQuestionImageNew: post<{ patientId: string; imageKey: string }, { url: string }>(
    '/patientApi/question/uploadQuestionImageNew',
  ),
  updateTongueInquiryImgNew: post<InquiryPicture, StoredInquiryPicture>(
    '/patientApi/patient/updateTongueInquiryImgNew',
  ),
  updateFaceInquiryImgNew: post<InquiryPicture, StoredInquiryPicture>(
    '/patientApi/patient/updateFaceInquiryImgNew',
  ),
}
