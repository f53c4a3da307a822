export interface Answer {
  text?: string
  run: () => unknown
}

/** A question over the page. `HerbAlert` draws it. */
export interface AlertDialog {
  /** the clinic's kind of alert, or one of the page's own */
  type: string
  /** for the statistics, perhaps empty; without one its buttons aren't counted */
  name?: string
  text?: string
  strong?: boolean
  center?: boolean
  /** Only an answer closes it. */
  binding?: boolean
  cancel?: Answer
  confirm?: Answer
}
