import { hideToast } from '@/runtime/feedback'
import { whileTheirs } from '@/runtime/person'
import { refusal } from './reply'

/**
 * For what the clinic creates or uses up, such as a patient or a question that was paid. When no answer comes, it may
 * have been done all the same: `find` asks the clinic, at once and before the next try sends anything anew.
 *
 *     const addPatient = sendsOnce(
 *       (patient: Patient) => http.post(patientApi.add, patient),
 *       async ({ name }) => (await http.get(patientApi.list)).find(known => known.name === name),
 *     )
 */
export function sendsOnce<Wish, Made>(
  send: (wish: Wish) => Promise<Made>,
  find: (wish: Wish) => Promise<NoInfer<Made> | undefined>,
): (wish: Wish) => Promise<Made> {
  let isInDoubt = false

  return async wish => {
    const former = isInDoubt ? await whileTheirs(find(wish)) : undefined
    isInDoubt = false
    if (former) return former
    try {
      return await send(wish)
    } catch (reason) {
      // The clinic itself has said no.
      if (refusal(reason).code) throw reason
      isInDoubt = true
      const made = await find(wish).catch(failure => {
        // What the clinic says tells more than a lost line.
        throw refusal(failure).code ? failure : reason
      })
      if (!made) throw reason
      isInDoubt = false
      hideToast()
      return made
    }
  }
}
