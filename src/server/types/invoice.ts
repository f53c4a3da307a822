export interface InvoiceState {
  /** The order can have one. */
  whetherToDisplay?: boolean
  /** 0 or missing: there is none yet, 1: being written, 2: written, 3: withdrawn */
  invoiceStatus?: number
  invoiceId?: string
}

/** What the form asks for. Fields named like those of the application come filled in. */
export interface InvoiceForm extends Partial<InvoiceApplication> {
  /** yuan */
  totalMoney?: number | string
  needIdCardNumber?: boolean
  needEmail?: boolean
}

export interface InvoiceApplication {
  /** 0: company, 1: person */
  titleType: number
  title: string
  email: string
  companyTaxNumber?: string
  bankName?: string
  bankAccountNumber?: string
  companyAddress?: string
  companyPhone?: string
  idCardNumber?: string
}

/** An application, and the invoice once it is written. */
export interface InvoiceDetail {
  /** 1: being written, 2: written, 3: withdrawn */
  status?: number
  statusText?: string
  statusTip?: string
  /** 0: none, 1: withdraw, 2: apply again */
  actionBtnType?: number
  actionBtnText?: string
  customerTel?: string
  /** 0: on paper, 1: electronic */
  type?: number
  title?: string
  companyTaxNumber?: string
  totalMoney?: number | string
  applyTime?: string
  invoiceTime?: string
  recallTime?: string
  receiver?: string
  receiverTel?: string
  receiverAddress?: string
  expressNumber?: string
  /** the invoice as a picture, and as a document */
  imgURL?: string
  pdfURL?: string
}
