import { get, post } from '../endpoint'
import type { SecretPrescChatPage, SecretPrescQuestion, SecretPrescSubmit } from '../types/agreedPurchase'
import type { AgreedPrescriptionFacts } from '../types/buyHerb'

/** Prescriptions that doctors have agreed with the clinic. Patients buy them without a consultation. */
export const agreedPrescriptionsApi = {
  cancelSecretPrescDiagnosis: get<{ diagnosisId: string }, unknown>(
    '/patientApi/secretPresc/cancelSecretPrescDiagnosis',
  ),
  /** code 150011: not for sale */
  chatPageInfo: get<SecretPrescQuestion, SecretPrescChatPage>('/patientApi/secretPresc/chatPageInfo'),
  /** the agreed prescription that was issued to the patient and isn't paid yet */
  secretPrescStatus: get<
    { secretPrescId: string; doctorId: string; patientId: string; msgId?: string },
    { diagnosisId?: string } | undefined
  >('/patientApi/secretPresc/secretPrescStatus'),
  /** code 150009: it has changed, 150010: the doctor wants to be asked */
  submitInformation: post<SecretPrescSubmit, { diagnosisId: string }>('/patientApi/secretPresc/submit'),
  secretPrescInfo: get<{ secretPrescId: string }, AgreedPrescriptionFacts | undefined>(
    '/patientApi/sensorsData/analytics/secretPrescInfo',
  ),
}
