import type { AddressRegion } from '@/app/regions/addressRegion'
import { get, post } from '../endpoint'
import type { FoundPlaces, PlaceSearch } from '../types/address'

/** A stand-in for the map service: every place lies in the nearest of a few cities. */
export const mapApi = {
  /** the region in which a place of the map lies */
  transform: get<{ adcode: string }, AddressRegion>('/patientApi/address/amap/transform'),
  searchPlace: post<PlaceSearch, FoundPlaces>('/patientApi/third/amap/searchPlace'),
}
