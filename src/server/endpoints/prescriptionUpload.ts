import { file, get, post } from '../endpoint'
import type {
  GenPrescriptionOrderRequest,
  PrescriptionUploadOrder,
  PrescUploadPageInfo,
} from '../types/prescriptionOrder'
import type { PrescPatientInfo, PrescPatientUpdate } from '../types/prescription'

/** Prescriptions that a patient photographs. */
export const prescriptionUploadApi = {
  genPrescriptionOrder: post<GenPrescriptionOrderRequest, { orderId: string }>(
    '/patientApi/patientPrescription/genPrescriptionOrder',
  ),
  getPatientInfoAPI: get<{ patientId?: string }, PrescPatientInfo>(
    '/patientApi/patientPrescription/getPatientInfo',
  ),
  getUploadPageInfoAPI: get<{ patientId: string }, PrescUploadPageInfo>(
    '/patientApi/patientPrescription/getUploadPrescriptionPageInfo',
  ),
  prescRecordListAPI: post<object, PrescriptionUploadOrder[] | undefined>(
    '/patientApi/patientPrescription/listPatientPrescriptionRecord',
  ),
  prescOrderInfoRecordAPI: post<{ orderId: string }, PrescriptionUploadOrder>(
    '/patientApi/patientPrescription/patientPrescriptionOrderInfoRecord',
  ),
  prescriptionPayAPI: post<{ orderId: string; channel: string }, { payInfo?: string }>(
    '/patientApi/patientPrescription/prescriptionPay',
  ),
  updatePatientInfoAPI: post<PrescPatientUpdate, unknown>(
    '/patientApi/patientPrescription/updatePatientPrescriptionInfo',
  ),
  uploadPrescImageAPI: file<{ imgUrl: string }>('/patientApi/patientPrescription/uploadPrescriptionImage'),
}
