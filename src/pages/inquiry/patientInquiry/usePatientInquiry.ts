/*
 * Loads one public consultation and its messages and lets the reader switch to others of the same
 * patient. `choose` runs at once for the given record and again for each switch: it clears the
 * rows, reads the details and then restarts the paged list. Both loaders read `chosen`, and the
 * details may change it, which is why they come first. The messages are shown through the ordinary
 * chat components, in read-only mode.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { CONSULTATION_DETAIL_COMPLETE } from '@/analytics/events'
import { sensorTrack } from '@/analytics/sensor'
import { provideChat } from '@/components/chat/chat'
import { scrollPage } from '@/runtime/layout'
import { useLatest } from '@/runtime/use/useLatest'
import { usePagedList } from '@/runtime/use/usePagedList'
import { publicInquiriesApi } from '@/server/endpoints/publicInquiries'
import { getInquiryDetail, getInquiryMessage } from '@/server/inquiryRecords'
import { refusal } from '@/server/reply'
import type { ChatMessage } from '@/server/types/chat'
import type { PublicInquiry, PublicMessage } from '@/server/types/publicInquiry'

/** Stands for the patient, whom the record doesn't name. */
const SOMEBODY = 'somebody'

/** What a doctor shows to everybody of one patient's consultations, one of them at a time. */
export function usePatientInquiry({
  recordId = '',
  doctorId = '',
}: {
  recordId?: string
  doctorId?: string
}) {
  // Details and messages have separate guards, so dropping a pending message request leaves a
  // request for details alone.
  const latestInfo = useLatest()
  const latestMessages = useLatest()
  const info = shallowRef<PublicInquiry>()
  /** the record in sight */
  const chosen = ref(recordId)
  const isHidden = ref(false)
  const isSwitching = ref(false)

  // `from` gets the same two values that `provideChat` hands on as doctor and patient, so a
  // message's side can be told by comparison.
  const asSaid = (message: PublicMessage): ChatMessage => ({
    ...message,
    from: message.fromDoctor ? doctorId : SOMEBODY,
  })

  const messages = usePagedList<ChatMessage>({
    id: ({ msgId }) => msgId,
    // Pages follow the time of the last message, starting from '-1'; page number and size are
    // ignored. The end is known from an empty page: a record with 3 messages in one reply takes a
    // second request, and that empty reply reports the record as read to the end.
    async load(_page, _size, cursor = '-1') {
      // On a bad line the messages may have come alone.
      if (!info.value) void readInfo()
      const asked = { recordId: chosen.value, msgTimeStamp: String(cursor) }
      const { result = [] } = (await latestMessages(getInquiryMessage(asked))) ?? {}
      if (!result.length) sensorTrack(CONSULTATION_DETAIL_COMPLETE)
      return {
        rows: result.map(asSaid),
        hasNext: result.length > 0,
        cursor: result.at(-1)?.msgTime ?? cursor,
      }
    },
  })

  async function readInfo(): Promise<void> {
    const recordId = chosen.value
    try {
      const reply = await latestInfo(getInquiryDetail({ recordId }))
      info.value = reply
      isHidden.value = false
      // The reply decides which record is in sight; without a selected node it stays the one asked
      // for.
      chosen.value = reply.inquiryNodes?.find(({ selected }) => selected)?.recordId ?? recordId
    } catch (reason) {
      // Failures other than 'HIDDEN' are swallowed and leave the record visible, so `choose` goes
      // on to the messages.
      isHidden.value = refusal(reason, publicInquiriesApi.detail).name === 'HIDDEN'
    }
  }

  /** Opens another consultation of the same patient. What was asked for the former one comes too late. */
  async function choose(id: string): Promise<void> {
    void latestMessages(Promise.resolve())
    chosen.value = id
    isSwitching.value = true
    messages.rows = []
    void scrollPage({ top: 0, duration: 0 })
    // Never rejects, since `readInfo` catches its errors, so `isSwitching` is reset after a
    // failure too.
    await readInfo()
    isSwitching.value = false
    if (!isHidden.value) await messages.restart()
  }
  void choose(recordId)

  provideChat(
    reactive({
      doctorId,
      patientId: SOMEBODY,
      topicId: '',
      isReadOnly: true,
      baseInfo: computed(() => ({
        doctorImg: info.value?.doctorHeadUrl,
        patientImg: info.value?.patientHeadUrl,
      })),
    }),
  )

  // Empty until the details are there, so `consultation` is undefined at first.
  const nodes = computed(() => info.value?.inquiryNodes ?? [])
  return reactive({
    info,
    nodes,
    chosen,
    consultation: computed(() => nodes.value.find(node => node.recordId === chosen.value)),
    isHidden,
    isSwitching,
    messages,
    choose,
  })
}
