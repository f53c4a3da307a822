import { feedback, hideToast, showToast } from '@/runtime/feedback'
import { getCurrentPages, topPage, type Page } from '@/runtime/pages'
import { whileTheirs } from '@/runtime/person'
import { storage } from '@/runtime/storage'
import { isLeft, refusal } from './reply'

/** Since when the clinic may have something, although no answer has told so. */
interface Doubt {
  since?: number
}

/** One that outlives the app. */
function lastingDoubt(form: string): Doubt {
  const key = `sent ${form}`
  return {
    get since() {
      return Number(storage.get(key)) || undefined
    },
    set since(time) {
      storage.set(key, time)
    },
  }
}

/**
 * For what the clinic creates or uses up, such as a patient or a question that was paid. When no answer comes, it may
 * have been done all the same: `find` asks the clinic, at once and before the next try sends anything anew. The phone may
 * end the app over it: `form` names what the patient then finds as it was sent, where anything comes back.
 *
 *     const addPatient = sendsOnce(
 *       (patient: Patient) => http.post(patientApi.add, patient),
 *       async ({ name }) => (await http.get(patientApi.list)).find(known => known.name === name),
 *       'patient',
 *     )
 */
export function sendsOnce<Wish, Made>(
  send: (wish: Wish) => Promise<Made>,
  find: (wish: Wish, since: number) => Promise<NoInfer<Made> | undefined>,
  form = '',
): (wish: Wish) => Promise<Made> {
  const doubt = form ? lastingDoubt(form) : {}
  /** ends with the answer to what was sent last, perhaps from a page that the patient has left */
  let answered: Promise<unknown> = Promise.resolve()
  let sentAt = 0
  /** Those that were open when the answer came to one that the patient had left: the form may stand there as it was sent. */
  let unaware: readonly Page[] = []

  return async wish => {
    const page = topPage()
    const since = doubt.since ?? (unaware.some(each => each === page) ? sentAt : undefined)
    if (since) {
      await whileTheirs(answered)
      const former = await whileTheirs(find(wish, since))
      doubt.since = undefined
      unaware = []
      if (former) return former
    }
    const start = (sentAt = Date.now())
    if (form) doubt.since = start
    const settle = () => {
      doubt.since = undefined
      if (form && isLeft(page)) unaware = getCurrentPages()
    }
    const answer = send(wish)
    answered = answer.catch(() => undefined)
    try {
      const made = await whileTheirs(answer)
      settle()
      return made
    } catch (reason) {
      // The clinic itself has said no.
      if (refusal(reason).code) {
        doubt.since = undefined
        throw reason
      }
      doubt.since = start
      // Nobody reads of a failure before it is one.
      const apology = feedback.toast
      hideToast()
      const made = await whileTheirs(find(wish, start)).catch(failure => {
        // What the clinic says tells more than a lost line.
        if (refusal(failure).code) throw failure
      })
      if (!made) {
        if (apology) showToast(apology)
        throw reason
      }
      settle()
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
