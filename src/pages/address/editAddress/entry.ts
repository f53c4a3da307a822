import type { AddressRegion } from '@/app/regions/addressRegion'
import type { Fault } from '@/components/form/useFault'
import type { AddressForm, AddressRecord } from '@/server/types/address'
import { isReceiverPhone } from '../receiverPhone'

/** A delivery address while the patient fills it in. */
export interface AddressEntry {
  userName: string
  userPhone: string
  region?: AddressRegion
  /** street and house, typed or taken from the map */
  detail: string
  /** Where that is. It goes as soon as the patient types something else. */
  point?: { title: string; longitude: string; latitude: string }
  /** building and flat */
  houseNumber: string
  defaultByUser: boolean
}

export function entryOf(record?: AddressRecord): AddressEntry {
  const { address = '', houseNumber = '', longitude, latitude, addressTitle } = record ?? {}
  const { city = '', areaId, areaPathList = [] } = record ?? {}
  const hasHouse = houseNumber && address.endsWith(houseNumber)
  return {
    userName: record?.userName ?? '',
    userPhone: record?.userPhone ?? '',
    region: areaId ? { city, areaId, areaPathList } : undefined,
    detail: hasHouse ? address.slice(0, -houseNumber.length).trim() : address,
    point: longitude && latitude ? { title: addressTitle ?? '', longitude, latitude } : undefined,
    houseNumber,
    defaultByUser: record?.defaultByUser ?? false,
  }
}

const withoutBlanks = (text: string) => text.replace(/\s/g, '')

/** What the clinic keeps of it. */
export function formOf(entry: AddressEntry): Omit<AddressForm, 'addressId'> {
  const { userName, userPhone, point, defaultByUser } = entry
  const detail = entry.detail.trim()
  const { city = '', areaId = '' }: Partial<AddressRegion> = entry.region ?? {}
  const houseNumber = withoutBlanks(entry.houseNumber)
  return {
    userName,
    userPhone,
    city,
    areaId,
    houseNumber,
    address: houseNumber ? `${detail} ${houseNumber}` : detail,
    addressTitle: point?.title ?? withoutBlanks(detail),
    longitude: point?.longitude ?? '',
    latitude: point?.latitude ?? '',
    defaultByUser,
  }
}

/** Couriers' labels can't print them. */
const unprintable = /[{}<>@#￥%^&*?~'"「」《》【】\u{1F300}-\u{1F64F}\u{1F680}-\u{1F6FF}]/u

/** What is still to be put right before the address can be saved. */
export function faultOf(entry: AddressEntry): Fault<keyof AddressEntry> | undefined {
  const { userName, userPhone, region } = entry
  const detail = entry.detail.trim()
  if (!userName) return { field: 'userName', title: '请填写姓名' }
  if (!isReceiverPhone(userPhone)) return { field: 'userPhone', title: '请填写正确的手机号' }
  if (!region) return { field: 'region', title: '请选择地区' }
  if (!detail) return { field: 'detail', title: '请填写详细地址' }
  if (detail.length < 2 || unprintable.test(detail))
    return { field: 'detail', title: '长度需2-60之间，不能包含特殊符号' }
}
