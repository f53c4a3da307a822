import type { DoctorListItem, DoctorListService } from '@/server/types/doctor'
import { countText } from '@/utils/text'

const none = '暂无'

/** With one decimal at most, as the clinic counted it: patients choose a doctor by this figure. */
export function satisfactionText(satisfaction = ''): string {
  const percent = parseFloat(satisfaction)
  // Shifting the decimal text, not multiplying, brings 96.55 up to 96.6.
  return Number.isNaN(percent) ? none : `${Math.round(Number(`${percent}e1`)) / 10}%`
}

/** How many patients the doctor has received, or how many of them say the same. */
export const patientCountText = (count?: number): string => (count ? countText(count) : none)

/** What an open service costs; nothing where it is free or closed. */
export function priceText({ price, switchStatus }: DoctorListService): string {
  return switchStatus && price && Number(price) !== 0 ? `￥${price}` : ''
}

/** The two services that a card has room for. None when both are closed, or when the doctor keeps them private. */
export function shownServices({ hideSecret, serviceList = [] }: DoctorListItem): DoctorListService[] {
  const first = serviceList.slice(0, 2)
  return hideSecret === 0 && first.some(({ switchStatus }) => switchStatus) ? first : []
}
