/** What the coupons of a package take off, in yuan; the package is named after their sum. */
export const amounts = [300, 200, 100, 30]
export const VALUE = amounts.reduce((sum, amount) => sum + amount)

/** The price of a paste from which on a coupon counts. */
export const floorOf = (amount: number): number => 5 * amount
