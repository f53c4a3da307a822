import { feedback, hideToast, showToast } from '@/runtime/feedback'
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
      return await whileTheirs(send(wish))
    } catch (reason) {
      // The clinic itself has said no.
      if (refusal(reason).code) throw reason
      isInDoubt = true
      // Nobody reads of a failure before it is one.
      const apology = feedback.toast
      hideToast()
      const made = await whileTheirs(find(wish)).catch(failure => {
        // What the clinic says tells more than a lost line.
        if (refusal(failure).code) throw failure
      })
      if (!made) {
        if (apology) showToast(apology)
        throw reason
      }
      isInDoubt = false
      hideToast()
      return made
    }
  }
}

/**
 * The same for what the clinic takes but once, and no record tells of: when no answer comes it is sent again. That it is
 * there already, as `made` reads from the refusal, means then that it has just arrived.
 */
export function sendsAgain<Wish, Made>(
  send: (wish: Wish) => Promise<Made>,
  made: (reason: unknown) => NoInfer<Made> | undefined,
): (wish: Wish) => Promise<Made> {
  // An answer may be empty, and is one all the same.
  const answered = async (wish: Wish): Promise<{ answer: Made }> => ({ answer: await send(wish) })
  const once = sendsOnce(answered, async wish => {
    try {
      return await answered(wish)
    } catch (reason) {
      const answer = made(reason)
      if (answer === undefined) throw reason
      return { answer }
    }
  })
  return async wish => (await once(wish)).answer
}
