import { hideToast, showModal } from '@/runtime/feedback'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'

/** The link of this reminder has been used, or is too old. */
const USED = 140023

/** The doctor asks for earlier records. The patient may come through that reminder. */
export function useReminder(
  { fromPage, msgId = '' }: Partial<Record<string, string>>,
  uploadMedical: (msgId: string) => void,
) {
  async function checkReminder(): Promise<void> {
    if (fromPage !== 'doctorReminder') return
    try {
      await http.get(chatApi.judgeUploadLinkEffect, { msgId })
      uploadMedical(msgId)
    } catch (reason) {
      const { code, message } = refusal(reason)
      if (code !== USED) throw reason
      hideToast()
      await showModal({ content: message, confirmText: '确认' })
    }
  }

  return { checkReminder }
}
