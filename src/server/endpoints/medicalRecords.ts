import { post } from '../endpoint'
import type { MedicalRecordReport } from '../types/patient'

/** What patients bring from other hospitals. */
export const medicalRecordsApi = {
  sendUploadImageMessage: post<MedicalRecordReport, unknown>(
    '/patientApi/patientCenter/sendUploadImageMessage',
  ),
}
