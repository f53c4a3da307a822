/** An order that a friend is asked to pay. */
export interface PayAdvanceInfo {
  /** what it is for */
  payingDesc?: string
  /** yuan */
  paidMoney?: number | string
  createTime?: string
  /** 0: to be paid, 1: paid, 2: cancelled, 3 and 4: too late */
  status?: number | string
}

/** Medicine orders are known by an access code. */
export interface AdvanceQuestion {
  orderId: string
  access?: string
  /** "5": several prescriptions, "1": one */
  orderType?: string
  from?: '1'
}

export interface AdvancePayment extends AdvanceQuestion {
  payChannel: string
}

export interface AdvancePaymentReply {
  /** false: `payInfo` says why it can't be paid */
  success?: boolean
  /** for the payment app */
  payInfo?: string
}
