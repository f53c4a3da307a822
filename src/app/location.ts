import { allowed, position } from '@/runtime/device'
import { awaitReply } from '@/runtime/idle'
import { request } from '@/runtime/network'
import { storage } from '@/runtime/storage'
import { globalData, type LocalArea } from './globalData'
import { settings } from './settings'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** whether the phone told its position when it was last asked: 1 or 0 */
    LOCATION_ACCESS_STATUS: number
  }
}

/** The map service writes an empty field as an empty list. */
type MapText = string | []

interface MapReply {
  regeocode?: {
    formatted_address: MapText
    addressComponent?: {
      country: MapText
      province: MapText
      city: MapText
      district: MapText
      streetNumber?: { street: MapText; number: MapText }
    }
  }
}

export interface Place {
  area: Required<LocalArea>
  /** the whole address in one text */
  address: string
}

export interface LocationResult {
  local: LocalArea
  /** true when no address could be had; missing when it was known before */
  rejected?: boolean
}

const text = (value?: MapText): string => (typeof value === 'string' ? value : '')
const unknown = (): LocationResult => ({ local: {}, rejected: true })

/** on its way to the phone: whoever asks meanwhile gets the same answer, and the patient one question */
let asked: Promise<LocationResult> | undefined

/** Where the patient is. Asks the phone once in the app's life, unless it shall ask anew, and never rejects. */
export async function getLocationFn({ anew = false } = {}): Promise<LocationResult> {
  const refused = !globalData.isIos && storage.get('LOCATION_ACCESS_STATUS') === 0
  if (refused && !allowed('location')) return unknown()
  if (!anew && Object.keys(globalData.local).length) return { local: globalData.local }

  asked ??= askPhone().finally(() => (asked = undefined))
  return asked
}

/** The same as the clinic reads it, for lists that begin nearby. */
export const hereText = async (): Promise<string> => JSON.stringify((await getLocationFn()).local)

async function askPhone(): Promise<LocationResult> {
  const fix = await position().catch(() => undefined)
  if (!fix) {
    if (!globalData.isIos) {
      storage.set('LOCATION_ACCESS_STATUS', 0)
      globalData.local = {}
    }
    return unknown()
  }
  storage.set('LOCATION_ACCESS_STATUS', 1)
  const place = await requestLocation(fix.longitude, fix.latitude)
  if (!place) return unknown()
  globalData.local = place.area
  return { local: place.area, rejected: false }
}

/** The address of a position; undefined when the map service doesn't tell. */
export async function requestLocation(longitude: number, latitude: number): Promise<Place | undefined> {
  const query = `output=json&location=${longitude},${latitude}&key=${settings.mapKey}&radius=1000&extensions=all`
  const answer = request({ url: `${settings.mapService}/v3/geocode/regeo?${query}` })
  awaitReply(answer)
  const reply = await answer.catch(() => undefined)
  const { regeocode } = (reply?.data ?? {}) as MapReply
  const found = regeocode?.addressComponent
  if (!found) return
  return {
    area: {
      nation: text(found.country),
      province: text(found.province),
      // A municipality is a province without cities.
      city: text(found.city) || text(found.province),
      district: text(found.district),
      street: text(found.streetNumber?.street),
      street_number: text(found.streetNumber?.number),
      longitude,
      latitude,
    },
    address: text(regeocode.formatted_address),
  }
}
