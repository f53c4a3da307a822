import { computed, reactive, ref } from 'vue'
import type { Plaster } from '@/server/types/plaster'

/** Which plaster the patient takes, and how many copies. It outlives the sheet in which they choose. */
export function usePlasterChoice(plasters: () => readonly Plaster[]) {
  const secretId = ref('')
  const wanted = ref(1)

  const chosen = computed(() => plasters().find(plaster => plaster.secretId === secretId.value))
  const limit = computed(() => chosen.value?.buyNumLimit ?? Infinity)
  const copies = computed(() => Math.max(1, Math.min(wanted.value, limit.value)))

  /** Another plaster begins with one copy. Says whether anything has changed. */
  function choose(id = ''): boolean {
    if (id === secretId.value) return false
    secretId.value = id
    wanted.value = 1
    return true
  }

  const canChange = (step: 1 | -1) => (step > 0 ? copies.value < limit.value : copies.value > 1)

  function change(step: 1 | -1): boolean {
    if (!canChange(step)) return false
    wanted.value = copies.value + step
    return true
  }

  return reactive({ chosen, copies, choose, canChange, change })
}

export type PlasterChoice = ReturnType<typeof usePlasterChoice>
