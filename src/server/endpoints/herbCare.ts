/*
 * Declares the calls that help patients through a course of medicine: whom to contact, how to take
 * it, the state of the diagnosis service, reminders and emergency calls. Each entry ties a path to
 * the type of its request and then to that of its answer. The two settings under `/bff` are posted
 * although they only read, and both may answer undefined, so callers need a fallback.
 */
import { get, post } from '../endpoint'
import type {
  AssistantPage,
  DiagnosisServiceContent,
  DiagnosisServiceItem,
  DiagnosisServiceStatus,
  DoctorAdviceOrderInfo,
  HowToUseConfig,
} from '../types/herbCare'
import type { OneParcel } from '../types/herbOrder'

/**
 * Picks `orderId` out of `OneParcel`, so its type follows that one. Only the service status and
 * the doctor's advice are asked by order; the other calls go by service, diagnosis, doctor or
 * patient.
 */
type OneOrder = Pick<OneParcel, 'orderId'>

/** How patients take their medicine, and what the clinic does for them meanwhile. */
export const herbCareApi = {
  getContactAssistant: post<{ pageKey?: string; doctorId?: string }, AssistantPage | undefined>(
    '/bff/contactAssistant/config',
  ),
  getHowToUseConfig: post<{ doctorId: string; drugType?: string }, HowToUseConfig | undefined>(
    '/bff/medicine/getHowToUseConfig',
  ),
  diagnosisServiceStatus: get<OneOrder, DiagnosisServiceStatus>(
    '/patientApi/diagnosis/diagnosisServiceStatus',
  ),
  emergencyCallApply: post<{ serviceId: string }, unknown>('/patientApi/diagnosis/emergencyCallApply'),
  getDiagnosisServiceContent: get<{ diagnosisId: string }, DiagnosisServiceContent>(
    '/patientApi/diagnosis/getDiagnosisServiceContent',
  ),
  listDiagnosisService: get<{ doctorId: string; patientId: string }, DiagnosisServiceItem[]>(
    '/patientApi/diagnosis/listDiagnosisService',
  ),
  updateMedicineRemind: post<{ serviceId: string; switchStatus: 0 | 1 }, unknown>(
    '/patientApi/diagnosis/updateMedicineRemind',
  ),
  getDoctorAdviceOrderInfo: get<OneOrder, DoctorAdviceOrderInfo>(
    '/patientApi/v2/herbOrder/getDoctorAdviceOrderInfo',
  ),
}
