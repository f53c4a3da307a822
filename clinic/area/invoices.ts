/*
 * Lets an account apply for an invoice on a medicine order, follow it, withdraw it and fetch it as
 * a PDF. What is stored is the application with its times; the status is worked out from the clock
 * when asked for, so nothing has to run in the background. An order can gather several
 * applications over time, but a new one is accepted only once the former has been withdrawn.
 */
import { invoicesApi } from '@/server/endpoints/invoices'
import type { InvoiceApplication } from '@/server/types/invoice'
import { formateDate, ONE_MIN_TIMESTAMP } from '@/utils/time'
import { area, refuse } from '../clinic.ts'
import { invoiceDocument } from '../herbs/invoiceDocument.ts'
import { boughtOf, parcelOf, stageOf } from '../herbs/parcel.ts'
import type { Account } from '../people/accounts.ts'
import { pictureOf } from '../pictures/addresses.ts'

interface Invoice extends InvoiceApplication {
  invoiceId: string
  orderId: string
  personId: string
  /** milliseconds */
  appliedAt: number
  withdrawnAt?: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    invoices: Record<string, Invoice>
  }
}

/**
 * These numbers go to the client as the status and also pick the entries in texts and actions, so
 * a new status needs an entry in both.
 */
const BEING_WRITTEN = 1
const WRITTEN = 2
const WITHDRAWN = 3

const texts = {
  [BEING_WRITTEN]: { statusText: '开票中', statusTip: '发票正在开具，开好后会发送到您的邮箱' },
  [WRITTEN]: { statusText: '已开票', statusTip: '您可以预览和下载发票' },
  [WITHDRAWN]: { statusText: '已撤回', statusTip: '您已撤回本次申请，可以重新申请' },
}

const actions = {
  [BEING_WRITTEN]: { actionBtnType: 1, actionBtnText: '撤回申请' },
  [WRITTEN]: { actionBtnType: 0 },
  [WITHDRAWN]: { actionBtnType: 2, actionBtnText: '重新申请' },
}

/** Invoices of medicine orders. Writing one takes as long as a step of a parcel. */
export default area(clinic => {
  clinic.seed('invoices', () => ({}))

  // Withdrawal is looked at first, since otherwise a withdrawn application would turn into a
  // written one as time passes. With a pace of 2 minutes an invoice is being written up to and
  // including 120000 ms, and written after that.
  const statusOf = ({ appliedAt, withdrawnAt }: Invoice) => {
    if (withdrawnAt) return WITHDRAWN
    const isWritten = Date.now() - appliedAt > clinic.state.herbPace.minutes * ONE_MIN_TIMESTAMP
    return isWritten ? WRITTEN : BEING_WRITTEN
  }
  const invoiceOf = (account: Account, id: unknown): Invoice => {
    const invoice = clinic.state.invoices[String(id)] ?? refuse(40010, '没有找到开票申请')
    // The parcel isn't used; the call matters when it fails, which ends the request before the
    // invoice is handed out.
    parcelOf(clinic.state, account, invoice.orderId)
    return invoice
  }
  // Records stay in order of insertion, so searching from the end finds the latest application
  // that hasn't been withdrawn.
  const standing = (orderId: string) =>
    Object.values(clinic.state.invoices).findLast(
      invoice => invoice.orderId === orderId && !invoice.withdrawnAt,
    )

  clinic.post(invoicesApi.applyOrViewInvoice, ({ account, body, state }) => {
    const { herbOrderId } = parcelOf(state, account, body.orderId)
    const invoice = standing(herbOrderId)
    return {
      whetherToDisplay: true,
      invoiceStatus: invoice && statusOf(invoice),
      invoiceId: invoice?.invoiceId ?? '',
    }
  })
  clinic.post(invoicesApi.queryServiceApply, ({ account, body, state }) => {
    const stage = stageOf(state, parcelOf(state, account, body.orderId))
    if (stage !== '已签收') refuse(200003, '药品签收后可以申请开票')
  })
  /** Whoever has asked for an invoice before needn't type it all again. */
  function formerApplication(account: Account): Partial<InvoiceApplication> {
    const invoices = Object.values(clinic.state.invoices)
    const former = invoices.findLast(({ personId }) => personId === account.personId)
    if (!former) return {}
    const { titleType, title, email, companyTaxNumber } = former
    return { titleType, title, email, companyTaxNumber }
  }

  clinic.post(invoicesApi.selfSubmitInvoicePageInfo, ({ account, body, state }) => ({
    ...formerApplication(account),
    totalMoney: boughtOf(state, parcelOf(state, account, body.orderId)).money,
    needEmail: true,
    needIdCardNumber: false,
  }))
  clinic.post(invoicesApi.selfSubmitInvoice, ({ account, body, state }) => {
    const { herbOrderId } = parcelOf(state, account, body.orderId)
    if (standing(herbOrderId)) refuse(200004, '该订单已申请开票')
    // Numbered by how many there are, so after two comes 'i3'. This stays unique because
    // withdrawing keeps the record; deleting one would let an id be used again.
    const invoiceId = `i${Object.keys(state.invoices).length + 1}`
    // The body goes first so that the fields set here win over any of the same name in it.
    state.invoices[invoiceId] = {
      ...body,
      invoiceId,
      orderId: herbOrderId,
      personId: account.personId,
      appliedAt: Date.now(),
    }
    return { invoiceId }
  })
  clinic.post(invoicesApi.selfCancelInvoice, ({ account, body }) => {
    const invoice = invoiceOf(account, body.invoiceId)
    if (statusOf(invoice) !== BEING_WRITTEN) refuse(200005, '已完成开票，暂无法撤回')
    invoice.withdrawnAt = Date.now()
  })

  clinic.get(invoicesApi.selfSubmitDetail, ({ account, query, state }) => {
    const invoice = invoiceOf(account, query.invoiceId)
    const { title, companyTaxNumber, appliedAt, withdrawnAt, orderId } = invoice
    const status = statusOf(invoice)
    const { money } = boughtOf(state, parcelOf(state, account, orderId))
    // Spreading false adds nothing, so the picture, the PDF and the time of issue are there only
    // for a written invoice. That time is the application plus the pace, not the moment of this
    // request.
    return {
      ...texts[status],
      ...actions[status],
      status,
      type: 1,
      title,
      companyTaxNumber,
      totalMoney: money,
      applyTime: formateDate(appliedAt, 'm'),
      recallTime: withdrawnAt ? formateDate(withdrawnAt, 'm') : undefined,
      ...(status === WRITTEN && {
        invoiceTime: formateDate(appliedAt + state.herbPace.minutes * ONE_MIN_TIMESTAMP, 'm'),
        imgURL: pictureOf('invoice', `${title}·¥${money}`, 750, 470),
        pdfURL: `/_invoices/${invoice.invoiceId}.pdf`,
      }),
    }
  })
  // A file 'i1.pdf' stands for invoice 'i1'; an unknown id gets a 404.
  clinic.web.get('/_invoices/:file', c => {
    const invoice = clinic.state.invoices[c.req.param('file').replace('.pdf', '')]
    if (!invoice) return c.notFound()
    c.header('content-type', 'application/pdf')
    return c.body(invoiceDocument(`No. ${invoice.invoiceId}  ${formateDate(invoice.appliedAt)}`))
  })
})
