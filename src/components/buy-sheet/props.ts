import type { ConsultType } from '@/server/types/consult'

/** The time that a patient has chosen for a consultation by video. */
export interface VideoSlot {
  /** 1: a fixed time, 2: the doctor proposes one */
  mode: 1 | 2 | ''
  /** twelve digits from year to minute; empty when the doctor proposes one */
  time: string
  /** the same time as a text to read */
  fullExpectTime: string
  /** of an additional place that the doctor has opened */
  liveNo: string | number | boolean
}

/** What a page tells the buy sheet. */
export interface BuySheetProps {
  /** The page sets it to open the sheet, and back when the sheet emits `close`. */
  show?: boolean
  doctorId?: string
  serviceType?: ConsultType
  /** whom to choose beforehand */
  curPatientId?: string
  /** The page's title: with it, the title bar is empty while the sheet is open. */
  pageTitle?: string
  /** the page's name in events and with the order, where it isn't that of its route */
  sensorPageTitle?: string
  /** the mark of the entry through which the patient came */
  enterFrom?: string
  /** an order of a partner's shop that has paid for the consultation: the sheet asks for no money */
  taoBaoOrderId?: string
  /** the activity through which the patient came */
  act?: string
  /** the variant of the chat that the page tries */
  chatAB?: string
  videoShareSource?: number
  videoData?: VideoSlot
  /** opened for a patient of the partner's pharmacy: no way to close it, no coupons */
  isKunming?: boolean
  /** in place of the picture at the sheet's head */
  customHeadImg?: string
  hideHeadImg?: boolean
}

/** The same with the defaults for what the page leaves out. */
export type SheetSettings = Readonly<Required<BuySheetProps>>

/** What the page hears about the patient with `update` and `show`. */
export interface BuyerInfo {
  /** the clinic knows no patient of this account yet */
  isNewPatient: boolean
  /** the doctor's kinds of service, by name */
  typeList: string[]
}

export interface BuySheetEmit {
  /** The data has come. */
  (event: 'update', buyer: BuyerInfo): void
  /** The sheet is in sight. */
  (event: 'show', buyer: BuyerInfo): void
  (event: 'close'): void
  /** The patient begins a consultation that is paid already. */
  (event: 'activeFreePay', buyer: BuyerInfo & { patientId: string }): void
}
