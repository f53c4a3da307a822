import type { AddressRegion } from '@/app/regions/addressRegion'
import { get, post } from '../endpoint'
import type {
  AddressRecord,
  ForPrescription,
  FoundPlaces,
  PlaceSearch,
  ProposedReceiver,
} from '../types/address'

/** Finds places and receivers for delivery addresses. */
export const addressMapApi = {
  /** the address with this id, or else the one that the patient uses by default */
  getDefaultAddress: get<{ addressId?: string }, AddressRecord | undefined>(
    '/patientApi/address/getDefaultAddress',
  ),
  searchPlace: post<PlaceSearch, FoundPlaces>('/patientApi/third/amap/searchPlace'),
  /** the region in which a place of the map lies */
  transform: get<{ adcode: string }, AddressRegion>('/patientApi/address/amap/transform'),
  echoAddressUser: get<ForPrescription, ProposedReceiver | undefined>('/patientApi/address/echoAddressUser'),
}
