import { storage } from '@/runtime/storage'
import { ONE_DAY_TIMESTAMP } from '@/utils/time'

/** The address that the patient has last chosen for this prescription, within a day; empty for none. */
export function keptAddress(sourceDiagnosisId: string): string {
  const kept = storage.get('addresslately')
  if (!kept) return ''
  if (Date.now() - kept.storeTime >= ONE_DAY_TIMESTAMP) storage.remove('addresslately')
  else if (kept.sourceDiagnosisId === sourceDiagnosisId) return kept.addressId
  return ''
}

export const keepAddress = (sourceDiagnosisId: string, addressId: string): void =>
  storage.set('addresslately', { sourceDiagnosisId, addressId, storeTime: Date.now() })
