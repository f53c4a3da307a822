import type { DoctorListItem, DoctorListService } from '@/server/types/doctor'

const none = '暂无'

/** With one decimal at most, as the clinic counted it: patients choose a doctor by this figure. */
export function satisfactionText(satisfaction = ''): string {
  const percent = parseFloat(satisfaction)
  // Shifting the decimal text, not multiplying, brings 96.55 up to 96.6.
  return Number.isNaN(percent) ? none : `${Math.round(Number(`${percent}e1`)) / 10}%`
}

/** How many patients the doctor has received: 9999, then 1万 and 1.6万. */
export function patientCountText(count = 0): string {
  if (!count) return none
  return count < 10_000 ? String(count) : `${Math.round(count / 1000) / 10}万`
}

/** What an open service costs; nothing where it is free or closed. */
export function priceText({ price, switchStatus }: DoctorListService): string {
  return switchStatus && price && Number(price) !== 0 ? `￥${price}` : ''
}

/** The two services that a card has room for. None when both are closed, or when the doctor keeps them private. */
export function shownServices({ hideSecret, serviceList }: DoctorListItem): DoctorListService[] {
  const first = serviceList.slice(0, 2)
  return hideSecret === 0 && first.some(({ switchStatus }) => switchStatus) ? first : []
}
