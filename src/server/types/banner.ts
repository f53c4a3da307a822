export interface BannerItem {
  /** address of the picture */
  bannerUrl: string
  /** route that a tap opens */
  jumpUrl: string
  bannerName: string
}

/** What the clinic has to say about a holiday, for example later deliveries. */
export interface FestivalsNotice {
  showNotice: boolean
  contentDesc: string
  /** text of the link, or "" */
  linkDesc: string
  /** a whole address, or a path of the clinic's web pages */
  linkUrl: string
}
