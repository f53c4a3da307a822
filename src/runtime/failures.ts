import { Signal } from './signal'

/** What a record or a list couldn't get, and why: whoever knows the clinic's refusals tells the patient. */
export const failures = new Signal<[reason: unknown]>()
