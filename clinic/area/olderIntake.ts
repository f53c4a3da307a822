import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import { quickConsultApi } from '@/server/endpoints/quickConsult'
import type { StepPictures } from '@/server/types/inquiry'
import type { Account } from '../accounts.ts'
import { area, refuse, type State } from '../clinic.ts'
import { orderUnderWay, type Consult, type ConsultOrder } from '../consults.ts'
import { inquiryFor } from '../inquiries.ts'
import { patientOf } from './patients.ts'

/** The order whose intake is still due; without one the patient belongs into the chat. */
function orderInIntake(state: State, account: Account, consult: Consult): ConsultOrder {
  const { patientId } = patientOf(state, account, consult.patientId)
  const order = orderUnderWay(state, { ...consult, patientId })
  return order?.formDue ? order : refuse(140001, '问诊资料已提交')
}

/** The steps of the older form: the same sheet, filled in page by page. */
export default area(clinic => {
  const isTrue = (value: unknown) => String(value) === 'true'
  const dueFor = (
    account: Account,
    query: Partial<Record<'patientId' | 'doctorId' | 'isVideoOrder', string>>,
  ) =>
    orderInIntake(clinic.state, account, {
      patientId: query.patientId ?? '',
      doctorId: query.doctorId ?? '',
      isVideo: isTrue(query.isVideoOrder),
    })

  clinic.get(inquirySheetApi.selfInquiryPatientPic, ({ account, query }) => ({
    orderId: dueFor(account, query).orderId,
    hasActivity: false,
  }))

  function take(account: Account, order: ConsultOrder, sent: StepPictures): void {
    const inquiry = inquiryFor(clinic.state, account, order)
    inquiry.pictures = {
      tonguePicture: JSON.parse(sent.tonguePicture),
      facePicture: JSON.parse(sent.facePicture),
      clinicalHistory: JSON.parse(sent.prescPicture),
    }
    order.formDue = false
  }

  clinic.post(inquirySheetApi.fillConsultPic, ({ account, body, state }) => {
    const { patientId, doctorId, isVideoOrder: isVideo } = body
    take(account, orderInIntake(state, account, { patientId, doctorId, isVideo }), body)
  })
  clinic.post(quickConsultApi.submitPatientInquiryPic, ({ account, body, state }) => {
    take(account, state.consultOrders[body.orderId] ?? refuse(40050, '订单不存在'), body)
  })
  clinic.get(inquirySheetApi.jumpConsultPic, ({ account, query }) => {
    dueFor(account, query).formDue = false
  })
})
