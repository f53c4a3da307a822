import { computed, watch } from 'vue'
import { openPage } from '@/app/openPage'
import { useRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { chatApi } from '@/server/endpoints/chat'
import { invoicesApi } from '@/server/endpoints/invoices'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'
import type { Order } from './useOrder'

/** The order's invoice, for those whom the clinic offers one. */
export function useInvoice({ record, orderId }: Order, refused: (reason: string) => void) {
  const { isHere } = useWayOn()
  const isOffered = http.get(chatApi.chatGray, { featureId: 'invoiceViewStyleGray' }, { silent: true }).then(
    reply => reply?.grayVersion === 'VERSION_A',
    () => false,
  )

  const invoice = useRecord(
    async () =>
      (await isOffered)
        ? http.post(invoicesApi.applyOrViewInvoice, { orderId: orderId.value }, { silent: true })
        : undefined,
    { when: 'call' },
  )
  watch(
    () => record.data,
    () => void invoice.load(),
  )

  const invoiceText = computed(() => {
    if (!invoice.data?.whetherToDisplay) return undefined
    return invoice.data.invoiceStatus ? '查看发票' : '申请开票'
  })

  async function openInvoice(report: (area: string) => void): Promise<void> {
    const order = orderId.value
    const state = await invoice.load()
    if (!(await isHere())) return
    if (!state) return showRefusal(new Error('The invoice of an order is unknown.'))
    try {
      await http.post(invoicesApi.queryServiceApply, { orderId: order }, { silent: true })
    } catch (error) {
      const { message } = refusal(error)
      if (message) refused(message)
      else showRefusal(error)
      return
    }
    if (!(await isHere())) return
    report(invoiceText.value ?? '')
    await openPage('pages/invoice/applyInvoice/index', { orderId: order, invoiceId: state.invoiceId ?? '' })
  }

  return { invoiceText, openInvoice }
}
