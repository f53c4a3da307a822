import type { DoctorListItem } from './doctor'
import type { MallGoods } from './mall'

/** A word that patients search for, with the address that searches for it. */
export interface HotKeyWord {
  keyWord: string
  pagePath: string
}

/** A department or a disease by which a patient finds a doctor. */
export interface FindByItem {
  depId: string
  depLabel: string
  /** a picture */
  depImg?: string
}

/** Ways to a doctor of one kind. */
export interface FindBy {
  items?: FindByItem[]
  /** how many there are in all */
  number?: number
}

/** What renowned doctors have in common. */
export interface FamousDoctorCategory {
  /** 1: a top category; 2 to 5: one category each */
  doctorType: number
  /** JSON text; its field "query" is the word to search for */
  query: string
  imageURL: string
  /** how many doctors */
  number: number
}

/** What the home page begins with. */
export interface HomeIndexData {
  department?: FindBy
  disease?: FindBy
  /** rankings of hospitals; a label holds title and subtitle, joined by "&" */
  organ?: FindBy
  doctorTotalNumber: number
  famousDoctors?: FamousDoctorCategory[]
}

/** A way on from the home page, as a tile that bears its own caption. */
export interface QuickEntry {
  functionName: string
  iconUrl: string
  /** a word at the tile's corner */
  iconTag?: string
  /** only for patients who are logged in */
  needTicket: boolean
  /** "quickOrder": the quick consultation; any other value opens `pagePath` */
  type: string
  pagePath: string
}

export interface QuickEntries {
  items1?: QuickEntry[]
}

/** A doctor whom the patient has consulted or follows. */
export interface MyDoctorItem {
  doctorId: string
  doctorHeadUrl: string
  /** 1: a hospital of the highest grade */
  photoFacade?: number
  doctorName: string
  doctorTitle: string
  /** how the patient stands to the doctor, in a word */
  behaviorState?: string
  departmentName: string
  organName: string
}

/** Goods that a doctor has advised, and the patient hasn't paid yet. */
export interface UnpaidGuidance {
  /** 1: a card at the top of the home page, 2: one among the mall's goods, 0: a link there, -1: nothing */
  showType: number
  guidanceId: string
  sendTime: string
  patientId: string
  doctorId: string
  doctorName: string
  doctorHeadUrl: string
}

/** What the home page shows of the mall. */
export interface MallEntrance {
  unpaidGuidanceOrderInfo?: UnpaidGuidance
  commodityList?: MallGoods[]
}

/** An offer at the top of the home page. */
export interface CouponBanner {
  bgImage: string
  bannerIconURL?: string
  /** may hold markup */
  ticketContent: string
  ticketButtonContent?: string
  /** without it the banner leads nowhere */
  jumpPath?: string
  btnStyle?: { background: string; color: string }
}

/** A famous doctor with a studio, as the home page shows them. */
export interface StudioBannerDoctor {
  doctorId: string
  doctorName: string
  /** a portrait without ground */
  doctorImgUrl?: string
  doctorDepartment: string
  /** an honour in a few words */
  feature?: string
}

/** The same doctor in the list of all studios. */
export interface StudioListDoctor extends StudioBannerDoctor {
  doctorTitle: string
  doctorOrgan: string
  /** yuan, the lowest */
  consultPrice?: string
}

/** What a partner clinic's edition of the app begins with. */
export interface EditionHome {
  organName: string
  organIntroduce: string
  doctorList: DoctorListItem[]
}

/** Pictures around the number of all doctors. */
export interface DoctorCountLook {
  title_img?: string
  doc_unit?: string
}

/** How the home page invites to the famous doctors' studios. */
export interface StudioInvitation {
  show?: boolean
  imgTitle?: string
  desc?: string
}

/** Goods of the mall that a doctor has shared. */
export interface SharedCommodity {
  title?: string
  /** a poster */
  detailUrl?: string
  doctorName?: string
  doctorHeadUrl?: string
  commodityHeatValue?: number | string
}
