import { getCurrentPages } from '@/runtime/pages'

const keys = ['doctorId', 'herbOrderId', 'diagnosisId', 'guidanceId', 'orderId', 'scene']

/** Id of the doctor, or of what belongs to one, that the open pages are about: the topmost page that names one counts. */
export function contextId(): string {
  for (const { query } of [...getCurrentPages()].reverse()) {
    const id = keys.map(name => query[name]).find(id => id?.trim())
    if (id) return id
  }
  return ''
}
