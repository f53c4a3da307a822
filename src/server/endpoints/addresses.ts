import { get, post, refusing } from '../endpoint'
import type {
  AddressForm,
  AddressRecord,
  ForPrescription,
  OneAddress,
  OrderAddressChange,
  ProposedReceiver,
} from '../types/address'

/** Where patients have their deliveries sent. */
export const addressesApi = {
  deleteAddress: get<OneAddress, unknown>('/patientApi/address/deleteAddress'),
  echoAddressUser: get<ForPrescription, ProposedReceiver | undefined>('/patientApi/address/echoAddressUser'),
  /** answers the address's id */
  editAddress: post<AddressForm, string | undefined>('/patientApi/address/editAddress'),
  getAddressInfoByAddressId: get<OneAddress, AddressRecord>('/patientApi/address/getAddressInfoByAddressId'),
  addressList: get<ForPrescription, AddressRecord[]>('/patientApi/address/getAddressList'),
  /** the address with this id, or else the one that the patient uses by default */
  getDefaultAddress: get<{ addressId?: string }, AddressRecord | undefined>(
    '/patientApi/address/getDefaultAddress',
  ),
  changeHerbOrderAddress: refusing(
    get<OrderAddressChange, unknown>('/patientApi/herbOrder/changeHerbOrderAddress'),
    {
      /** The parcel is on its way already, or can't go there. */
      TOO_LATE: 200002,
    },
  ),
}
