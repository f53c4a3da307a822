/** What the clinic wants to stress stands between two "#": as rich text. */
export const stressed = (text = ''): string =>
  text.replace(/#([^#]*)#/g, '<strong style="color: #c83c22">$1</strong>')

/** The same as plain text. */
export const unstressed = (text = ''): string => text.replace(/#([^#]*)#/g, '$1')
