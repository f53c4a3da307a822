/** A video consultation that isn't over. The clinic writes all that is said of its state. */
export interface ConsultingVideo {
  orderId: string
  doctorId: string
  patientId: string
  /** with the older form: the patient still has to fill it in */
  needProfile?: boolean
  patientInquiryStatusVO: {
    useOldVersion?: boolean
    needFillInquiry?: boolean
    fillInquiryFinished?: boolean
    patientProfileFinished?: boolean
  }
  videoStatusText: string
  queueOrderText?: string
  videoTimeText: string
  btnText: string
  doctorName: string
  doctorTitle: string
  doctorHeadUrl?: string
  /** of the doctor at work: a film, or else a picture */
  videoConsultInfoVO?: { videoGifURL?: string; videoImgURL?: string }
  patientName: string
  mobile: string
}

export interface ConsultingVideos {
  /** one of them wants the patient's attention */
  selected?: boolean
  videoCount?: number
  videoList?: ConsultingVideo[]
}
