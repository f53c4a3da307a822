/*
 * Takes in the questionnaire and the pictures of a consultation page by page. Each step first
 * finds the order it's meant for: a form that a doctor asked for in a chat goes first, otherwise
 * an order under way whose intake is still due. Answers and pictures are then written into the
 * inquiry that `inquiryFor` gives for that order, so the steps share it through the state.
 * `handOver` ends the ordinary intake, `takeForm` a form asked for in a chat. When nothing is due
 * any more, the refusal TO_CHAT sends the patient on to the conversation.
 */
import { olderIntakeApi, stepRefusals } from '@/server/endpoints/olderIntake'
import type { StepPictures } from '@/server/types/inquiry'
import { area, refuse, type State } from '../clinic.ts'
import { latestOrder, orderUnderWay, type Consult, type ConsultOrder } from '../consultations/consults.ts'
import { inquiryFor, type Inquiry } from '../consultations/inquiries.ts'
import { handOver } from '../consultations/inquiryMaterial.ts'
import { formerSheets, questionsOf, sheetOf, takeAnswers } from '../consultations/questions.ts'
import type { Account } from '../people/accounts.ts'
import { patientOf, patientRecord } from '../people/patients.ts'
import { dueForm, openFormOf, takeForm } from '../quick/quickForms.ts'

/** The order whose intake is still due; without one the patient belongs into the chat. */
function orderInIntake(state: State, account: Account, consult: Consult): ConsultOrder {
  // The search goes on with the id of the patient that `patientOf` gives back, because `dueFor`
  // passes an empty id when the query has none.
  const { patientId } = patientOf(state, account, consult.patientId)
  const order = orderUnderWay(state, { ...consult, patientId })
  // No order and an order whose form is already in are treated alike: both lead to the chat.
  return order?.formDue ? order : refuse(stepRefusals.TO_CHAT, '问诊资料已提交')
}

/** The steps of the older form: the same sheet, filled in page by page. */
export default area(clinic => {
  // Takes the text 'true' of a query as well as a real boolean; undefined becomes 'undefined' and
  // so counts as false.
  const isTrue = (value: unknown) => String(value) === 'true'
  /** The doctor of a quick consultation asks for a single page of the form. */
  const askedFor = (account: Account, msgId?: string) => {
    const form = openFormOf(clinic.state, account, msgId)
    // Without an open form this gives no order, and the `??` of the callers falls through to the
    // ordinary intake.
    return form && latestOrder(clinic.state, form.talk)
  }
  // A doctor's request goes first, since its order needn't have `formDue` set, which
  // `orderInIntake` insists on.
  const dueFor = (
    account: Account,
    query: Partial<Record<'patientId' | 'doctorId' | 'isVideoOrder' | 'msgId', string>>,
  ) =>
    askedFor(account, query.msgId) ??
    orderInIntake(clinic.state, account, {
      patientId: query.patientId ?? '',
      doctorId: query.doctorId ?? '',
      isVideo: isTrue(query.isVideoOrder),
    })

  /** What is sent with the answers names only the patient: one form is filled in at a time. */
  const dueOf = (account: Account, patientId: string) =>
    Object.values(clinic.state.consultOrders).findLast(
      order => order.personId === account.personId && order.patientId === patientId && order.formDue,
    ) ?? refuse(stepRefusals.TO_CHAT, '问诊资料已提交')

  clinic.get(olderIntakeApi.selfInquiryPatientPic, ({ account, query }) => ({
    orderId: dueFor(account, query).orderId,
    hasActivity: false,
  }))

  clinic.get(olderIntakeApi.getInquirySheet, ({ account, query, state }) => {
    // The current inquiry is needed even when a former sheet is displayed: `history` is reckoned
    // from it, while `subject` comes from the sheet chosen by `inquiryId`.
    const inquiry = inquiryFor(state, account, dueFor(account, query))
    const sheet = query.inquiryId ? sheetOf(state, account, query.inquiryId) : inquiry
    return {
      subject: questionsOf(sheet),
      history: formerSheets(state, inquiry, {}).totalNum > 0,
      alert: false,
      hideJumpInquiry: false,
    }
  })
  // Nothing has to be stored for a new sheet: `getInquirySheet` without an `inquiryId` shows the
  // current inquiry anyway.
  clinic.post(olderIntakeApi.chooseNewInquiry, () => undefined)
  clinic.get(olderIntakeApi.inquiryRecordList, ({ account, query, state }) => {
    const { patientId } = patientOf(state, account, query.patientId)
    return formerSheets(state, { patientId }, query)
  })
  clinic.post(olderIntakeApi.submitInquiry, ({ account, body, state }) => {
    const asked = openFormOf(state, account, body.msgId)
    if (asked) {
      // The order of these three steps matters. The answers go in first, then the form is closed,
      // and the refusal comes last because nothing after it runs; here it reports success and
      // leads the app back to the chat.
      takeAnswers(inquiryFor(state, account, asked.card), JSON.parse(body.inquiryAnswerStr))
      takeForm(clinic, asked)
      refuse(stepRefusals.TO_CHAT, '已提交给医生')
    }
    const inquiry = inquiryFor(state, account, dueOf(account, body.patientId))
    takeAnswers(inquiry, JSON.parse(body.inquiryAnswerStr))
    return { msgId: body.msgId }
  })
  clinic.get(olderIntakeApi.jumpInquiry, ({ account, query, state }) => {
    const order = askedFor(account, query.msgId) ?? dueOf(account, query.patientId ?? '')
    // Skipping the questions is the same as handing in an empty list of answers.
    takeAnswers(inquiryFor(state, account, order), [])
  })
  clinic.get(olderIntakeApi.browseInquiryQuestionnaire, ({ account, query, state }) => ({
    subject: questionsOf(sheetOf(state, account, query.inquiryId)),
  }))
  clinic.get(olderIntakeApi.getJumpInfo, ({ account, query, state }) => {
    const { nickName, sexStr, ageStr } = patientRecord(patientOf(state, account, query.patientId))
    return { patientName: nickName, sex: sexStr, age: ageStr }
  })

  function keepPictures(account: Account, order: ConsultOrder, sent: StepPictures): Inquiry {
    const inquiry = inquiryFor(clinic.state, account, order)
    // All three texts are parsed before the assignment, so one that isn't valid JSON throws and
    // leaves the inquiry's earlier pictures in place. What is sent as `prescPicture` is kept as
    // `clinicalHistory`.
    inquiry.pictures = {
      tonguePicture: JSON.parse(sent.tonguePicture),
      facePicture: JSON.parse(sent.facePicture),
      clinicalHistory: JSON.parse(sent.prescPicture),
    }
    return inquiry
  }

  clinic.post(olderIntakeApi.fillConsultPic, ({ account, body, state }) => {
    const { patientId, doctorId, isVideoOrder: isVideo } = body
    const order = orderInIntake(state, account, { patientId, doctorId, isVideo })
    // The pictures are stored before `handOver` runs, so it gets an inquiry that already holds
    // them.
    return handOver(clinic, keepPictures(account, order, body))
  })
  clinic.post(olderIntakeApi.submitPatientInquiryPic, ({ account, body, state }) => {
    // The form is looked up before anything is stored and closed only at the end: if the order is
    // unknown, the refusal leaves it open for another try.
    const form = dueForm(state, account, body.msgId)
    keepPictures(account, state.consultOrders[body.orderId] ?? refuse(40050, '订单不存在'), body)
    takeForm(clinic, form)
  })
  // Skipping the pictures hands over the inquiry as it stands.
  clinic.get(olderIntakeApi.jumpConsultPic, ({ account, query, state }) =>
    handOver(clinic, inquiryFor(state, account, dueFor(account, query))),
  )
})
