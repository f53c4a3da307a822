import { prescriptionUploadApi } from './endpoints/prescriptionUpload'
import { http } from './http'

/** For whom a prescription is photographed, and what it costs. */
export const getPrescPatientInfoAPI = (query: { patientId?: string }) =>
  http.get(prescriptionUploadApi.getPatientInfoAPI, query)
