import { pause } from './timing'

function reason(error: unknown): string {
  if (typeof error !== 'object' || !error) return String(error)
  return String('message' in error ? error.message : 'errMsg' in error ? error.errMsg : error)
}

/** Tries until the task succeeds, `times` times in all and `delayMs` apart. The first attempt runs at once. */
export async function retryAsync<T>(task: () => Promise<T>, times = 5, delayMs = 1000): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await task()
    } catch (error) {
      if (attempt >= times) {
        throw new Error(`Failed after ${times} attempts. Last error: ${reason(error)}`, { cause: error })
      }
      await pause(delayMs)
    }
  }
}
