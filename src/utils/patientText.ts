/** An age in months as patients say it: babies by months, toddlers by years and months. */
export function getAgeString(ageMonths: number): string {
  const years = Math.floor(ageMonths / 12)
  const months = ageMonths % 12
  if (!years) return `${months}个月`
  return years < 3 && months ? `${years}岁${months}个月` : `${years}岁`
}

/** What one to five stars of a review say. */
export function starText(stars: number): string {
  return ['一般', '还可以', '比较满意', '满意', '很满意'][stars - 1] ?? ''
}
