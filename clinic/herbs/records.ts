/*
 * Turns the clinic's records into two smaller ones: an address becomes the receiver of a parcel,
 * and a prescription becomes a card for customer service. The receiver has the address's fields
 * under other names, and counts as located on the map by its longitude alone.
 */
import type { HerbReceiver, HerbServiceCard } from '@/server/types/buyHerb'
import type { State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Address } from '../people/addresses.ts'
import { patientRecord } from '../people/patients.ts'
import type { Prescription } from './prescription.ts'

/** Where an order goes; nothing without an address. */
export const receiverOf = (address: Address | undefined): HerbReceiver | undefined =>
  address && {
    addrId: address.addressId,
    areaId: address.areaId,
    city: address.city,
    addressTitle: address.addressTitle,
    areaPathList: address.areaPathList,
    receiverName: address.userName,
    receiverTel: address.userPhone,
    receiverAddr: address.address,
    hasGeographicCoordinate: Boolean(address.longitude),
  }

/** What the customer service knows about a prescription when a patient asks about it. */
export function serviceCardOf(state: State, prescription: Prescription): HerbServiceCard {
  const { nickName, sexStr, ageStr } = patientRecord(state.patients[prescription.patientId])
  // `herbPaid` looks only at whether the prescription has an `orderId`; the order itself isn't
  // looked up. `personId` carries the patient's id here, not that of an account.
  return {
    doctorName: doctorOf(state, prescription.doctorId).name,
    zhichiCardType: '处方',
    patientName: nickName,
    patientSex: sexStr,
    patientAge: ageStr,
    consultantName: '小禾',
    herbPaid: Boolean(prescription.orderId),
    zhichiPictureUrl: '',
    personId: prescription.patientId,
  }
}
