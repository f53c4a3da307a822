import type { ConsultType } from '@/server/types/consult'
import type { DoctorListItem } from '@/server/types/doctor'

/** Where a card stands. Lists of other pages pass nothing. */
export type CardPlace = 'index' | 'search' | 'cloudOrganIndex' | 'appointmentRefundOrder' | 'meetList' | ''

export interface Card {
  doctor: DoctorListItem
  fromPage: CardPlace
  itemIndex: number
  trackType: string
  depLabel: string
  fastFilterLabel: string[]
  preClickArea: string
}

/** What the patient wants to buy from a card's doctor. */
export interface CardPurchase {
  doctorId: DoctorListItem['doctorId']
  type: ConsultType
}
