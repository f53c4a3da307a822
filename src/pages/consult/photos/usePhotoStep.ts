/*
 * Loads the consultation, holds its picture groups and sends them to the clinic as the CONSULT_PIC
 * part of the form. Sending and skipping both end in commit, which reports the tap, posts the
 * pictures, settles the lists and opens the confirm page, in that order.
 */
import { countHit } from '@/analytics/clicks'
import { openPage } from '@/app/openPage'
import { useSending } from '@/components/pictures/useSending'
import { usePage } from '@/runtime/hooks'
import { useRecord } from '@/runtime/use/useRecord'
import { useWayOn } from '@/runtime/use/useWayOn'
import { consultFormApi } from '@/server/endpoints/consultForm'
import { http } from '@/server/http'
import { formName, handedOn, inquiryOf } from '../consultQuery'
import { formEvents } from '../formEvents'
import { useAcceptance } from '../useAcceptance'
import { findObstacle } from './photoKinds'
import { usePhotoGroups } from './usePhotoGroups'

/** The last page on which the patient tells something: pictures, and the way on to what the doctor will see. */
export function usePhotoStep() {
  const { query } = usePage('pages/consult/photos')
  const inquiry = inquiryOf(query)
  const record = useRecord(() => http.get(consultFormApi.getPatientInquiryInfo, inquiry))
  const { groups, choose } = usePhotoGroups(record, formName(query))
  const report = formEvents(query, () => record.data)
  const { isHere } = useWayOn()
  const accepted = useAcceptance(query)
  countHit('tonguePageAccess')

  async function commit(button: '提交' | '跳过', jumpConsultPic: boolean): Promise<void> {
    const inquiryType = record.data?.inquiryType
    report('click_pages_form', {
      pages_form: '诊疗照片',
      click_pages_form_button: button,
      type: inquiryType,
    })
    countHit('tonguePageSubmit')
    // Pictures without a previewUrl are left out, while a kind without pictures still goes along
    // with an empty picValues.
    const picDetailList = groups.map(({ kind, list }) => ({
      picType: kind.field,
      picValues: list.pictures.map(({ previewUrl }) => previewUrl).filter(Boolean),
    }))
    const body = {
      ...inquiry,
      inquiryId: record.data?.inquiryId,
      commitType: 'CONSULT_PIC',
      consultPicParam: { picDetailList, jumpConsultPic },
    } as const
    // A refusal is thrown on from here, so the lists stay unsettled and the page stays open.
    await accepted(http.post(consultFormApi.updatePatientInquiryInfo, body))
    // Comes before the check below, because the clinic has the pictures even if the patient has
    // left the page meanwhile.
    for (const { list } of groups) list.settle()
    if (!(await isHere())) return
    await openPage('pages/consult/confirmPage', handedOn(query))
    report('pages_form_images', { pages_pay_consult_type: inquiryType })
  }

  async function skip(): Promise<void> {
    countHit('tonguePageJump')
    // Pictures already given are sent here too; jumpConsultPic is what tells a skip from pictures
    // sent in spite of a doubt, which also count as '跳过' but pass false.
    await commit('跳过', true)
  }

  const sending = useSending({
    findObstacle: () => findObstacle(groups),
    // Events count pictures that are sent in spite of a doubt as a skip.
    send: overruled => commit(overruled ? '跳过' : '提交', false),
    skip,
    choose,
  })

  return { record, groups, choose, sending }
}
