/** A campaign that shows pictures alone. */
export interface CampaignPictures {
  /** a colour, behind what is offered */
  baseColor?: string
  headPicUrl?: string
  secretInfoList?: CampaignPicture[]
}

export interface CampaignPicture {
  headUrl: string
  /** set: goods of the mall, and no prescription */
  commodityType?: string | number
  commodityId?: string
  secretId?: string
}

/** A campaign that is parted into categories. */
export interface CampaignCategories {
  baseColor?: string
  headPicUrl?: string
  secretCategoryList?: CampaignCategory[]
}

export interface CampaignCategory {
  categoryId: string
  categoryPicUrl: string
  secretPrescInfoList?: CampaignItem[]
}

export interface CampaignItem {
  /** of the prescription or the goods */
  itemId: string
  name: string
  /** yuan */
  price: string | number
  itemPicUrl: string
  /** 1: an agreed prescription, 3: a page of the app, others: goods of the mall */
  type: number
  /** the page of the app */
  jumpUrl?: string
}

export interface CampaignReview {
  patientHeadUrl?: string
  patientName: string
  /** stars, 0 to 5 */
  score: string | number
  time: string
  content: string
}

/** An agreed prescription of a campaign that shows pictures alone. */
export interface CampaignPrescription {
  secretPrescId: string
  /** the page's title */
  secretPrescName: string
  /** what the prescription is, in a line */
  secretPlanName?: string
  /** the doctor's id, whatever the name says */
  effect: string
  headPic: string
  /** yuan; "86起" where it depends on the form of the medicine */
  price: string | number
  /** yuan, before the campaign */
  radicand?: string | number
  evaluate?: CampaignReview[]
  detailsPic?: string[]
}

/** An agreed prescription of a campaign with categories. */
export interface CategoryPrescription {
  itemId: string
  secretPrescId: string
  /** the page's title */
  title: string
  /** what the prescription is, in a line */
  name?: string
  doctorId: string
  headPicUrl: string
  /** yuan; the least that it costs */
  price: string | number
  commentList?: CampaignReview[]
  detailPicUrlList?: string[]
}
