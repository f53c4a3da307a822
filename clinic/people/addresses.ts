import type { AddressRecord } from '@/server/types/address'
import { refuse, type State } from '../clinic.ts'
import type { Account } from './accounts.ts'

export interface Address extends AddressRecord {
  personId: string
}

declare module '../clinic.ts' {
  interface State {
    /** by id, the oldest first */
    addresses: Record<string, Address>
    /** where the parcels of medicine orders go that the patient has sent elsewhere: ids of addresses by order and parcel */
    redirectedParcels: Record<string, string>
  }
}

/** The one that the patient uses by default comes first, then the latest. */
export const addressesOf = (state: State, { personId }: Account): Address[] =>
  Object.values(state.addresses)
    .filter(address => address.personId === personId)
    .reverse()
    .sort((a, b) => Number(b.defaultByUser) - Number(a.defaultByUser))

/** One of the account's own addresses. */
export const addressOf = (state: State, account: Account, id?: string): Address =>
  addressesOf(state, account).find(({ addressId }) => addressId === id) ?? refuse(40021, '地址不存在或已删除')
