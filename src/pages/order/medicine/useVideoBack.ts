import { onScopeDispose } from 'vue'
import { openPage } from '@/app/openPage'
import { usePage } from '@/runtime/hooks'
import { getCurrentPages, navigateBack } from '@/runtime/pages'
import { useCallStore } from '@/store/call'

const ROOM = 'pages/tuicallkit/inquiryCall'
const STATUS = 'pages/videoChat/order/status'

export interface VideoOrder {
  doctorId?: string
  videoOrderId?: string
  fromPage?: string
}

/**
 * The way back from a medicine page to the video consultation that led to it: to the running call, or to a fresh page of
 * the video order. Leaving the page leads there too, unless the page goes on by itself: then it calls `stayAway` first.
 */
export function useVideoBack(order?: () => VideoOrder) {
  const { query } = usePage(
    'pages/order/medicine/index',
    'pages/order/medicine/indexOld',
    'pages/order/medicine/orderDetail',
  )
  const former = (): VideoOrder => order?.() ?? query
  const call = useCallStore()
  let isOver = false
  const stayAway = () => {
    isOver = true
  }

  function goCallPage({ doctorId, videoOrderId: orderId, fromPage = '' } = former()): void {
    stayAway()
    const pages = getCurrentPages()
    const placeOf = (route: string) => pages.findIndex(page => page.route === route)
    if (call.isOnCall) {
      const room = placeOf(ROOM)
      if (room >= 0) void navigateBack(pages.length - 1 - room)
      return
    }
    // What is found is closed too: a fresh page takes its place.
    const place = placeOf(STATUS) >= 0 ? placeOf(STATUS) : placeOf(ROOM)
    if (place >= 0) void navigateBack(pages.length - place)
    // Outlives the page, which is just closing.
    setTimeout(() => void openPage(STATUS, { doctorId, orderId, fromPage }), 200)
  }

  onScopeDispose(() => {
    if (!isOver && !call.isOnCall && query.fromPage === 'inquiryCall') goCallPage()
  })

  return { goCallPage, stayAway }
}
