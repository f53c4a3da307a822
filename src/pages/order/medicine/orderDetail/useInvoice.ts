/*
 * Keeps the invoice state of the order in sight, gives the button its text and leads to the
 * invoice page. The state is asked for only where the clinic's switch allows it, and is loaded
 * again on a tap.
 */
import { computed } from 'vue'
import { openPage } from '@/app/openPage'
import { useRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatApi } from '@/server/endpoints/chat'
import { invoicesApi } from '@/server/endpoints/invoices'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal } from '@/server/reply'
import type { Order } from './useOrder'

/** The order's invoice, for those whom the clinic offers one. */
export function useInvoice({ record, orderId }: Order, refused: (reason: string) => void) {
  const { isHere } = useWayOn()
  const silent = { silent: true }
  let isOffered: boolean | undefined

  // Nothing to ask about until the order has loaded; then the key is the id of the selected order.
  const invoice = useRecord(
    async (orderId: string) => {
      const asked = { featureId: 'invoiceViewStyleGray' }
      // Kept once answered, yes or no; a failed request leaves it undefined, so the next load asks
      // again.
      isOffered ??= (await http.get(chatApi.chatGray, asked, silent))?.grayVersion === 'VERSION_A'
      return isOffered ? http.post(invoicesApi.applyOrViewInvoice, { orderId }, silent) : undefined
    },
    { when: 'show', of: () => record.data && orderId.value },
  )

  const invoiceText = computed(() => {
    if (!invoice.data?.whetherToDisplay) return undefined
    return invoice.data.invoiceStatus ? '查看发票' : '申请开票'
  })

  async function openInvoice(report: (area: string) => void): Promise<void> {
    // Taken before the first wait, so that the check and the page opened concern the order that
    // was tapped.
    const order = orderId.value
    const state = await invoice.load()
    if (!(await isHere())) return
    if (!state) throw invoice.reason ?? new Error('The invoice of an order is unknown.')
    try {
      await http.post(invoicesApi.queryServiceApply, { orderId: order }, silent)
    } catch (error) {
      // A refusal with a message goes to the caller's dialog; a lost login or an error without
      // words is thrown on.
      const { code, message } = refusal(error)
      if (!message || code === LOGGED_OUT) throw error
      return refused(message)
    }
    if (!(await isHere())) return
    report(invoiceText.value ?? '')
    await openPage('pages/invoice/applyInvoice/index', { orderId: order, invoiceId: state.invoiceId ?? '' })
  }

  return { invoiceText, openInvoice }
}
