/*
 * Takes the patient through the picture step: loads its state, keeps four picture lists, sends or
 * skips them and leads on to the next page. load starts at once, and unless the clinic's refusal
 * leads elsewhere, it opens each list under its own name. send and skip both end in finish, which
 * settles the lists and moves on by way of pageAfter. They share step: load fills it, moveOn takes
 * the order id from it, and the check before sending reads hasActivity.
 */
import { reactive, ref } from 'vue'
import { countHit } from '@/analytics/clicks'
import { postInquiryPicture, storeInquiryPicture } from '@/components/pictures/inquiryPicture'
import { usePictures, type PictureList } from '@/components/pictures/usePictures'
import { useSending } from '@/components/pictures/useSending'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useTimer } from '@/runtime/use/useTimer'
import { useWayOn } from '@/runtime/use/useWayOn'
import { olderIntakeApi, type StepName } from '@/server/endpoints/olderIntake'
import { uploadsApi } from '@/server/endpoints/uploads'
import { http } from '@/server/http'
import { LOGGED_OUT, refusal } from '@/server/reply'
import type { PictureStep } from '@/server/types/inquiry'
import { pageAfter } from './nextPage'
import { findObstacle, kinds, type PictureGroup } from './pictureKinds'

/** The last step of the older form: tongue, face and reports, then the chat. */
export function useTonguePic() {
  const { source, from, orderMode, refilling, ...rest } = usePage('pages/secret/step/tonguePic').query
  const { msgId = '', patientId = '', doctorId = '' } = rest
  // The query holds text, so only the exact word 'true' makes a video order.
  const ids = { msgId, patientId, doctorId, isVideoOrder: rest.isVideoOrder === 'true' }
  const isQuick = source === 'quickOrder'
  const { returnTo } = useWayOn()
  const timer = useTimer()

  const step = ref<PictureStep>({})
  // Being present is enough for refilling to forbid the skip, even as an empty text.
  const canSkip = from !== 'chat' && !isQuick && refilling === undefined

  /** whether pictures go by the object storage; until the clinic says so, they go to the clinic itself */
  let isStored = false
  const pictures = (part: 'tongue' | 'face', { most }: { most: number }) =>
    usePictures({
      // isStored is read at each sending, not when the list is made, so the clinic's answer counts
      // for the pictures sent after it.
      send: (path, follow) =>
        (isStored ? storeInquiryPicture : postInquiryPicture)(part, path, { patientId, doctorId }, follow),
      replaces: most === 1,
      staysWhileBusy: most > 1,
    })
  const groups = {
    tongue: reactive({ ...kinds.tongue, list: pictures('tongue', kinds.tongue) }),
    tongueBottom: reactive({ ...kinds.tongueBottom, list: pictures('tongue', kinds.tongueBottom) }),
    face: reactive({ ...kinds.face, list: pictures('face', kinds.face) }),
    other: reactive({ ...kinds.other, list: pictures('face', kinds.other) }),
  }

  async function moveOn(wanted?: StepName | 'TO_LOGIN'): Promise<void> {
    // ids must come after rest: its boolean isVideoOrder replaces the query's text, and the text
    // 'false' would count as true in pageAfter.
    const next = pageAfter(wanted, { ...rest, ...ids, source }, step.value.orderId)
    if (next) await returnTo(next)
  }

  // A refusal with a code other than TO_PICTURES leads on after 200 ms and leaves the lists
  // unopened. After an error without a code they open all the same, under the order id of the
  // query.
  async function load(): Promise<void> {
    let { orderId } = rest
    try {
      step.value = (await http.get(olderIntakeApi.selfInquiryPatientPic, { source: 'online', ...ids })) ?? {}
      orderId = step.value.orderId ?? orderId
    } catch (error) {
      const { name, code, message = '' } = refusal(error, olderIntakeApi.selfInquiryPatientPic)
      if (code !== undefined && name !== 'TO_PICTURES') {
        if (isQuick) showToast({ title: message })
        return void timer.after(200, () => moveOn(code === LOGGED_OUT ? 'TO_LOGIN' : name))
      }
    }
    // Without an order id the three ids stand in: doctor d1, patient p1 and message m1 give
    // 'd1,p1,m1', and the label after it keeps the four lists apart.
    const name = orderId || [doctorId, patientId, msgId].join()
    for (const { list, label } of Object.values(groups)) list.openAs(`${name} ${label}`)
  }

  /** The clinic has what it wanted to see, or goes on without. */
  async function finish(): Promise<void> {
    for (const { list } of Object.values(groups)) list.settle()
    await moveOn('TO_CHAT')
  }

  // Gives one JSON array as text, in the order of the lists given. Pictures without a previewUrl
  // are left out, and empty lists give '[]'.
  const addresses = (...lists: PictureList[]) =>
    JSON.stringify(lists.flatMap(list => list.pictures.map(({ previewUrl }) => previewUrl).filter(Boolean)))

  async function send(): Promise<void> {
    countHit('tonguePageSubmit')
    const { tongue, tongueBottom, face, other } = groups
    const sent = {
      send: 1,
      msgId,
      tonguePicture: addresses(tongue.list, tongueBottom.list),
      facePicture: addresses(face.list),
      prescPicture: addresses(other.list),
      fromButton: orderMode === '2' ? false : from === 'chat' || undefined,
    } as const
    if (isQuick) {
      await http.post(olderIntakeApi.submitPatientInquiryPic, { ...sent, orderId: rest.orderId ?? '' })
    } else {
      // Taken from ids, where it is a boolean; the one in rest is still text.
      const { isVideoOrder } = ids
      await http.post(olderIntakeApi.fillConsultPic, { ...sent, doctorId, patientId, isVideoOrder })
    }
    // Counted only once the post has succeeded. A refusal that unlessDone takes as done reaches
    // finish without this count.
    countHit('newChatFacePictureSubmit')
    await finish()
  }

  async function skip(): Promise<void> {
    await http.get(olderIntakeApi.jumpConsultPic, ids)
    countHit('tonguePageJump')
    await finish()
  }

  function choose({ list, most }: PictureGroup): void {
    void list.choose(most)
  }

  /** The clinic may have it already: only its answer was lost. */
  const unlessDone = (work: () => Promise<void>) => () =>
    work().catch((reason: unknown) => {
      if (refusal(reason, olderIntakeApi.fillConsultPic).name !== 'TO_CHAT') throw reason
      return finish()
    })

  const sending = useSending({
    findObstacle() {
      const { tongue, tongueBottom, face, other } = groups
      const needed = [tongue, tongueBottom, face]
      // With hasActivity an empty list of other pictures stops the sending with its missing text.
      // Otherwise that list may stay empty, and is only searched for failed pictures.
      return step.value.hasActivity ? findObstacle([...needed, other], []) : findObstacle(needed, [other])
    },
    send: unlessDone(send),
    skip: unlessDone(skip),
    choose,
  })

  countHit('tonguePageAccess')
  void load()
  // Nothing waits for this answer, so choosing pictures can begin before it. If the request fails,
  // isStored stays false.
  http.get(uploadsApi.uploadImgGrey).then(
    stored => (isStored = stored),
    () => undefined,
  )
  return { step, canSkip, groups, choose, sending }
}
