import { navigateBackOr, navigateBackOrReLaunch, replacePage } from '@/app/openPage'
import { keepAddress } from '@/components/medicine/keptAddress'
import { pageAddress, type PageAddress } from '@/runtime/address'
import { bus } from '@/runtime/bus'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import type { Result } from '@/runtime/result'
import type { Routes } from '@/runtime/route'
import type { AddressRecord } from '@/server/types/address'

function listFor({
  diagnosisId = '',
  patientId,
  shareKey,
  fromPage,
}: Routes['pages/address/addressList']): PageAddress {
  const purpose = fromPage === 'videoChatStatus' ? { fromPage } : { patientId, shareKey }
  return pageAddress('pages/address/addressList', { diagnosisId, ...purpose })
}

/** The list in place of the page, for the same purpose. */
export const openList = (query: Routes['pages/address/addressList']) => replacePage(listFor(query))

/** Back to the order that waits for the address, however many pages lie above it. Without one, to the list. */
export function returnToOrder(query: Routes['pages/address/addressList']): Promise<Result> {
  const order =
    query.fromPage === 'videoChatStatus' ? 'pages/videoChat/order/status' : 'pages/order/medicine/index'
  const pages = getCurrentPages()
  const place = pages.findIndex(({ route }) => route === order)
  return place < 0 ? openList(query) : navigateBack(pages.length - 1 - place)
}

/** Back to the page that wanted an address. Whoever has opened the form by a link sees the list. */
export const goBack = (query: Routes['pages/address/addressList']) => navigateBackOr(listFor(query))

/** Hands the address to the order that waits for it. After a restart that opens anew, and finds the address kept. */
export function bringToOrder(query: Routes['pages/address/addressList'], address: AddressRecord): void {
  const { fromPage, diagnosisId, shareKey, orderId } = query
  const { addressId } = address
  if (fromPage === 'videoChatStatus') {
    bus.emit('CHANGE_ADDRESS_VIDEO', address)
    if (orderId) void navigateBackOr('pages/videoChat/order/status', { orderId, addressId })
    else void navigateBackOrReLaunch()
    return
  }
  bus.emit('CHANGE_ADDRESS', address)
  if (!diagnosisId) return void navigateBackOrReLaunch()
  if (getCurrentPages().length === 1) keepAddress(diagnosisId, addressId)
  void navigateBackOr('pages/order/medicine/index', { diagnosisId, shareKey })
}
