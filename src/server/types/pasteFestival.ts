/** The patient wants to consult a doctor on herbal pastes. */
export interface PasteConsultationRequest {
  doctorId: string
  /** "1": they come from a reminder */
  fromReminder: string
  /** a free consultation belongs to the package */
  sendFreeConsult?: boolean
}

/** Where they do so: in the conversation that is open already, or by a service of this doctor. */
export interface PasteConsultation {
  jumpToChatPage?: boolean
  doctorId: string
  patientId?: string
}

/** Something that an activity sells. */
export interface ActivityOrder {
  /** names the activity */
  act: string
  doctorId: string
  /** The clinic knows the price. */
  orderPrice: ''
  payChannel: string
  /** how a share reached the patient */
  fromShare?: string | number
  sendFreeConsult?: boolean
  payConsultResultReferrer?: string
  /** the deposit that was chosen, where there are several */
  rankId?: string
}

/**
 * How far a patient is with a doctor's package of coupons. While packages are sold, 0: none bought, 1: no coupon used
 * yet, 2: some used, 3: none left. Afterwards, 4 to 6: the same as 1 to 3, 7: none bought. -1: the festival is over.
 */
export type ReservationStatus = -1 | 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7

/** When the coupons count, what they bring, what for, where they are found, and how they are given back. */
export type PackageRules = string[][]

export interface PasteReservationRequest {
  actName: string
  doctorId: string
  sendFreeConsult: boolean
  fromReminder: string
}

/** A picture of the festival's page, perhaps with a film over it. */
interface FestivalPicture {
  itemUrl: string
  /** 2: with a film */
  type?: number
  videoUrl?: string
  /** from the picture's top, in px */
  videoPosition?: number
}

export interface FestivalSection {
  index: number
  name: string
  /** pictures of its tab */
  tagUrl: string
  tagSelectedUrl: string
  detailItemList?: FestivalPicture[]
}

/** The festival's page for one doctor. */
export interface PasteReservation {
  doctorId: string
  doctorName: string
  doctorAvatarUrl?: string
  doctorTitle: string
  organ: string
  patientId?: string
  status: ReservationStatus
  /** may hold markup */
  showText?: string
  backGroundImgUrl?: string
  /** Pictures of the button: of the two that buys or the one that leads to the doctor, the first that is there. */
  reserveButtonImgUrl?: string
  consultButtonImgUrl?: string
  reserveBottomButtonImgUrl?: string
  consultBottomButtonImgUrl?: string
  activityTipImgUrl?: string
  couponPackageImgUrl?: string
  remainCouponText?: string
  activityEndTimeText?: string
  popUpActivityEndTimeText?: string
  activityDetailList?: FestivalSection[]
  activityRule?: PackageRules
}

/** What somebody has who has bought a package. */
export interface PasteReserveSuccess {
  doctorId: string
  patientId?: string
  reserveSuccessImgUrl?: string
  /** may hold markup */
  showText?: string
  consultButtonImgUrl?: string
  freeConsultLabelText?: string
  popUpActivityEndTimeText?: string
  activityRule?: PackageRules
  /** The doctor's assistant can be reached at WeChat. */
  showWeComQrCode?: boolean
  weComQrCodeUrl?: string
}

/** Goods of the mall that go with a doctor's herbal pastes. */
export interface FestivalGoods {
  youzan?: {
    id: string
    onSale?: boolean
    image?: string
    price?: string
    /** the former price */
    virtualPrice?: string
    commodityLabels?: { text: string }[]
    recommendedDesc?: string
  }
  config?: { goods_title?: string; price_tag?: string; sub_title?: string; title_img?: string }
}
