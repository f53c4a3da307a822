/*
 * Keeps the address book of each account and lets a parcel be sent to another address in it.
 * Addresses lie in one table by id, each with the `personId` of its owner, and the handlers reach
 * them through lookups that take the account. Adding and editing share one call, told apart by
 * whether an `addressId` comes along. A redirected parcel stores just the id of its new address.
 */
import { addressesApi } from '@/server/endpoints/addresses'
import { area, refuse, type State } from '../clinic.ts'
import { checkRedirection } from '../herbs/parcel.ts'
import { type Address, addressesOf, addressOf } from '../people/addresses.ts'
import { patientsOf } from '../people/patients.ts'
import { regionWith } from '../people/places.ts'

/**
 * One more than the highest number in use: after `a1001` and `a1002` comes `a1003`, and an empty
 * table starts at `a1001`. Ids must be one letter and a number, or the maximum becomes NaN.
 * Deleting the highest address frees its id for the next one.
 */
const nextId = (state: State) =>
  `a${1 + Math.max(1000, ...Object.keys(state.addresses).map(id => Number(id.slice(1))))}`

/** Where patients have their deliveries sent. */
export default area(clinic => {
  clinic.seed('addresses', seed)
  clinic.seed('redirectedParcels', () => ({}))

  clinic.get(addressesApi.addressList, ({ account, state }) => addressesOf(state, account))
  clinic.get(addressesApi.getAddressInfoByAddressId, ({ account, query, state }) =>
    addressOf(state, account, query.addressId),
  )
  // Prefers the address that was asked for, then the account's first; an empty address book gives
  // undefined.
  clinic.get(addressesApi.getDefaultAddress, ({ account, query, state }) => {
    const addresses = addressesOf(state, account)
    return addresses.find(({ addressId }) => addressId === query.addressId) ?? addresses[0]
  })

  clinic.post(addressesApi.editAddress, async ({ account, body, state }) => {
    const region = (await regionWith(body.areaId)) ?? refuse(40020, '请选择地区')
    if (!body.userName || !body.userPhone || !body.address) refuse(40022, '请完善收货信息')
    // The result isn't needed: the lookup runs for its check of the id against this account,
    // before anything is changed.
    if (body.addressId) addressOf(state, account, body.addressId)

    const addressId = body.addressId || nextId(state)
    // Keeps at most one default per account. The edited address may be cleared here too, but gets
    // its flag back from the body below.
    if (body.defaultByUser) {
      for (const other of addressesOf(state, account)) other.defaultByUser = false
    }
    // The order of the spreads matters: the looked-up region wins over what the app sent, and id
    // and owner come last so that the body can't set them. The record is replaced whole, so a
    // field missing from the body is gone.
    state.addresses[addressId] = { ...body, ...region, addressId, personId: account.personId }
    return addressId
  })

  clinic.get(addressesApi.deleteAddress, ({ account, query, state }) => {
    delete state.addresses[addressOf(state, account, query.addressId).addressId]
  })

  // Suggests a recipient for a new address: the first patient who has a name, with the account's
  // own phone number. Without one there is no suggestion.
  clinic.get(addressesApi.echoAddressUser, ({ account, state }) => {
    const patient = patientsOf(state, account).find(({ nickName }) => nickName)
    return patient && { userName: patient.nickName, userPhone: account.phoneNumber }
  })

  clinic.get(addressesApi.changeHerbOrderAddress, ({ account, query, state }) => {
    const { addressId } = addressOf(state, account, query.addressId)
    checkRedirection(state, account, query)
    // The key is order and batch, so the parcels of one order can go to different places. Without
    // a batch it ends in the slash, as in `7/`. A second change overwrites the first.
    state.redirectedParcels[`${query.orderId}/${query.batchId ?? ''}`] = addressId
  })
})

function seed(): Record<string, Address> {
  const addresses: Address[] = [
    {
      addressId: 'a1001',
      personId: '10001',
      userName: '周明远',
      userPhone: '13910012346',
      city: '广东,东莞,',
      areaId: '441900',
      areaPathList: ['440000', '441900', ''],
      address: '南城街道鸿福路200号海德广场 2栋1806',
      houseNumber: '2栋1806',
    },
    {
      addressId: 'a1002',
      personId: '10001',
      userName: '林淑芬',
      userPhone: '13810012345',
      city: '北京,北京,朝阳区',
      areaId: '110105',
      areaPathList: ['110000', '110100', '110105'],
      address: '阳光花园 和平路1号 5号楼1203',
      houseNumber: '5号楼1203',
      addressTitle: '阳光花园',
      longitude: '116.467',
      latitude: '39.908',
      defaultByUser: true,
    },
  ]
  return Object.fromEntries(addresses.map(address => [address.addressId, address]))
}
