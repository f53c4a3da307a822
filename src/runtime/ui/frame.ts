/** What the frame is told once, at start-up. */
export const frame = {
  /** route of the page that the app starts on, and to which a page without a page below returns */
  entry: '',
}
