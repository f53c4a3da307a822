import { storage } from '@/runtime/storage'
import { ONE_DAY_TIMESTAMP } from '@/utils/time'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** the address that the patient has last chosen for a medicine order */
    addresslately: { sourceDiagnosisId: string; addressId: string; storeTime: number }
  }
}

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

/** The address is deleted. Yields whether an order was to go there. */
export function forgetAddress(addressId: string): boolean {
  const kept = storage.get('addresslately')
  if (!kept || kept.addressId !== addressId) return false
  storage.remove('addresslately')
  return true
}
