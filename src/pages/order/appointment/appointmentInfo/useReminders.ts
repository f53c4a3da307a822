/*
 * Sends two kinds of reminder requests, for one release or for a doctor's places as a whole, and
 * shows the clinic's reply. A single release is then remembered in `reminded`, which `isReminded`
 * joins with the clinic's own mark; the wider request calls `refresh` instead. Refusals of both
 * end in `showRefusal`.
 */
import { onScopeDispose, reactive } from 'vue'
import { offerMessages } from '@/analytics/subscribeMessage'
import { onTicketDropped } from '@/app/ticket'
import { showToast } from '@/runtime/feedback'
import { useSubmit } from '@/runtime/use/useSubmit'
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import type { DutyOrgan, DutyRelease } from '@/server/types/dutyCalendar'

/** Lets the clinic tell the patient when there are numbers again. */
export function useReminders(refresh: () => Promise<unknown>) {
  /** what was asked for since the calendar came */
  const reminded = reactive(new Set<string>())
  // Whoever logs in next may be somebody else.
  onScopeDispose(onTicketDropped(() => reminded.clear()))
  // The place belongs to the key, so that equal appointment keys at two places don't mark each
  // other.
  const keyOf = ({ dutyId }: DutyOrgan, { appointKey }: DutyRelease) => `${dutyId} ${appointKey}`

  const isReminded = (organ: DutyOrgan, release: DutyRelease): boolean =>
    release.hasSetRemind === true || reminded.has(keyOf(organ, release))

  const { submit: remindOfRelease } = useSubmit(async (organ: DutyOrgan, release: DutyRelease) => {
    const { doctorId, dutyId } = organ
    const { appointKey } = release
    const message = await http.post(dutyCalendarApi.appointmentRemind, { doctorId, dutyId, appointKey })
    // An empty reply ends it here: no toast, no offer of messages, and the release stays unmarked.
    if (!message) return
    showToast({ title: message })
    // The mark waits for this step, so if it fails the release can still be asked for.
    await offerMessages()
    reminded.add(keyOf(organ, release))
  })

  const { submit: remindOfDuty } = useSubmit(async (doctorId: string, organs: readonly DutyOrgan[]) => {
    const dutyInfo = organs.map(({ dutyId, doctorMeet }) => ({ dutyId, doctorMeet }))
    const title = await http.post(dutyCalendarApi.appointmentRemindNew, { doctorId, dutyInfo })
    showToast({ title, duration: 3000 })
    await refresh()
  })

  return {
    isReminded,
    // Callers get no promise, so a rejection has to be caught here.
    remindOfRelease: (...asked: Parameters<typeof remindOfRelease>) =>
      void remindOfRelease(...asked).catch(showRefusal),
    remindOfDuty: (...asked: Parameters<typeof remindOfDuty>) =>
      void remindOfDuty(...asked).catch(showRefusal),
  }
}
