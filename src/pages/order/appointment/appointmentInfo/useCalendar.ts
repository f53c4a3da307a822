import { computed, ref, watch } from 'vue'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useRecord, type ClinicRecord } from '@/runtime/use/useRecord'
import { dutyCalendarApi } from '@/server/endpoints/dutyCalendar'
import { http } from '@/server/http'
import type { DutyCalendar, DutyOrgan } from '@/server/types/dutyCalendar'
import { askCalendar, calendarRequest } from './ahead'

/** The doctor closes a day by staying away; every other one can be looked at. */
export const isClosed = ({ dutyType }: { dutyType: number }): boolean => dutyType === 0

/** Where the doctor receives patients, and the days of one place. Each time the page comes into view it is asked anew. */
export function useCalendar() {
  const page = usePage('pages/order/appointment/appointmentInfo')
  const first = calendarRequest(page.query)
  /** The day for which the patient came counts once. */
  let isFirst = true

  /** the place that the patient wants to see; its days may still be on their way */
  const dutyId = ref(first.dutyId)
  const dayKey = ref('')

  const calendar: ClinicRecord<DutyCalendar> = useRecord(
    async () => {
      const later = { ...first, dutyId: dutyId.value, expectDutyId: '', expectDay: '' }
      const reply = await (isFirst ? askCalendar(page) : http.get(dutyCalendarApi.dutyList, later))
      isFirst = false
      // What the patient looks at doesn't vanish.
      return reply.dutyInfoVOList?.length ? reply : (calendar.data ?? reply)
    },
    { when: 'show' },
  )

  const organs = computed(() => calendar.data?.dutyInfoVOList ?? [])
  /** the place whose days are in sight */
  const organ = computed<DutyOrgan | undefined>(
    () => organs.value.find(({ selected }) => selected) ?? organs.value[0],
  )
  const days = computed(() => organ.value?.dutyDayVOList ?? [])
  const day = computed(() => days.value.find(({ day }) => day === dayKey.value))
  const isChanging = computed(() => organ.value !== undefined && organ.value.dutyId !== dutyId.value)

  watch(
    () => calendar.data,
    (reply, former) => {
      if (!reply) return
      const formerOrgan = former?.dutyInfoVOList?.find(({ selected }) => selected)
      // Who comes back to the calendar finds the day that they had chosen, unless it is over.
      const isSame = formerOrgan?.dutyId === organ.value?.dutyId && day.value && !isClosed(day.value)
      if (!isSame) dayKey.value = days.value.find(({ selected }) => selected)?.day ?? ''
      if (reply.expectStr) showToast({ title: reply.expectStr })
    },
    // Rows of the former place must not meet the new place's day.
    { flush: 'sync' },
  )

  // Whatever became of the request, the marked place is the one whose times can be booked.
  watch(
    () => calendar.loading,
    loading => !loading && organ.value && (dutyId.value = organ.value.dutyId),
    { flush: 'sync' },
  )

  function chooseOrgan(next: string): void {
    if (next === dutyId.value) return
    dutyId.value = next
    void calendar.load()
  }

  const chooseDay = (next: string) => (dayKey.value = next)

  return { calendar, organs, organ, days, day, dutyId, isChanging, chooseOrgan, chooseDay }
}
