import { prescriptionUploadApi } from './endpoints/prescriptionUpload'
import { http } from './http'
import type { PrescPatientUpdate } from './types/prescription'

/** For whom a prescription is photographed, and what it costs. */
export const getPrescPatientInfoAPI = (query: { patientId?: string }) =>
  http.get(prescriptionUploadApi.getPatientInfoAPI, query)

export const updatePrescPatientInfoAPI = (update: PrescPatientUpdate) =>
  http.post(prescriptionUploadApi.updatePatientInfoAPI, update)
