import { storage } from '@/runtime/storage'
import type { HerbChoice } from '@/server/types/buyHerb'
import { ONE_DAY_TIMESTAMP } from '@/utils/time'

/** What the patient has chosen for a plan: it outlives the page by a day. */
export interface KeptChoices {
  sourceDiagnosisId: string
  diagnosisList: HerbChoice[]
  remarkMap?: Record<string, string>
  _confirmed?: boolean
  _storeTime: number
}

declare module '@/runtime/storage' {
  interface StorageKeys {
    herbBaseInfoParams: KeptChoices
  }
}

const isFresh = (time: number) => Date.now() - time < ONE_DAY_TIMESTAMP

export function keptChoices(sourceDiagnosisId: string): KeptChoices | undefined {
  const kept = storage.get('herbBaseInfoParams')
  if (kept && kept.sourceDiagnosisId === sourceDiagnosisId && isFresh(kept._storeTime)) return kept
}

/** The address that the patient has last chosen for this plan; empty for none. */
export function keptAddress(sourceDiagnosisId: string): string {
  const kept = storage.get('addresslately')
  if (!kept) return ''
  if (!isFresh(kept.storeTime)) storage.remove('addresslately')
  else if (kept.sourceDiagnosisId === sourceDiagnosisId) return kept.addressId
  return ''
}
