/*
 * Checks the way of an address from the clinic's record to the form and back, and which entries
 * faultOf turns down. One record serves all cases, each changing only what it is about.
 */
import { expect, it } from 'vitest'
import { entryOf, faultOf, formOf } from './entry'

const record = {
  addressId: 'a1',
  userName: '林淑芬',
  userPhone: '13800138000',
  city: '广东,东莞,',
  areaId: '441900',
  areaPathList: ['440000', '441900', ''],
  address: '阳光花园 和平路1号 5号楼',
  houseNumber: '5号楼',
  addressTitle: '阳光花园',
  longitude: '113.7',
  latitude: '23.0',
}

it('parts the house number from the street and puts it back without blanks', () => {
  const entry = entryOf(record)
  expect(entry).toMatchObject({ detail: '阳光花园 和平路1号', houseNumber: '5号楼' })
  const house = { houseNumber: ' 6 号楼 ' }
  expect(formOf({ ...entry, ...house })).toMatchObject({
    address: '阳光花园 和平路1号 6号楼',
    houseNumber: '6号楼',
    addressTitle: '阳光花园',
  })
  // Without a point the title is made from the street, its blank removed, and the coordinates are
  // empty.
  expect(formOf({ ...entry, point: undefined })).toMatchObject({
    longitude: '',
    addressTitle: '阳光花园和平路1号',
  })
  // The address ends in 5号楼, not 7号楼, so nothing is cut off the street.
  expect(entryOf({ ...record, houseNumber: '7号楼' }).detail).toBe(record.address)
})

// The last column is the field at fault; undefined means that the entry passes.
it.each([
  ['Hong Kong', { userPhone: '91234567' }, undefined],
  ['Macau', { userPhone: '6612345' }, undefined],
  ['Taiwan', { userPhone: '0912345678' }, undefined],
  ['no mobile number', { userPhone: '12800138000' }, 'userPhone'],
  ['two characters', { detail: '东街' }, undefined],
  ['one character', { detail: '街' }, 'detail'],
  ['nothing but blanks', { detail: '   ' }, 'detail'],
  ['a bracket', { detail: '东街【1】号' }, 'detail'],
  ['a picture', { detail: '东街1号🏠🚀' }, 'detail'],
  ['no region', { region: undefined }, 'region'],
])('knows whether a parcel arrives with %s', (_, change, field) => {
  expect(faultOf({ ...entryOf(record), ...change })?.field).toBe(field)
})
