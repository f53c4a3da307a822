import { post } from '../endpoint'
import type { StepPictures } from '../types/inquiry'

/** A consultation with whichever doctor is free first. */
export const quickConsultApi = {
  submitPatientInquiryPic: post<StepPictures & { orderId: string }, unknown>(
    '/patientApi/quickConsult/submitPatientInquiryPic',
  ),
}
