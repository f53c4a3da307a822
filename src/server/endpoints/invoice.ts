import { post } from '../endpoint'
import type { InvoiceState } from '../types/invoice'

/** Invoices of orders. */
export const invoiceApi = {
  applyOrViewInvoice: post<{ orderId: string }, InvoiceState>('/patientApi/invoice/applyOrViewInvoice'),
  /** Succeeds when the invoice may be asked for or seen. */
  queryServiceApply: post<{ orderId: string }, unknown>('/patientApi/invoice/queryServiceApply'),
}
