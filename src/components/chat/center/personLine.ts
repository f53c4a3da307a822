/** What stands beside a patient's name: "女 · 36岁 · 北京市". */
export const personLine = (...facts: (string | undefined)[]): string => facts.filter(Boolean).join(' · ')

/** The clinic's key for a patient's sex in words; nothing where it tells none. */
export const sexOf = (key?: string | number): string | undefined =>
  key === undefined || key === '' ? undefined : Number(key) === 0 ? '男' : '女'
