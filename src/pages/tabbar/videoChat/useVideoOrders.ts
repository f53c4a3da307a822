import { ref, watch } from 'vue'
import { useTicket } from '@/components/login/useTicket'
import { onShow } from '@/runtime/hooks'
import { useBus } from '@/runtime/use/useBus'
import { useRecord } from '@/runtime/use/useRecord'
import { readVideoPush } from '@/server/call/videoPush'
import { videoAppointmentsApi } from '@/server/endpoints/videoAppointments'
import { http } from '@/server/http'
import { useUnreadCount } from '@/server/unread'

export type VideoTab = 'doctors' | 'orders'

/** The patient's own video consultations, and whether they or the doctors are in sight. */
export function useVideoOrders() {
  const { mainUnreadNum } = useUnreadCount()
  const tab = ref<VideoTab>('doctors')
  /** whose consultations they are */
  const ticket = useTicket()
  const record = useRecord(() => http.get(videoAppointmentsApi.myConsultingVideo), {
    when: 'show',
    of: () => ticket.value,
  })

  /** Only a patient who hasn't begun to look around is led to what waits for them. */
  let leads = true
  const hasBegun = () => (leads = false)

  watch(
    () => record.data,
    data => {
      if (data && leads && data.selected) tab.value = 'orders'
      if (data) hasBegun()
      if (!data?.videoCount) tab.value = 'doctors'
    },
    { flush: 'sync' },
  )

  function show(next: VideoTab): void {
    if (next === 'orders') void record.load()
    tab.value = next
  }

  onShow(() => {
    if (ticket.value) void mainUnreadNum()
  })
  useBus('GLOBAL_WS_NOTIFICATION', message => {
    if (readVideoPush(message)?.type === 'REFRESH_VIDEO_DETAIL' && ticket.value) void record.load()
  })
  // What the clinic said while the line was cut is lost.
  useBus('GLOBAL_WS_OPENED', () => {
    if (ticket.value) void record.load()
  })

  return { tab, ticket, record, show, hasBegun }
}
