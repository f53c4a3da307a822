export interface InvoiceState {
  /** The order can have one. */
  whetherToDisplay?: boolean
  /** 0 or missing: there is none yet, 1: being written, 2: written, 3: withdrawn */
  invoiceStatus?: number
  invoiceId?: string
}
