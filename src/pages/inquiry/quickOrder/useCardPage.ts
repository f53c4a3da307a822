/*
 * Loads a card's content by the `msgId` in the page's query, and takes the patient back to the
 * talk from the same query, at a tap or by itself once the clinic refuses with OVER.
 */
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { quickChatApi } from '@/server/endpoints/quickChat'
import { refusal, tellRefusal } from '@/server/reply'

/** What a card in a quick consultation opens, and the way back into the talk. */
export function useCardPage<Data>(load: (card: { msgId: string }) => Promise<Data>) {
  const { query } = usePage(
    'pages/inquiry/quickOrder/interrogationSummary',
    'pages/inquiry/quickOrder/medicalRecord',
  )
  const { msgId, doctorId, orderId = '', topicId } = query
  const { returnTo } = useWayOn()
  const timer = useTimer()
  const backToChat = () => returnTo('pages/inquiry/quickOrder/quickOrderChat', { doctorId, orderId, topicId })

  async function ask(): Promise<Data | undefined> {
    try {
      return await load({ msgId })
    } catch (reason) {
      // Any other failure is thrown on, so that the record fails with it.
      if (refusal(reason, quickChatApi.getInquiryReport).name !== 'OVER') throw reason
      tellRefusal(reason)
      // Two seconds to read the refusal; meanwhile `ask` yields undefined, so `load`'s callers
      // must expect a record without data.
      timer.after(2000, () => void backToChat())
    }
  }

  return { msgId, orderId, topicId, record: useRecord(ask, { when: 'show' }), backToChat }
}
