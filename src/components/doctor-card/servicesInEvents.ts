import { DOCTOR_SEARCH_SERVICE_TYPE } from '@/analytics/labels'
import type { DoctorListItem } from '@/server/types/doctor'

const priceNames: Partial<Record<number, string>> = {
  1: 'graphic_consultation_display_price',
  5: 'video_consultation_display_price',
  6: 'phone_consultation_display_price',
}

/** What events of doctor lists say about a doctor's services: their names, and the prices of the consultations. */
export function servicesInEvents({ serviceList = [] }: DoctorListItem): Record<string, unknown> {
  const priced = serviceList.flatMap(({ type, price }) => {
    const name = priceNames[type]
    return name ? [[name, price]] : []
  })
  return {
    consult_type_list: serviceList.map(({ type }) => DOCTOR_SEARCH_SERVICE_TYPE[type]).filter(Boolean),
    ...Object.fromEntries(priced),
  }
}
