/**
 * The app names its routes here, beside its table of pages, each with the query that its page reads: so the compiler knows
 * every address.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Routes {}

/** without a leading slash */
export type Route = keyof Routes & string

/** The words of a text that stand apart. */
type Names<Text, Found = never> = Text extends `${infer First} ${infer Others}`
  ? Names<Others, Found | First>
  : Found | Text

/** What a page finds that stands in the table with `query: 'orderId trackId?'`. */
export type QueryOf<Text extends string> = {
  [Name in Names<Text> as Name extends `${string}?` ? never : Name]: string
} & { [Name in Names<Text> as Name extends `${infer Possible}?` ? Possible : never]?: string }

/** How a page's frame looks. What a route leaves out takes the app's defaults: a white bar with black text. */
interface WindowSettings {
  title?: string
  /**
   * normal: above the page; own: none, the page draws its own; float: over the page's content;
   * transparent: like float, without a colour of its own.
   */
  bar?: 'normal' | 'own' | 'float' | 'transparent'
  background?: string
  front?: '#000000' | '#ffffff'
  /** text of the one button at the bar's right end */
  button?: string
  bounce?: false
  scroll?: false
  keyboardResizes?: true
  pullToRefresh?: true
  /** how many pixels before the end the page hears that it reached the bottom */
  bottomDistance?: number
}

export interface RouteRecord extends WindowSettings {
  /** without a leading slash */
  path: string
  /** the names of what the page needs to know and, with a "?", of what it may be told */
  query?: string
  tab?: true
  /** A doctor calls: it opens above a full stack as well, and the app asks nothing else until the patient has left it. */
  urgent?: true
}

/** Drawn on a square of 24. */
export interface TabIcon {
  /** filled when the tab is selected */
  outline: string
  /** inside it */
  detail: string
}

export interface TabItem {
  /** route of the tab's page */
  path: string
  text: string
  icon: TabIcon
  visible: boolean
}
