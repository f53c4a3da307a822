import type { AddressRegion } from '@/app/regions/addressRegion'
import { endpoint } from '../endpoint'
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
  getDefaultAddress: endpoint<{ addressId?: string }, AddressRecord | undefined>(
    '/patientApi/address/getDefaultAddress',
  ),
  searchPlace: endpoint<PlaceSearch, FoundPlaces>('/patientApi/third/amap/searchPlace'),
  /** the region in which a place of the map lies */
  transform: endpoint<{ adcode: string }, AddressRegion>('/patientApi/address/amap/transform'),
  echoAddressUser: endpoint<ForPrescription, ProposedReceiver | undefined>(
    '/patientApi/address/echoAddressUser',
  ),
}
