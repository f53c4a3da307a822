import { reactive, watch } from 'vue'
import type { AddressRegion } from '@/app/regions/addressRegion'
import { createDrafts } from '@/runtime/drafts'
import { onUnload } from '@/runtime/hooks'
import type { Routes } from '@/runtime/route'
import { addressesApi } from '@/server/endpoints/addresses'
import { mapApi } from '@/server/endpoints/map'
import { http } from '@/server/http'
import type { AddressRecord, MapPlace } from '@/server/types/address'
import { forPrescription } from '../requests'
import { entryOf, type AddressEntry } from './entry'

/** for the phone that ends the app while an address is typed */
const drafts = createDrafts<AddressEntry>('address')

/** The address on the form. Region and place on the map stay true to what the patient has entered last. */
export function useAddressEntry(
  { diagnosisId, shareKey }: Routes['pages/address/editAddress'],
  record?: AddressRecord,
) {
  const name = record?.addressId ?? ''
  const entry = reactive(drafts.of(name) ?? entryOf(record))
  watch(entry, () => drafts.keep(name, entry))
  // Whoever turns back doesn't want the change.
  onUnload(() => drafts.forget(name))
  let picked: MapPlace | undefined
  let locating: Promise<void> | undefined

  function chooseRegion(region: AddressRegion | undefined): void {
    picked = undefined
    if (region?.city !== entry.region?.city) entry.point = undefined
    entry.region = region
  }

  function typeDetail(text: string): void {
    entry.detail = text
    entry.point = undefined
  }

  async function locate(place: MapPlace): Promise<void> {
    const detail = [place.name, place.address].filter(Boolean).join(' ')
    typeDetail(detail)
    const asked = http.get(mapApi.transform, { adcode: place.adCode }, forPrescription(diagnosisId))
    const region = await asked.catch(() => undefined)
    if (picked !== place) return
    entry.region = region
    if (!region || entry.detail !== detail) return
    const [longitude, latitude] = place.location.split(/[\s,]+/)
    entry.point = { title: place.name, longitude, latitude }
  }

  /** Takes a place of the map, whose region the clinic knows: until it has answered, `located` waits. */
  function takePlace(place: MapPlace): void {
    picked = place
    locating = locate(place)
  }

  async function proposeReceiver(): Promise<void> {
    const receiver = await http.get(addressesApi.echoAddressUser, { diagnosisId }).catch(() => undefined)
    // Name and number belong together: whoever has begun to type may mean somebody else. A name that the keyboard still
    // holds isn't in the entry.
    if (entry.userName || entry.userPhone || document.activeElement instanceof HTMLInputElement) return
    entry.userName = receiver?.userName ?? ''
    entry.userPhone = receiver?.userPhone ?? ''
  }
  // Whoever pays for somebody else doesn't learn their number.
  if (!record && diagnosisId && !shareKey) void proposeReceiver()

  return { entry, chooseRegion, typeDetail, takePlace, located: () => locating }
}
