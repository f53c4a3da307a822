import { patient } from '@/runtime/person'
import { storage } from '@/runtime/storage'
import type { PatientSheet } from './sheet'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** a new patient whose form was left before it was saved */
    new_patient_info: { sheet: Partial<PatientSheet>; _storeTime: number }
  }
}

const LASTS = 5 * 60_000

export function keepUnsent(sheet: PatientSheet): void {
  storage.set('new_patient_info', {
    // Numbers of certificates and codes don't stay on the phone.
    sheet: { ...sheet, idCard: undefined, guardian: undefined, verifyCode: undefined },
    _storeTime: Date.now(),
  })
}

/** What the patient typed a moment ago. Whoever isn't logged in may be somebody else. */
export function findUnsent(): Partial<PatientSheet> | undefined {
  const kept = patient.isLoggedIn() && storage.get('new_patient_info')
  return kept && Math.abs(Date.now() - kept._storeTime) < LASTS ? kept.sheet : undefined
}

export const forgetUnsent = (): void => storage.remove('new_patient_info')
