/** A count of comments: 9999, then 1.0w. */
export const totalText = (count: number): string =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(1)}w`
