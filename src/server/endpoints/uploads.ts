import { file, get, post, refusing } from '../endpoint'

export interface StoredInquiryPicture {
  url: string
  /** parted by commas; the first item is the preview's address */
  clientMate: string
}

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

/** How the clinic grades pictures of tongues: it has them all the same. */
const tongueRefusals = { DARK: 40017, SHAKEN: 40018, BLURRED: 40019, NO_TONGUE: 40020, UNGRADED: 40023 }

/** Pictures of patients: the clinic signs for a file, the object storage takes it, the app shows it by its address. */
export const uploadsApi = {
  /** whether this patient's pictures take this road */
  uploadImgGrey: get<void, boolean>('/patientApi/chat/uploadImgGrey'),
  updateFaceInquiryImg: file<{ imgUrl: StoredInquiryPicture }>('/patientApi/patient/updateFaceInquiryImg'),
  updateFaceInquiryImgNew: post<InquiryPicture, StoredInquiryPicture>(
    '/patientApi/patient/updateFaceInquiryImgNew',
  ),
  updateInquiryImg: refusing(
    file<{ imgUrl: StoredInquiryPicture }>('/patientApi/patient/updateTongueInquiryImg'),
    tongueRefusals,
  ),
  updateTongueInquiryImgNew: refusing(
    post<InquiryPicture, StoredInquiryPicture>('/patientApi/patient/updateTongueInquiryImgNew'),
    tongueRefusals,
  ),
  uploadEntityImage: file<{ imgUrl: string }>('/patientApi/patientCenter/uploadEntityImage'),
  uploadPrescImage: file<{ imgUrl: string }>('/patientApi/patientPrescription/uploadPrescriptionImage'),
  uploadQuestionImage: file<StoredInquiryPicture>('/patientApi/question/uploadQuestionImage'),
  getAuthUFile: post<SignatureRequest, { sign: string; key: string }>('/patientApi/uFileAuth/authUFile'),
}
