import { readonly, ref } from 'vue'

/**
 * One payment, message or booking at a time: a tap while the former still works does nothing. It is free again when the
 * work ends, whatever its outcome.
 */
export function useSubmit<Values extends unknown[], T>(work: (...values: Values) => Promise<T>) {
  const busy = ref(false)

  async function submit(...values: Values): Promise<T | undefined> {
    if (busy.value) return
    busy.value = true
    try {
      return await work(...values)
    } finally {
      busy.value = false
    }
  }

  return { submit, busy: readonly(busy) }
}
