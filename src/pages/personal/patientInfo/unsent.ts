import { globalData } from '@/app/globalData'
import { storage } from '@/runtime/storage'
import type { PatientSheet } from './sheet'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** a new patient whose form was left before it was saved, and who typed it */
    new_patient_info: { sheet: Partial<PatientSheet>; _storeTime: number; _personId?: string }
  }
}

const LASTS = 5 * 60_000

export function keepUnsent(sheet: PatientSheet): void {
  storage.set('new_patient_info', {
    // Numbers of certificates and codes don't stay on the phone.
    sheet: { ...sheet, idCard: undefined, guardian: undefined, verifyCode: undefined },
    _storeTime: Date.now(),
    _personId: globalData._qh_personId,
  })
}

/** What the same person typed a moment ago. */
export function findUnsent(): Partial<PatientSheet> | undefined {
  const kept = storage.get('new_patient_info')
  if (!kept || kept._personId !== globalData._qh_personId) return
  return Math.abs(Date.now() - kept._storeTime) < LASTS ? kept.sheet : undefined
}

export const forgetUnsent = (): void => storage.remove('new_patient_info')
