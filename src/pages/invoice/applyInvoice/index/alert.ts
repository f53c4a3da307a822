/** A question or a notice over the invoice page. */
export interface InvoiceAlert {
  text: string
  confirmBtn: string
  cancelBtn?: string
  confirm?: () => Promise<void>
}
