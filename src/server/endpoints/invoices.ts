import { get, post } from '../endpoint'
import type { InvoiceApplication, InvoiceDetail, InvoiceForm, InvoiceState } from '../types/invoice'

/** Invoices of medicine orders. Writing one takes as long as a step of a parcel. */
export const invoicesApi = {
  applyOrViewInvoice: post<{ orderId: string }, InvoiceState>('/patientApi/invoice/applyOrViewInvoice'),
  /** Succeeds when the invoice may be asked for or seen. */
  queryServiceApply: post<{ orderId: string }, unknown>('/patientApi/invoice/queryServiceApply'),
  selfCancelInvoice: post<{ invoiceId: string }, unknown>('/patientApi/invoice/selfCancelInvoice'),
  selfSubmitDetail: get<{ herbOrderId: string; invoiceId: string }, InvoiceDetail>(
    '/patientApi/invoice/selfSubmitDetail',
  ),
  selfSubmitInvoice: post<InvoiceApplication & { orderId: string; type: 1 }, { invoiceId: string }>(
    '/patientApi/invoice/selfSubmitInvoice',
  ),
  selfSubmitInvoicePageInfo: post<{ orderId: string }, InvoiceForm>(
    '/patientApi/invoice/selfSubmitInvoicePageInfo',
  ),
}
