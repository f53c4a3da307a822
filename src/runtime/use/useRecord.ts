import { onScopeDispose, shallowReactive, watch } from 'vue'
import { failures, inBackground, offered, refusals, secondChance } from '../failures'
import { onShow, usePage } from '../hooks'
import { forgetFormer, personLeft } from '../person'

export interface ClinicRecord<Data> {
  /**
   * missing until it has come, and when the clinic has none; a failed refresh leaves the former one, unless the patient
   * has been logged out
   */
  data?: Data
  /** the answer is still to come, to the first request or to a later one */
  loading: boolean
  /** the latest request brought no answer */
  failed: boolean
  /** why it has failed */
  reason?: unknown
  /** Asks anew. Yields the record, and nothing when it failed or a later request took its place. */
  load(): Promise<Data | undefined>
}

interface Options {
  /** `now`, at each `show` of the page, or only when the page calls `load` */
  when?: 'now' | 'show' | 'call'
}

interface OwnedOptions<Owner> extends Options {
  /**
   * Whose record it is: the patient, the doctor, the tab. For another one the former data vanishes at once and new data
   * is asked for; while nobody is chosen the record waits.
   */
  of: () => Owner | undefined
}

/** What has failed asks again after these pauses, in ms. */
const PAUSES = [3000, 9000, 27_000]

/**
 * One record of the clinic, such as an order or a doctor. `RecordState` draws it. One that fails without being drawn,
 * such as the second of a page, asks again by itself.
 *
 *     const order = useRecord(() => http.get(orderApi.detail, { orderId }))
 *     const advice = useRecord(patientId => http.get(adviceApi.latest, { patientId }), { of: () => patient.value?.id })
 */
export function useRecord<Data>(ask: () => Promise<Data>, options?: Options): ClinicRecord<Data>
export function useRecord<Data, Owner extends string | number>(
  ask: (owner: Owner) => Promise<Data>,
  options: OwnedOptions<Owner>,
): ClinicRecord<Data>
export function useRecord<Data, Owner extends string | number>(
  ask: (owner?: Owner) => Promise<Data>,
  { when = 'now', of }: Options & Partial<OwnedOptions<Owner>> = {},
): ClinicRecord<Data> {
  let newest = 0
  let owner: Owner | undefined
  let tries = 0
  let timer = 0

  function askLater(): void {
    if (tries < PAUSES.length) timer = window.setTimeout(askAgain, PAUSES[tries++])
  }

  /** For whom nobody has tapped: until an answer comes the failure stands. */
  async function askAgain(): Promise<void> {
    clearTimeout(timer)
    if (!record.failed || owner !== of?.() || !refusals.mayPass(record.reason)) return
    if (offered.has(record.reason)) return askLater()
    const request = ++newest
    try {
      const data = await inBackground(() => ask(owner))
      if (request === newest) Object.assign(record, { data, failed: false, reason: undefined })
    } catch (reason) {
      if (request !== newest) return
      record.reason = reason
      askLater()
    }
  }

  async function load(): Promise<Data | undefined> {
    const request = ++newest
    tries = 0
    clearTimeout(timer)
    forgetPerson()
    if (owner !== (owner = of?.())) record.data = undefined
    record.loading = true
    record.failed = false
    if (of && (owner === undefined || owner === '')) return
    try {
      const data = await ask(owner)
      if (request !== newest) return
      record.data = data
      record.loading = false
      return data
    } catch (reason) {
      if (request !== newest) return
      forgetPerson()
      record.loading = false
      Object.assign(record, { failed: true, reason })
      failures.emit(reason)
      askLater()
    }
  }

  const record: ClinicRecord<Data> = shallowReactive({ data: undefined, loading: true, failed: false, load })
  const forgetPerson = forgetFormer(() => (record.data = undefined))

  if (of) {
    watch(of, chosen => chosen !== owner && load())
    // What is one person's own doesn't stay until the clinic is asked again.
    const forgetOwn = () => {
      if (of() === owner) return
      newest++
      record.data = undefined
    }
    onScopeDispose(personLeft.on(forgetOwn), true)
  }
  if (when === 'show') {
    const { sheet } = usePage()
    // Whoever logs in over the page comes back from the other app to what they were filling in.
    onShow(() => {
      if (!record.data || !sheet.value) void load()
    })
  }
  if (when === 'now') void load()

  const deafen = secondChance.on(askAgain)
  // Nothing follows from a reply that the page didn't live to see.
  onScopeDispose(() => {
    newest++
    clearTimeout(timer)
    deafen()
  }, true)
  return record
}
