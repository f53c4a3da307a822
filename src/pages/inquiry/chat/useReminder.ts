import { hideToast, showModal } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { chatApi } from '@/server/endpoints/chat'
import { http } from '@/server/http'
import { refusal } from '@/server/reply'

/** The doctor asks for earlier records. The patient may come through that reminder. */
export function useReminder(
  { fromPage, msgId = '' }: Routes['pages/inquiry/chat'],
  uploadMedical: (msgId: string) => void,
) {
  const page = usePage()
  /** Whoever comes back to the page has answered it. */
  let isChecked = false

  async function checkReminder(): Promise<void> {
    if (fromPage !== 'doctorReminder' || isChecked) return
    try {
      await http.get(chatApi.judgeUploadLinkEffect, { msgId })
      isChecked = true
      uploadMedical(msgId)
    } catch (reason) {
      const { name, message } = refusal(reason, chatApi.judgeUploadLinkEffect)
      if (name !== 'USED') throw reason
      isChecked = true
      hideToast()
      await showModal(page, { content: message, confirmText: '确认' })
    }
  }

  return { checkReminder }
}
