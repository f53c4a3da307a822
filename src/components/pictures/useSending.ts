import { reactive, shallowRef } from 'vue'
import { offerMessages } from '@/analytics/subscribeMessage'
import { showToast } from '@/runtime/feedback'
import { useMask } from '@/runtime/use/useMask'
import { useSubmit } from '@/runtime/use/useSubmit'
import { showRefusal } from '@/server/reply'
import type { Obstacle } from './obstacles'

interface Step<Group> {
  findObstacle: () => Obstacle<Group> | undefined
  /** `overruled`: the patient has read the doubt, and sends the pictures as they are */
  send: (overruled: boolean) => Promise<void>
  skip: () => Promise<void>
  /** lets the patient choose others */
  choose: (group: Group) => void
}

/** The end of a page that asks for pictures: they are sent or skipped, once. `PictureDoubt` draws the question between. */
export function useSending<Group>({ findObstacle, send, skip, choose }: Step<Group>) {
  const mask = useMask(20_000)
  const doubt = shallowRef<Extract<Obstacle<Group>, { doubt: string }>>()

  // A refusal leaves the pictures where they are.
  const { submit } = useSubmit(async (work: () => Promise<void>) => {
    mask.cover()
    await work().catch(showRefusal).finally(mask.uncover)
  })

  async function check(): Promise<void> {
    const obstacle = findObstacle()
    if (!obstacle) await send(false)
    else if ('fault' in obstacle) showToast({ title: obstacle.fault, duration: 2000 })
    else doubt.value = obstacle
  }

  const afterOffer = (work: () => Promise<void>) => () => submit(() => offerMessages().then(work))

  return reactive({
    doubt,
    send: afterOffer(check),
    skip: afterOffer(skip),
    overrule() {
      doubt.value = undefined
      void submit(() => send(true))
    },
    chooseAgain() {
      const former = doubt.value
      doubt.value = undefined
      if (!former) return
      if ('group' in former) choose(former.group)
      else for (const list of former.failed) list.retryFailed()
    },
    forget() {
      doubt.value = undefined
    },
  })
}
