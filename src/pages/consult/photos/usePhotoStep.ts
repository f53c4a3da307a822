import { shallowRef } from 'vue'
import { simplePvClick } from '@/analytics/clicks'
import { sensorNewConsultProcess } from '@/analytics/consultEvents'
import { offerMessages } from '@/analytics/subscribeMessage'
import { openPage } from '@/app/openPage'
import { buildAddress } from '@/runtime/address'
import { showToast } from '@/runtime/feedback'
import { usePage } from '@/runtime/hooks'
import { useMask } from '@/runtime/use/useMask'
import { useRecord } from '@/runtime/use/useRecord'
import { useSubmit } from '@/runtime/use/useSubmit'
import { useWayOn } from '@/runtime/use/useWayOn'
import { inquiryInfoApi } from '@/server/endpoints/inquiryInfo'
import { http } from '@/server/http'
import { showRefusal } from '@/server/reply'
import { handedOn, inquiryFillType, inquiryOf, type ConsultQuery } from '../consultQuery'
import { findObstacle, type Obstacle } from './photoKinds'
import { usePhotoGroups } from './usePhotoGroups'

/** The last page on which the patient tells something: pictures, and the way on to what the doctor will see. */
export function usePhotoStep() {
  const query: ConsultQuery = usePage().query
  const record = useRecord(() => http.get(inquiryInfoApi.getPatientInquiryInfo, inquiryOf(query)))
  const { groups, choose } = usePhotoGroups(record)
  const { isHere } = useWayOn()
  const mask = useMask(20_000)
  const doubt = shallowRef<Extract<Obstacle, { doubt: string }>>()
  simplePvClick('tonguePageAccess')

  function report(event: string, properties: object): void {
    const { doctorId = '', patientId } = record.data ?? {}
    void sensorNewConsultProcess(event, {
      doctorId,
      Consultationorder_id: query.orderId,
      outpatient_id: patientId,
      if_form_complete: inquiryFillType(query),
      ...properties,
    })
  }

  async function commit(button: '提交' | '跳过', jumpConsultPic: boolean): Promise<void> {
    const inquiryType = record.data?.inquiryType
    report('click_pages_form', {
      pages_form: '诊疗照片',
      click_pages_form_button: button,
      type: inquiryType,
    })
    simplePvClick('tonguePageSubmit')
    await http.post(inquiryInfoApi.updatePatientInquiryInfo, {
      ...inquiryOf(query),
      inquiryId: record.data?.inquiryId,
      commitType: 'CONSULT_PIC',
      consultPicParam: {
        picDetailList: groups.map(({ kind, list }) => ({
          picType: kind.field,
          picValues: list.pictures.map(({ previewUrl }) => previewUrl).filter(Boolean),
        })),
        jumpConsultPic,
      },
    })
    if (!isHere()) return
    await openPage(buildAddress('/pages/consult/confirmPage', handedOn(query)))
    report('pages_form_images', { pages_pay_consult_type: inquiryType })
  }

  async function send(): Promise<void> {
    const obstacle = findObstacle(groups)
    if (!obstacle) return commit('提交', false)
    if ('fault' in obstacle) showToast({ title: obstacle.fault, duration: 2000 })
    else doubt.value = obstacle
  }

  async function skip(): Promise<void> {
    simplePvClick('tonguePageJump')
    await commit('跳过', true)
  }

  /** One at a time, under a mask; a refusal leaves the pictures where they are. */
  const { submit } = useSubmit(async (step: () => Promise<void>) => {
    mask.cover()
    await step().catch(showRefusal).finally(mask.uncover)
  })
  const afterOffer = (step: () => Promise<void>) => () =>
    submit(async () => {
      await offerMessages()
      await step()
    })

  return {
    record,
    groups,
    choose,
    send: afterOffer(send),
    skip: afterOffer(skip),
    doubt,
    /** The patient sends pictures that are hard to read; events count it as a skip. */
    sendAnyway() {
      doubt.value = undefined
      void submit(() => commit('跳过', false))
    },
    chooseAgain() {
      const group = doubt.value?.group
      doubt.value = undefined
      if (group) choose(group)
    },
  }
}
