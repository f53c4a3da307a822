import type { IconName } from '@/components/icon/icons'

interface Ending {
  text: string
  icon: IconName
}

/** How registrations end. With any other status the visit is still ahead. */
export const REGISTRATION_ORDER_STATUS: Partial<Record<number, Ending>> = {
  0: { text: '已退号', icon: 'close' },
  2: { text: '逾期未就诊', icon: 'clock' },
  3: { text: '已取号', icon: 'tick' },
  31: { text: '已就诊', icon: 'tick' },
}

export const CANCELLED = 0
export const WAITING = 1
/** The clinic is looking after it: there is nothing for the patient to do. */
export const IN_HAND = 11
