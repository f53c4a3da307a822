import type { Amount } from './consult'

/** A department of the festival. */
export interface FestivalDepartment {
  key: Amount
  value: string
}

export interface FestivalDoctor {
  doctorId: string
  doctorName: string
  doctorTitle?: string
  doctorHeadUrl?: string
  /** a distinction */
  label?: string
  organName?: string
  /** yuan: during the festival, and before it */
  salePrice: Amount
  originPrice: Amount
}

/** Coupons that everybody gets during an activity. */
export interface ActivityRights {
  /** 0: the patient doesn't have them yet */
  status?: Amount
  /** offers them without a tap */
  showDialog?: boolean
  rights?: { rightImg: string }[]
}

/** How much a patient may pay beforehand for herbal pastes, and what it is worth later. */
export interface DepositTier {
  id: Amount
  /** its name */
  desc: string
  /** yuan: what the deposit takes off, and the deposit itself */
  deductionsPrice: Amount
  activityPrice: Amount
  /** how the deduction is used */
  useDesc?: string
}

export interface PasteDeposit {
  /** "0": deposits are taken; otherwise the activity is over */
  activityStatus: Amount
  customerTel?: string
  pastePay?: { patientId?: string }
  /** without an id the clinic has found nobody */
  doctorInfo?: {
    doctorId?: string
    doctorName?: string
    doctorTitle?: string
    doctorHeadUrl?: string
    organName?: string
  }
  /** the code of the clinic's official account; with none the patient talks to the doctor in the app */
  qrUrl?: string
  useDescText?: string
  pasteReserve?: {
    /** 0: the patient has paid no deposit yet */
    reserveStatus: Amount
    rank?: DepositTier[]
    /** place of the tier that is proposed */
    choice?: number
    /** yuan: what the patient's deposit takes off */
    reserveUnderText?: Amount
    /** yuan: the deposit that is proposed */
    bottomMoney?: Amount
  }
}

/** The pictures of the page on which deposits are paid. */
export interface DepositPictures {
  /** the second one stands at the head */
  banner?: string[]
  activitytitle?: string
  activityInter?: string
  actRuleInfo?: string
  /** explains the activity in a sheet of its own */
  activityRule?: string
  gaofangList?: string[]
}
