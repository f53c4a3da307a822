import { endpoint } from '../endpoint'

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
  uploadImgGrey: endpoint<void, boolean>('/patientApi/chat/uploadImgGrey'),
  getAuthUFile: endpoint<SignatureRequest, { sign: string; key: string }>('/patientApi/uFileAuth/authUFile'),
  uploadChatImgNew: endpoint<{ topicId: string; imageKey: string; imgUrlJudge: '' }, unknown>(
    '/patientApi/chat/uploadChatImgNew',
  ),
  uploadQuestionImageNew: endpoint<{ patientId: string; imageKey: string }, { url: string }>(
    '/patientApi/question/uploadQuestionImageNew',
  ),
  updateTongueInquiryImgNew: endpoint<InquiryPicture, StoredInquiryPicture>(
    '/patientApi/patient/updateTongueInquiryImgNew',
  ),
  updateFaceInquiryImgNew: endpoint<InquiryPicture, StoredInquiryPicture>(
    '/patientApi/patient/updateFaceInquiryImgNew',
  ),
}
