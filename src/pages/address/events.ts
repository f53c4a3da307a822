import type { AddressRecord, MapPlace } from '@/server/types/address'

type Chosen = Pick<AddressRecord, 'addressId'>

declare module '@/runtime/bus' {
  interface BusEvents {
    /** A medicine order goes to this address from now on. An empty id: the former one is deleted. */
    CHANGE_ADDRESS: (address: Chosen) => void
    /** the same for the medicine of a video consultation */
    CHANGE_ADDRESS_VIDEO: (address: Chosen) => void
    /** An address was saved or deleted after the patient had left its page. */
    addressesChanged: () => void
    /** The patient has picked a place on the map. */
    suggest_event: (place: MapPlace) => void
  }
}
