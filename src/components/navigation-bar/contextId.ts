import { getCurrentPages } from '@/runtime/pages'

const keys = ['doctorId', 'herbOrderId', 'diagnosisId', 'guidanceId', 'orderId', 'scene']

/** Id of the doctor, or of what belongs to one, that the open pages are about: the topmost page that names one counts. */
export function contextId(): string {
  for (const { query } of getCurrentPages().toReversed()) {
    const key = keys.find(name => query[name]?.trim())
    if (key) return query[key]
  }
  return ''
}
