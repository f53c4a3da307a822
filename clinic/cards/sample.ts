import type { MessageKind } from '@/server/types/chat'
import type { PatientRecord } from '@/store/patient'
import type { Saying } from '../chat/conversations.ts'
import type { Doctor } from '../doctors/doctor.ts'

/** Who talks, and about which order. */
export interface Scene {
  doctor: Doctor
  patient: PatientRecord
  /** the patient's region in words */
  area: string
  orderId: string
  /** What is prescribed is made into a paste. */
  isPaste: boolean
  now: Date
  /** where the clinic's web pages are */
  origin: string
}

export type Sample = (scene: Scene) => Saying

/** A card whose data is of the older kind, or else of the newer one. */
export const withMeta = <Meta extends object>(msgType: MessageKind, meta: Meta): Saying => ({
  msgType,
  clientMeta: JSON.stringify(meta),
})
export const withNewMeta = <Meta extends object>(msgType: MessageKind, meta: Meta): Saying => ({
  msgType,
  clientMetaNew: JSON.stringify(meta),
})

/** "5月20日 09:30", so many days from now, by default at the same time. */
export function dayAndTime({ now }: Scene, days: number, time = now.toTimeString().slice(0, 5)): string {
  const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() + days)
  return `${date.getMonth() + 1}月${date.getDate()}日 ${time}`
}
