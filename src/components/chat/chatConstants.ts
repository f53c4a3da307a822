import type { ChatMessage } from '@/server/types/chat'
import { parseJson } from '@/utils/text'

/** How far a quick consultation is. */
export const STATUS = {
  ENDED: 0,
  NORMAL: 1,
  /** the doctor asks to end it */
  APPLY_END: 2,
  /** the patient didn't want to end yet */
  CONTINUE: 3,
  END: 4,
  /** ended because the doctor is off duty */
  END_NOT_WORKTIME: 5,
} as const

/** Speaks in a quick consultation until a doctor has taken it. */
export const TRIAGE_ASSISTANT = 'TriageAssistantIdPlaceholder'

/** "MsgH5" is many things. With a place to go to, these two are wide cards. */
const MSG_CENTER_H5_TYPE = ['shareDoctorMeet', 'shareDoctorExternalTreatment']

/** What a message's `clientMeta` or `clientMetaNew` holds; nothing when it is no record. */
export const metaOf = <Meta extends object>(text: string | undefined): Partial<Meta> =>
  parseJson<Meta>(text ?? '') ?? {}

export function isSharedVisit({ msgType, clientMeta }: ChatMessage): boolean {
  if (msgType !== 'MsgH5') return false
  const { type = '', meetAddr } = metaOf<{ type: string; meetAddr: string }>(clientMeta)
  return MSG_CENTER_H5_TYPE.includes(type) && Boolean(meetAddr)
}
