import { addressesApi } from '@/server/endpoints/addresses'
import { mapApi } from '@/server/endpoints/map'
import { http } from '@/server/http'
import { sendsOnce } from '@/server/sendsOnce'
import type { AddressForm, AddressRecord, FoundPlaces, OneAddress } from '@/server/types/address'

/** Tells the clinic for which prescription an address is looked for, changed or deleted. */
export const forPrescription = (diagnosisId = '') => ({ header: { 'qinghe-diagnosisId': diagnosisId } })

/** Places on the map within a region. Nobody can choose one without a name. */
export async function searchPlaces(
  keyword: string,
  region: string,
  diagnosisId?: string,
): Promise<NonNullable<FoundPlaces['poiList']>> {
  const search = { keyword, region, cityLimit: true } as const
  const { poiList = [] } = (await http.post(mapApi.searchPlace, search, forPrescription(diagnosisId))) ?? {}
  return poiList.filter(place => place.name)
}

const isThis = (form: AddressForm) => (known: AddressRecord) =>
  (['userName', 'userPhone', 'areaId', 'address'] as const).every(field => known[field] === form[field]) &&
  Boolean(known.defaultByUser) === Boolean(form.defaultByUser)

/** Adds an address, or changes the given one. Yields its id. */
export const saveAddress = sendsOnce(
  async (form: AddressForm) => {
    const { addressId, diagnosisId } = form
    const savedId = await http.post(addressesApi.editAddress, form, forPrescription(diagnosisId))
    return savedId ?? addressId
  },
  async form => {
    const { diagnosisId = '' } = form
    const addresses = (await http.get(addressesApi.addressList, { diagnosisId })) ?? []
    return addresses.find(isThis(form))?.addressId
  },
  'address',
)

export const deleteAddress = sendsOnce(
  async (address: OneAddress) => {
    await http.get(addressesApi.deleteAddress, address, forPrescription(address.diagnosisId))
    return true
  },
  async ({ addressId, diagnosisId = '' }) => {
    const addresses = (await http.get(addressesApi.addressList, { diagnosisId })) ?? []
    return addresses.every(known => known.addressId !== addressId)
  },
)
