import { computed, ref, shallowRef, watch } from 'vue'
import { useRecord } from '@/runtime/use/useRecord'
import type { VisitDay } from '@/server/types/visit'

/** Until the patient has chosen a day, the clinic does. */
const FIRST = 'first'

/**
 * The days on which patients may come, and the times of one of them. They are asked for each time the chooser opens, and
 * for another day the former one's times vanish at once: nobody books what they didn't choose.
 */
export function useVisitDays<Reply extends { date?: VisitDay[] }>(
  isOpen: () => boolean,
  ask: (target: string) => Promise<Reply>,
  /** the one for which the patient came */
  wanted?: () => string | undefined,
) {
  const target = ref('')
  /** is chosen as soon as the clinic says that it can be had */
  let next = ''
  const days = shallowRef<VisitDay[]>([])
  const times = useRecord(day => ask(day === FIRST ? '' : day), {
    of: () => (isOpen() ? target.value || FIRST : undefined),
  })

  watch(isOpen, () => {
    target.value = ''
    days.value = []
    next = wanted?.() ?? ''
  })
  watch(
    () => times.data,
    reply => {
      if (!reply) return
      days.value = reply.date ?? []
      if (days.value.some(({ elementId, active }) => elementId === next && active === 0)) target.value = next
      next = ''
    },
  )

  const day = computed(() => target.value || days.value.find(({ active }) => active === 1)?.elementId)

  function choose({ elementId }: VisitDay): void {
    next = ''
    if (elementId !== day.value) target.value = elementId
  }

  /** Somebody was faster: the clinic proposes anew, and the patient keeps to their day while it has other times. */
  function restart(): void {
    next = day.value ?? ''
    if (target.value) target.value = ''
    else void times.load()
  }

  return { days, day, times, choose, restart }
}
