/*
 * Opens the consult form for something new or for an earlier record. Once login is settled, each
 * showing of the page loads the doctor and the first records if they aren't there yet. Both ways
 * of starting share one submit: its reply names a snapshot, which leads on to the patientInfo
 * page, or says that a consultation is running, which sets talking. goChatPage then takes the
 * patient from talking and goes to that consultation.
 */
import { computed, ref } from 'vue'
import { countHit } from '@/analytics/clicks'
import { sensorConsultProcess } from '@/analytics/consultEvents'
import { SENSOR_EVENT } from '@/analytics/sensor'
import { navigateBackOrReLaunch, openPage } from '@/app/openPage'
import { useLogin } from '@/components/login/useLogin'
import { onShow, usePage } from '@/runtime/hooks'
import { usePagedList } from '@/runtime/use/usePagedList'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultEntryApi } from '@/server/endpoints/consultEntry'
import { consultOrdersApi } from '@/server/endpoints/consultOrders'
import { http } from '@/server/http'
import { listPage } from '@/server/listPage'
import { showRefusal } from '@/server/reply'
import type { IllnessRecord, SnapshotRequest } from '@/server/types/inquiry'

/** So many earlier records show before the patient asks for more. */
const FEW = 4

/** What a consultation is about: something new, or an illness that the patient has told of before. */
export function useEntry() {
  const { doctorId, inquiryType = '' } = usePage('pages/consult/entry').query
  const { isHere, leaveFor } = useWayOn()
  const requireLogin = useLogin(navigateBackOrReLaunch)

  const doctor = useRecord(() => http.get(consultOrdersApi.getDoctorInfo, { doctorId }), { when: 'call' })
  const list = usePagedList({
    size: 20,
    load: (nowPage, pageSize) =>
      listPage(
        http.get(consultEntryApi.getHistoryInquiry, {
          nowPage,
          pageSize,
        }),
      ),
    id: ({ snapshotId }: IllnessRecord) => snapshotId,
  })
  const showsAll = ref(false)
  const records = computed(() => (showsAll.value ? list.rows : list.rows.slice(0, FEW)))
  // An empty list never offers more, even while it is unfinished. With 6 rows and a finished list,
  // 4 < 6 keeps it true until showsAll uncovers the rest; with 3 rows it is false at once.
  const hasMore = computed(
    () => list.rows.length > 0 && (!list.finished || records.value.length < list.rows.length),
  )

  /** the patient of an earlier record who talks with the doctor already */
  const talking = ref<string>()

  onShow(() => {
    countHit('newChatQuestionTypeChoosePageAccess')
    // Whoever isn't logged in has nothing to choose from.
    if (!requireLogin()) return
    void sensorConsultProcess(SENSOR_EVENT.CONSULT_ENTRY_PV, {
      type: inquiryType,
      doctorId,
      needReffer: true,
    })
    // Coming back to the page keeps what is loaded. A doctor or a list that is still empty is
    // asked for again at the next showing.
    if (!doctor.data) void doctor.load()
    if (!list.rows.length) void list.loadMore()
  })
  const { submit, busy } = useSubmit(async (request: SnapshotRequest, patientId?: string) => {
    const { snapshotId, inInquiry } = await http.post(consultEntryApi.createConsultSnapshot, request)
    // Something new comes without a patientId, so talking becomes '' here. Only undefined means
    // that nobody is talking: test for that, not for truthiness.
    if (inInquiry) return void (talking.value = patientId ?? '')
    if (!snapshotId || !(await isHere())) return
    // The request's sourceType picks the flag for the next page: 1 from goConsult gives isOld, 0
    // from createMedicalRecord gives create. The sourceType handed on is 0 either way.
    const origin = request.sourceType === 1 ? { isOld: 1 } : { create: true }
    await openPage('pages/consult/patientInfo', {
      snapshotId,
      doctorId,
      inquiryType,
      sourceType: 0,
      ...origin,
    })
  })

  function createMedicalRecord(): void {
    if (!requireLogin()) return
    void sensorConsultProcess(SENSOR_EVENT.CONSULT_ENTRY_NEW, { type: inquiryType, doctorId })
    submit({ doctorId, serviceType: inquiryType, sourceType: 0 }).catch(showRefusal)
  }

  function goConsult({ snapshotId, patientId }: IllnessRecord): void {
    countHit('newChatQuestionTypeChoosePageOldQuestionClick')
    submit({ sourceType: 1, snapshotId, doctorId, serviceType: inquiryType }, patientId).catch(showRefusal)
  }

  function loadMore(): void {
    // The first call does two things: with 20 rows loaded and 4 showing, it uncovers the other 16
    // and asks for the next page.
    showsAll.value = true
    void list.loadMore()
  }

  const { submit: goChatPage } = useSubmit(async () => {
    const patientId = talking.value ?? ''
    const order = await http.get(consultEntryApi.getOrderInfo, {
      doctorId,
      orderType: inquiryType,
      patientId,
    })
    // Cleared only after the order has arrived, so a request that throws leaves the patient in
    // place for another try. It is cleared even if no consultation is running any more.
    talking.value = undefined
    if (!order?.hasConsulting) return
    // The video page is told its order; the chat is found by doctor and patient alone.
    await (order.orderType === 'video'
      ? leaveFor('pages/videoChat/order/status', { doctorId, patientId, orderId: order.orderId })
      : leaveFor('pages/inquiry/chat', { doctorId, patientId }))
  })

  return {
    doctor,
    list,
    records,
    hasMore,
    talking,
    busy,
    createMedicalRecord,
    goConsult,
    loadMore,
    goChatPage: () => goChatPage().catch(showRefusal),
  }
}
