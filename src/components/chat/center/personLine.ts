/** What stands beside a patient's name: "女 · 36岁 · 北京市". */
export const personLine = (...facts: (string | undefined)[]): string => facts.filter(Boolean).join(' · ')
