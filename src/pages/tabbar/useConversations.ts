import { computed, nextTick, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { setReadyTimestamp } from '@/analytics/clicks'
import { globalData } from '@/app/globalData'
import { getTicket, onTicketDropped } from '@/app/ticket'
import { onHide, onShow } from '@/runtime/hooks'
import { storage } from '@/runtime/storage'
import { useBus } from '@/runtime/use/useBus'
import { useRecord, type ClinicRecord } from '@/runtime/use/useRecord'
import { useTimer } from '@/runtime/use/useTimer'
import { conversationListApi } from '@/server/endpoints/conversationList'
import { http } from '@/server/http'
import type { ConversationList, PatientTab } from '@/server/types/conversations'
import { useUnreadCount } from '@/server/unread'
import { fetchUserConfig, keepGuidance, thisDevice } from '@/server/userConfig'

const EVERYBODY = 'all'
const POLL = 30_000

/** The conversations of one patient or of all, kept up to date while their tab is open. */
export function useConversations() {
  const { mainUnreadNum, countRead } = useUnreadCount()
  const timer = useTimer()

  const isLoggedIn = ref(false)
  /** empty: everybody's */
  const patientId = ref('')
  const patients = shallowRef<PatientTab[]>([])
  const guidance = shallowRef(globalData.guidance)

  const record: ClinicRecord<ConversationList> = useRecord(
    async (owner: string) => {
      const query = { patientId: owner === EVERYBODY ? '' : owner }
      // What is in sight is only renewed: nobody asked, and a failure is no news.
      const list = await http.get(conversationListApi.selectDoctorVO, query, { silent: Boolean(record.data) })
      return list ?? {}
    },
    { when: 'call', of: () => (isLoggedIn.value ? patientId.value || EVERYBODY : undefined) },
  )
  const conversations = computed(() => record.data?.doctorList ?? [])
  const isEmpty = computed(() => !conversations.value.length || !patients.value.length)
  /** An answer is there, or nobody is logged in who could get one. */
  const canSee = computed(() => !isLoggedIn.value || Boolean(record.data))

  watch(
    () => record.data,
    data => {
      // The patients stay in sight while another one's conversations are on their way.
      if (!data) return
      patients.value = data.patientTabList ?? []
      // Of one who is no longer among them nothing could be chosen but the same emptiness.
      if (!patients.value.some(each => each.patientId === patientId.value)) patientId.value = ''
    },
    { flush: 'sync' },
  )

  function start(): void {
    isLoggedIn.value = Boolean(getTicket())
    timer.clear()
    if (!isLoggedIn.value) return
    void record.load()
    timer.every(POLL, () => void record.load())
    void mainUnreadNum()
  }

  async function readGuidance(): Promise<void> {
    await nextTick()
    const kept = storage.get('globalData')
    if (kept) {
      guidance.value = kept.guidance ?? guidance.value
      return
    }
    const settings = await fetchUserConfig(thisDevice()).catch(() => undefined)
    if (!settings) return
    keepGuidance(settings.triage)
    guidance.value = settings.triage
  }

  onShow(() => {
    setReadyTimestamp()
    void readGuidance()
    if (globalData.isConnected) start()
  })
  onHide(() => timer.clear())

  onScopeDispose(
    onTicketDropped(() => {
      timer.clear()
      isLoggedIn.value = false
      patientId.value = ''
      patients.value = []
    }),
  )

  /** Until the next list the app keeps a row's count itself. */
  function recount(topicId: string | undefined, count: (unread: number) => number): void {
    if (!record.data) return
    record.data = {
      ...record.data,
      doctorList: conversations.value.map(row =>
        row.topicId === topicId ? { ...row, unReadNum: count(Number(row.unReadNum ?? 0)) } : row,
      ),
    }
  }

  // The poll brings the new message's words; that there is one shows at once.
  useBus('GLOBAL_WS_NOTIFICATION', ({ msgId, topicId }) => {
    if (msgId) recount(topicId, unread => unread + 1)
  })
  useBus('conversationRead', topicId =>
    recount(topicId, unread => {
      countRead(unread)
      return 0
    }),
  )

  return { record, conversations, patients, patientId, guidance, isEmpty, canSee, start }
}
