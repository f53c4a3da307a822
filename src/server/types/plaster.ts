/** What the summer campaign sells: an agreed prescription that is in stock. */
export interface Plaster {
  /** of the agreed prescription */
  secretId: string
  name: string
  imgUrl: string
  /** yuan */
  realPrice: string | number
  /** yuan, before the campaign */
  originalPrice?: string | number
  /** how many copies one purchase may take; any number without it */
  buyNumLimit?: number
  /** proposed to whoever hasn't chosen yet */
  defaultSelected?: boolean
}

export interface PlasterCampaignRequest {
  /** the doctor who invites, or empty */
  doctorId: string
  activityName?: string
  groupBuyId?: string
}

export interface PlasterCampaign {
  /** who prescribes */
  doctorId: string
  doctorName?: string
  doctorHeadUrl?: string
  /** The doctor invites the patient. */
  showDoctorInfo?: boolean
  showOriginalPrice?: boolean
  plasterList?: Plaster[]
  /** when it will arrive */
  expressTimeText?: string
  title?: string
  /** whoever is logged in */
  personId?: string
}

export interface PlasterReview {
  headUrl?: string
  /** of the purchase */
  time: string
  content: string
}
