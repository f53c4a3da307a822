import { storage } from '@/runtime/storage'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** until when (in milliseconds) the consent for a prescription holds */
    [prescription: `diagnosis_check_timestamp_${string}`]: number
  }
}

/** What the patient confirms along with their consent. */
export interface ConfirmedDiagnosis {
  diagnosisId: string
  doctorName?: string
  disease?: string
  /** The prescription was bought before. */
  paid?: boolean
  patientName?: string
  patientSex?: string
  patientAge?: string
}

const MINUTES = 5

/** Before a patient buys a prescription they consent to a treatment from afar. For a while they aren't asked again. */
export const isConsentDue = (diagnosisId: string): boolean =>
  Date.now() > Number(storage.get(`diagnosis_check_timestamp_${diagnosisId}`))

export const keepConsent = (diagnosisId: string): void =>
  storage.set(`diagnosis_check_timestamp_${diagnosisId}`, Date.now() + MINUTES * 60_000)
