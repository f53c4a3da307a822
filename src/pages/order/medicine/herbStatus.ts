const units = ['一', '二', '三', '四', '五', '六', '七', '八', '九']

/** The Chinese numerals from 1 to 31, for prescriptions and parcels. */
export const INDEX_LIST: readonly string[] = Array.from({ length: 31 }, (_, index) => {
  const [tens, ones] = [Math.floor((index + 1) / 10), (index + 1) % 10]
  return `${tens > 1 ? units[tens - 1] : ''}${tens ? '十' : ''}${ones ? units[ones - 1] : ''}`
})

/** Whether a drug form, pharmacy or courier can be had, as the older purchase page is told. */
export const HERB_STATUS = {
  normal: {
    AVAILABLE: 1,
    AVAILABLE_RED_POINT: 11,
    AVAILABLE_DOCTOR_RECOMMEND: 12,
    AVAILABLE_CHANGE_EXPRESS: 13,
    AVAILABLE_CANT_CHANGE_EXPRESS: 14,
  },
  abnormal: {
    UNAVAILABLE: 2,
    UNAVAILABLE_DOCTOR_RECOMMEND: 22,
    UNAVAILABLE_DEOCTION_AREA: 23,
  },
} as const

const abnormal: readonly unknown[] = Object.values(HERB_STATUS.abnormal)

export const disableItemFn = (code: unknown): boolean => abnormal.includes(code)
