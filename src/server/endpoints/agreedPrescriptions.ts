import { get, post, refusing } from '../endpoint'
import type { SecretPrescChatPage, SecretPrescQuestion, SecretPrescSubmit } from '../types/agreedPurchase'
import type { AgreedPrescriptionFacts } from '../types/buyHerb'

/** Prescriptions that doctors have agreed with the clinic. Patients buy them without a consultation. */
export const agreedPrescriptionsApi = {
  cancelSecretPrescDiagnosis: get<{ diagnosisId: string }, unknown>(
    '/patientApi/secretPresc/cancelSecretPrescDiagnosis',
  ),
  chatPageInfo: refusing(
    get<SecretPrescQuestion, SecretPrescChatPage>('/patientApi/secretPresc/chatPageInfo'),
    { NOT_FOR_SALE: 150011 },
  ),
  /** the agreed prescription that was issued to the patient and isn't paid yet */
  secretPrescStatus: get<
    { secretPrescId: string; doctorId: string; patientId: string; msgId?: string },
    { diagnosisId?: string } | undefined
  >('/patientApi/secretPresc/secretPrescStatus'),
  submitInformation: refusing(
    post<SecretPrescSubmit, { diagnosisId: string }>('/patientApi/secretPresc/submit'),
    {
      CHANGED: 150009,
      /** The doctor wants to be asked. */
      ASK_DOCTOR: 150010,
    },
  ),
  secretPrescInfo: get<{ secretPrescId: string }, AgreedPrescriptionFacts | undefined>(
    '/patientApi/sensorsData/analytics/secretPrescInfo',
  ),
}
