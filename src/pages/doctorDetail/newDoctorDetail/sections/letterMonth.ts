/** When a letter was written, "2023年05月", from digits that begin with year and month. */
export const letterMonth = (date = ''): string =>
  date && `${date.slice(0, 4)}年${date.slice(4, 6).padStart(2, '0')}月`
