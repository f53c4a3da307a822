import { get, post } from '../endpoint'
import type { PatientList } from '../types/patient'
import type { PrescPatientInfo } from '../types/prescription'
import type {
  GenPrescriptionOrderRequest,
  PrescriptionUploadOrder,
  PrescUploadPageInfo,
} from '../types/prescriptionOrder'

/** Prescriptions from elsewhere. A doctor takes each over as soon as a parcel would move on. */
export const photographedPrescriptionsApi = {
  inquiryCanSwitch: get<{ doctorId: string }, Pick<PatientList, 'patientList'>>(
    '/patientApi/patient/getInquiryCanSwithPatientList',
  ),
  genPrescriptionOrder: post<GenPrescriptionOrderRequest, { orderId: string }>(
    '/patientApi/patientPrescription/genPrescriptionOrder',
  ),
  getPatientInfo: get<{ patientId?: string }, PrescPatientInfo>(
    '/patientApi/patientPrescription/getPatientInfo',
  ),
  getUploadPageInfo: get<{ patientId: string }, PrescUploadPageInfo>(
    '/patientApi/patientPrescription/getUploadPrescriptionPageInfo',
  ),
  prescRecordList: post<object, PrescriptionUploadOrder[] | undefined>(
    '/patientApi/patientPrescription/listPatientPrescriptionRecord',
  ),
  prescOrderInfoRecord: post<{ orderId: string }, PrescriptionUploadOrder>(
    '/patientApi/patientPrescription/patientPrescriptionOrderInfoRecord',
  ),
  prescriptionPay: post<{ orderId: string; channel: string }, { payInfo?: string }>(
    '/patientApi/patientPrescription/prescriptionPay',
  ),
}
