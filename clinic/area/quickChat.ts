/*
 * Runs the chat of a short consultation, from its clock and messages to the report and the medical
 * history form. Requests for the chat's state and for sending a message go through present, which
 * ends the order when its time is up, so they must call it before they look at the status. Whether
 * the doctor has asked to end is not stored but read from the messages by endAsked, together with
 * the order's refusedEnd. The report and the form start from a message id instead and find their
 * conversation through its card.
 */
import { STATUS } from '@/components/chat/chatConstants'
import { codesOf } from '@/server/endpoint'
import { quickChatApi } from '@/server/endpoints/quickChat'
import { formateDate } from '@/utils/time'
import { beginTalk, hearPatient } from '../chat/answers.ts'
import type { Conversation } from '../chat/conversations.ts'
import { ownTalk } from '../chat/ownTalk.ts'
import { area, refuse, type State } from '../clinic.ts'
import { latestOrder, type ConsultOrder } from '../consultations/consults.ts'
import { inquiryFor } from '../consultations/inquiries.ts'
import { doctorOf, portrait } from '../doctors/doctor.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'
import { endConsult, isOffDuty, isUnderWay } from '../quick/quickConsults.ts'
import { cardOf, dueForm, takeForm } from '../quick/quickForms.ts'
import { hasFreeDoctor } from '../quick/quickLevels.ts'

const { OVER } = codesOf(quickChatApi.getInquiryReport)

/** in milliseconds: without an answer until then the consultation is over */
const TIME_TO_ANSWER = 20_000
/** An answer on a bad line still counts. */
const GRACE = 5_000

/**
 * Whole seconds, never below 0. A missing time counts as long past and gives 0 too.
 */
const secondsTo = (time = 0) => Math.max(0, Math.round((time - Date.now()) / 1000))

/** Short consultations against the clock, which patient or doctor may end earlier. */
export default area(clinic => {
  const { conversations } = clinic

  /** The doctor wants to end it, and the patient hasn't answered yet. */
  function endAsked({ messages }: Conversation, { createdAt, refusedEnd }: ConsultOrder) {
    // Only the last question counts. It must be younger than the order, since the conversation may
    // hold questions from earlier consultations, and it must not be the one already refused. Asked
    // at 100000 ms, it runs until 120000, and present ends the order after 125000. Without a
    // question askedAt is NaN and the result is undefined.
    const question = messages.findLast(({ msgType }) => msgType === 'MsgDoctorApplyEndOrder')
    const askedAt = Number(question?.msgTime)
    return question && askedAt > createdAt && question.msgId !== refusedEnd
      ? { msgId: question.msgId, until: askedAt + TIME_TO_ANSWER }
      : undefined
  }

  /** Nobody may have been there when the time was up. */
  function present(talk: Conversation): ConsultOrder {
    // No timer runs here: an unanswered question takes effect at the next request that comes
    // through this function. Without an open question until is Infinity, so only isUnderWay
    // decides.
    const order = latestOrder(clinic.state, talk) ?? refuse(40050, '会话不存在')
    const { until = Infinity } = endAsked(talk, order) ?? {}
    if (!isUnderWay(order) || until + GRACE < Date.now()) endConsult(clinic, order)
    return order
  }

  // The order of the cases matters: an ended consultation stays ended whatever else is true, and
  // being off duty hides an open question.
  function statusOf(order: ConsultOrder, isAsked: boolean): number {
    if (order.status === 'ended') return STATUS.END
    if (isOffDuty(clinic.state, order)) return STATUS.END_NOT_WORKTIME
    return isAsked ? STATUS.APPLY_END : STATUS.NORMAL
  }

  // The last function is true when the topic ends with the id of one of the account's patients.
  // The hyphen belongs to the comparison: patient 1 must not match a topic that ends in -11.
  clinic.sockets.on(
    'quickOrder/chatMsg/patient/',
    () => {},
    (account, topicId) =>
      patientsOf(clinic.state, account).some(({ patientId }) => topicId.endsWith(`-${patientId}`)),
  )

  clinic.get(quickChatApi.chatBaseInfo, ({ account, query, state }) => {
    const talk = ownTalk(clinic, account, query)
    // present comes before endAsked and statusOf, so that an order whose time has run out is
    // already dealt with when its status is read.
    const order = present(talk)
    if (order.isQuick) beginTalk(clinic, talk)
    const asked = endAsked(talk, order)
    const doctor = doctorOf(state, talk.doctorId)
    return {
      status: statusOf(order, Boolean(asked)),
      topicId: talk.topicId,
      orderId: order.orderId,
      orderRemainingTime: secondsTo(order.endsAt),
      remainingTime: secondsTo(asked?.until),
      applyEndMsgId: asked?.msgId,
      doctorName: doctor.name,
      scoreLabel: doctor.score.toFixed(1),
      serviceCount: doctor.served,
      hasQuickDoctor: hasFreeDoctor(state),
    }
  })

  clinic.get(quickChatApi.quickChatMsgList, ({ account, query, state }) => {
    const talk = ownTalk(clinic, account, query)
    const { doctorId, patientId } = talk
    return {
      doctorId,
      patientId,
      doctorHeadUrl: portrait(doctorOf(state, doctorId)),
      patientHeadUrl: patientRecord(state.patients[patientId]).headUrl,
      page: conversations.read(talk, query),
    }
  })

  clinic.post(quickChatApi.quickOrderSendMsg, ({ account, body }) => {
    const { msgId, msgType, msgDesc, orderId } = body
    const talk = ownTalk(clinic, account, body)
    // A message that arrives too late first lets present end the consultation and is then refused.
    // hearPatient must stay below this check, or an ended consultation would still take messages.
    if (present(talk).status === 'ended') refuse(140040, '问诊已结束')
    hearPatient(clinic, talk, { msgId, msgType, msgDesc, orderId })
    return { msgId }
  })
  clinic.post(quickChatApi.uploadFileToUcloud, ({ files }) => ({
    url: clinic.files.keep(files.filePath ?? refuse(40026, '请选择图片')),
  }))

  // A missing order and somebody else's get the same refusal, so the answer doesn't tell whether
  // the id exists.
  const own = (state: State, account: Account, orderId: string): ConsultOrder => {
    const order = state.consultOrders[orderId]
    return order?.personId === account.personId ? order : refuse(40050, '订单不存在')
  }
  clinic.post(quickChatApi.continueConsultation, ({ account, body, state }) => {
    // Remembering the id makes endAsked pass over this question. A later question has another id
    // and starts its own 20 seconds.
    own(state, account, body.orderId).refusedEnd = body.msgId
  })
  clinic.post(quickChatApi.endConsultation, ({ account, body, state }) =>
    endConsult(clinic, own(state, account, body.orderId)),
  )
  clinic.get(quickChatApi.chatInputIng, () => undefined)

  clinic.get(quickChatApi.getInquiryReport, ({ account, query, state }) => {
    const { talk, card } = cardOf(state, account, query.msgId) ?? refuse(OVER, '问诊小结已失效')
    const { doctorId, patientId, messages } = talk
    const { nickName, sex, ageStr, headUrl } = patientRecord(state.patients[patientId])
    // Either part may be missing. The report joins what is there with '；', and gives an empty text
    // when there is neither.
    const { disease, diagnosis } = card.msgPayload?.prescMsgVo ?? {}
    // The symptom is the patient's first text for this order. Texts without an order id count as
    // well, and if there is none the field stays undefined.
    const told = messages.find(
      ({ from, orderId, msgType }) =>
        from === patientId && msgType === 'MsgText' && (!orderId || orderId === card.orderId),
    )
    return {
      doctorId,
      patientId,
      patientHeadUrl: headUrl,
      patientName: nickName,
      patientSex: sex,
      ageStr,
      patientSymptom: told?.msgDesc,
      diagnosis: [disease, diagnosis].filter(Boolean).join('；'),
      advise: '规律作息，晚上十一点前入睡；饮食清淡，少吃生冷油腻。药吃完后请复诊。',
      doctorName: doctorOf(state, doctorId).name,
      dateStr: formateDate(Number(card.msgTime)),
      hasPrescription: Boolean(state.prescriptions[card.msgId]),
      diagnosisId: card.msgId,
    }
  })

  clinic.get(quickChatApi.getPatientMedicalHistory, ({ account, query, state }) => {
    const { talk } = dueForm(state, account, query.msgId)
    const { sex, ageMonths, anamnesis, allergicHistory } = patientRecord(state.patients[talk.patientId])
    // Both limits are exclusive and in months: with sex 1, ages from 169 to 671 whole months show
    // the question.
    return {
      showSpecialPhase: sex === 1 && ageMonths > 14 * 12 && ageMonths < 56 * 12,
      specialPhase: '',
      patientAllergy: allergicHistory,
      patientSickHistory: anamnesis,
    }
  })
  clinic.post(quickChatApi.submitPatientMedicalHistory, ({ account, body, state }) => {
    const form = dueForm(state, account, body.msgId)
    const patient = state.patients[form.talk.patientId]
    // The histories are kept with the patient and are offered again next time, whereas
    // specialPhase goes only into the answers of this inquiry. A field that is left out clears
    // what was stored.
    patient.anamnesis = body.patientSickHistory ?? ''
    patient.allergicHistory = body.patientAllergy ?? ''
    inquiryFor(state, account, form.card).answers.specialPhase = body.specialPhase
    // Taken last, when the answers are already stored.
    takeForm(clinic, form)
  })
})
