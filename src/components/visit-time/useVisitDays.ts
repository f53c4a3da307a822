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
) {
  const target = ref('')
  const days = shallowRef<VisitDay[]>([])
  const times = useRecord(day => ask(day === FIRST ? '' : day), {
    of: () => (isOpen() ? target.value || FIRST : undefined),
  })

  watch(isOpen, () => {
    target.value = ''
    days.value = []
  })
  watch(
    () => times.data,
    reply => reply && (days.value = reply.date ?? []),
  )

  const day = computed(() => target.value || days.value.find(({ active }) => active === 1)?.elementId)

  function choose({ elementId }: VisitDay): void {
    if (elementId !== day.value) target.value = elementId
  }

  /** Somebody was faster: the clinic proposes anew. */
  function restart(): void {
    if (target.value) target.value = ''
    else void times.load()
  }

  return { days, day, times, choose, restart }
}
