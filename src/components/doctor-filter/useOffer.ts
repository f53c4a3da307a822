import { reactive } from 'vue'
import { showRefusal } from '@/server/reply'

/** What a filter lets the patient choose from. */
export interface Offer<Choice> {
  /** missing until they have come */
  choices?: readonly Choice[]
  failed: boolean
  load(): Promise<void>
}

/** Fetches the choices of a filter, and again when the patient asks for it after a failure. */
export function useOffer<Choice>(ask: () => Promise<readonly Choice[]>): Offer<Choice> {
  const offer: Offer<Choice> = reactive({
    choices: undefined,
    failed: false,
    async load() {
      offer.failed = false
      try {
        offer.choices = await ask()
      } catch (reason) {
        offer.failed = true
        showRefusal(reason)
      }
    },
  })
  void offer.load()
  return offer
}
