import { cloneDeep } from '@/utils/list'
import { isTypedSecret } from '@/utils/redact'
import { patient } from './person'
import { storage } from './storage'

/** Long enough for whoever sleeps over it. */
const LASTS = 3 * 24 * 60 * 60_000

type Kept<Draft> = Partial<Record<string, { draft: Draft; time: number }>>

/** A number with "*" came from the clinic, which knows the rest. */
function blankSecrets(data: unknown, name = ''): unknown {
  if (Array.isArray(data)) return data.map(entry => blankSecrets(entry, name))
  if (typeof data === 'object' && data !== null) {
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, blankSecrets(value, name)]))
  }
  return isTypedSecret(name) && !String(data).includes('*') ? '' : data
}

/**
 * What patients have told and the clinic doesn't have yet, by the name of what it is for. It outlives its page, and also
 * the app: a phone ends that as soon as it needs room, such as for its camera. Whoever's login has ended finds it when
 * they log in again; for somebody else it is gone.
 *
 *     const drafts = createDrafts<Question[]>('questions')
 *     questions.value = drafts.of(orderId) ?? asked
 *
 * Numbers of certificates and codes end with the app: their fields are blank then. `lasting` leaves out what else can't
 * stay.
 */
export function createDrafts<Draft>(kind: string, lasting: (draft: Draft) => Draft = draft => draft) {
  const key = `drafts ${kind}`
  const told = new Map<string, Draft>()

  function read(): Kept<Draft> {
    const kept = (storage.get(key) || {}) as Kept<Draft>
    return Object.fromEntries(
      Object.entries(kept).filter(([, entry]) => entry && Date.now() - entry.time < LASTS),
    )
  }

  return {
    of(name: string): Draft | undefined {
      if (!patient.isLoggedIn()) return
      const kept = read()[name]
      // A logout wipes the storage, and with it what only this run of the app knows.
      if (!kept) told.delete(name)
      return kept && cloneDeep(told.get(name) ?? kept.draft)
    },
    keep(name: string, draft: Draft): void {
      const own = cloneDeep(draft)
      told.set(name, own)
      storage.set(key, { ...read(), [name]: { draft: blankSecrets(lasting(own)), time: Date.now() } })
    },
    /** The clinic has it now. */
    forget(name: string): void {
      told.delete(name)
      const { [name]: settled, ...others } = read()
      if (settled) storage.set(key, others)
    },
  }
}
