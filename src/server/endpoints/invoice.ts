import { get, post } from '../endpoint'
import type { InvoiceApplication, InvoiceDetail, InvoiceForm, InvoiceState } from '../types/invoice'

/** Invoices of orders. */
export const invoiceApi = {
  applyOrViewInvoice: post<{ orderId: string }, InvoiceState>('/patientApi/invoice/applyOrViewInvoice'),
  /** Succeeds when the invoice may be asked for or seen. */
  queryServiceApply: post<{ orderId: string }, unknown>('/patientApi/invoice/queryServiceApply'),
  selfSubmitInvoicePageInfo: post<{ orderId: string }, InvoiceForm>(
    '/patientApi/invoice/selfSubmitInvoicePageInfo',
  ),
  selfSubmitInvoice: post<InvoiceApplication & { orderId: string; type: 1 }, { invoiceId: string }>(
    '/patientApi/invoice/selfSubmitInvoice',
  ),
  selfSubmitDetail: get<{ herbOrderId: string; invoiceId: string }, InvoiceDetail>(
    '/patientApi/invoice/selfSubmitDetail',
  ),
  selfCancelInvoice: post<{ invoiceId: string }, unknown>('/patientApi/invoice/selfCancelInvoice'),
}
