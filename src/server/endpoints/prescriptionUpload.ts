import { file, get, post } from '../endpoint'
import type { PrescPatientInfo, PrescPatientUpdate } from '../types/prescription'

/** Prescriptions that a patient photographs. */
export const prescriptionUploadApi = {
  genPrescriptionOrder: post('/patientApi/patientPrescription/genPrescriptionOrder'),
  getPatientInfoAPI: get<{ patientId?: string }, PrescPatientInfo>(
    '/patientApi/patientPrescription/getPatientInfo',
  ),
  getUploadPageInfoAPI: get('/patientApi/patientPrescription/getUploadPrescriptionPageInfo'),
  prescRecordListAPI: post('/patientApi/patientPrescription/listPatientPrescriptionRecord'),
  prescOrderInfoRecordAPI: post('/patientApi/patientPrescription/patientPrescriptionOrderInfoRecord'),
  prescriptionPayAPI: post('/patientApi/patientPrescription/prescriptionPay'),
  updatePatientInfoAPI: post<PrescPatientUpdate, unknown>(
    '/patientApi/patientPrescription/updatePatientPrescriptionInfo',
  ),
  uploadPrescImageAPI: file('/patientApi/patientPrescription/uploadPrescriptionImage'),
}
