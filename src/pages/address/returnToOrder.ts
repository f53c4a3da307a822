import { replacePage } from '@/app/openPage'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import type { Routes } from '@/runtime/route'

/** The list in place of the page, for the same purpose. */
export function openList({ diagnosisId = '', patientId, shareKey, fromPage }: Record<string, string>): void {
  const purpose = fromPage === 'videoChatStatus' ? { fromPage } : { patientId, shareKey }
  void replacePage('pages/address/addressList', { diagnosisId, ...purpose })
}

/** Back to the order that waits for the address, however many pages lie above it. Without one, to the list. */
export function returnToOrder(query: Routes['pages/address/addressList']): void {
  const order =
    query.fromPage === 'videoChatStatus' ? 'pages/videoChat/order/status' : 'pages/order/medicine/index'
  const pages = getCurrentPages()
  const place = pages.findIndex(({ route }) => route === order)
  if (place < 0) openList(query)
  else void navigateBack(pages.length - 1 - place)
}

/** Back to the page that wanted an address. Whoever has opened the form by a link sees the list. */
export function goBack(query: Routes['pages/address/addressList']): void {
  if (getCurrentPages().length > 1) void navigateBack()
  else openList(query)
}
