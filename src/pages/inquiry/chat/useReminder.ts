import { hideToast, showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'

/** The doctor asks for earlier records. The patient may come through that reminder. */
export function useReminder(
  { fromPage, msgId = '' }: Partial<Record<string, string>>,
  uploadMedical: (msgId: string) => void,
) {
  const page = usePage()

  async function checkReminder(): Promise<void> {
    if (fromPage !== 'doctorReminder') return
    try {
      await http.get(chatApi.judgeUploadLinkEffect, { msgId })
      uploadMedical(msgId)
    } catch (reason) {
      const { name, message } = refusal(reason, chatApi.judgeUploadLinkEffect)
      if (name !== 'USED') throw reason
      hideToast()
      await showModal(page, { content: message, confirmText: '确认' })
    }
  }

  return { checkReminder }
}
