import { inSameHands } from '@/runtime/person'
import { storage } from '@/runtime/storage'
import type { HerbChoice } from '@/server/types/buyHerb'
import { ONE_DAY_TIMESTAMP } from '@/utils/time'
import { debounce } from '@/utils/timing'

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

export function keptChoices(sourceDiagnosisId: string): KeptChoices | undefined {
  const kept = storage.get('herbBaseInfoParams')
  const isFresh = kept && Date.now() - kept._storeTime < ONE_DAY_TIMESTAMP
  if (isFresh && kept.sourceDiagnosisId === sourceDiagnosisId) return kept
}

/** Yields what keeps the choices for a plan, a moment after the last change. */
export function choicesKeeper(sourceDiagnosisId: string) {
  const isStillTheirs = inSameHands()
  return debounce((choices: Omit<KeptChoices, 'sourceDiagnosisId' | '_storeTime'>) => {
    if (!isStillTheirs()) return
    storage.set('herbBaseInfoParams', { sourceDiagnosisId, ...choices, _storeTime: Date.now() })
  })
}
