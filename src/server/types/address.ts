import type { AddressRegion } from '@/app/regions/addressRegion'

/** Where the patient's deliveries go. */
export interface AddressRecord extends AddressRegion {
  addressId: string
  userName?: string
  userPhone?: string
  /** street and house, with the house number at its end */
  address: string
  /** building and flat */
  houseNumber?: string
  /** name of the place on the map, or else of the street */
  addressTitle?: string
  /** degrees; missing or empty when the address was typed */
  longitude?: string
  latitude?: string
  defaultByUser?: boolean
}

/** The prescription for which an address is wanted; empty for none. */
export interface ForPrescription {
  diagnosisId?: string
}

export interface OneAddress extends ForPrescription {
  addressId: string
}

/** What saves an address; without an id it is a new one. */
export interface AddressForm extends Omit<AddressRecord, 'areaPathList'>, ForPrescription {
  userName: string
  userPhone: string
}

/** Who may receive what the doctor has prescribed. */
export interface ProposedReceiver {
  userName: string
  userPhone: string
}

/** Sends one parcel of a medicine order elsewhere. */
export interface OrderAddressChange {
  orderId: string
  /** empty when the order is one parcel */
  batchId: string
  addressId: string
}

export interface PlaceSearch {
  keyword: string
  /** code of the region that holds the place */
  region: string
  cityLimit: true
}

/** A place on the map. */
export interface MapPlace {
  name: string
  address?: string
  /** code of its district at the map service */
  adCode: string
  /** longitude and latitude with a comma between */
  location: string
}

export interface FoundPlaces {
  poiList?: (MapPlace & { id: string })[]
}
