import { computed, shallowReactive } from 'vue'

/**
 * One payment, message or booking at a time: a tap while the former still works does nothing. It is free again when the
 * work ends, whatever its outcome. With `of` only the same thing waits, such as the doctor whom a tap follows.
 */
export function useSubmit<Values extends unknown[], T>(
  work: (...values: Values) => Promise<T>,
  of?: (...values: Values) => unknown,
) {
  const underway = shallowReactive(new Set<unknown>())

  async function submit(...values: Values): Promise<T | undefined> {
    const thing = of?.(...values)
    if (underway.has(thing)) return
    underway.add(thing)
    try {
      return await work(...values)
    } finally {
      underway.delete(thing)
    }
  }

  return { submit, busy: computed(() => underway.size > 0) }
}
