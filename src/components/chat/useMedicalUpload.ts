import { reactive } from 'vue'
import type { ChatMessage } from '@/server/types/chat'
import type { useConversation } from './useConversation'

/** A doctor asks for earlier records. */
export function useMedicalUpload({ find, change }: ReturnType<typeof useConversation<ChatMessage>>) {
  /** the patient chooses their pictures, for the message that asks for them */
  const records = reactive({ msgId: '', visible: false })

  function uploadMedical(msgId: string): void {
    Object.assign(records, { msgId, visible: true })
  }

  /** The doctor has them. */
  function uploadRecord(): void {
    const { msgId } = records
    records.visible = false
    change(msgId, { msgPayload: { ...find(msgId)?.msgPayload, has_upload: 1 } })
  }

  return { records, uploadMedical, uploadRecord }
}
