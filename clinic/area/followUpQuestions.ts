/*
 * Sells questions to a doctor and lets patients use them up. A paid order adds questions either
 * for one patient or open to whoever of the account asks first; followUps keeps both counts. The
 * page for asking uses askers to find who may ask, and submitting takes one question before the
 * conversation hears the text and the answer is started. The buying page turns away visitors who
 * still have open questions with the doctor.
 */
import { codesOf } from '@/server/endpoint'
import { followUpQuestionsApi } from '@/server/endpoints/followUpQuestions'
import { answerQuestion } from '../chat/answers.ts'
import { addQuestions, openQuestions, ownQuestions, questionOffers, takeQuestion } from '../chat/followUps.ts'
import { area, refuse, type State } from '../clinic.ts'
import { awayTime } from '../consultations/buyPage.ts'
import { canConsult, doctorOf, hospitalOf, portrait } from '../doctors/doctor.ts'
import { recentEventsOf } from '../doctors/patientVoices.ts'
import type { Account } from '../people/accounts.ts'
import { addUnnamedPatient, patientOf, patientRecord, patientsOf, type Patient } from '../people/patients.ts'

const { NOT_HERE } = codesOf(followUpQuestionsApi.usingQuestionInfo)
const { SOLD_OUT } = codesOf(followUpQuestionsApi.followUpPay)
const { HAS_QUESTIONS } = codesOf(followUpQuestionsApi.buyingQuestionInfo)

const VALID_DAYS = 7

/** Questions between consultations: bought one by one or by the handful, for one patient or for whoever asks first. */
export default area(clinic => {
  clinic.seed('questions', () => ({}))
  clinic.seed('openQuestions', () => ({}))

  clinic.get(followUpQuestionsApi.buyingQuestionInfo, ({ query, state, visitor }) => {
    const doctor = doctorOf(state, query.doctorId)
    // Only open questions stand in the way of buying; those bound to one patient aren't looked at
    // here. Without a login there is nothing to check.
    if (visitor && openQuestions(state, visitor, doctor.doctorId))
      refuse(HAS_QUESTIONS, '您还有未使用的提问机会')
    const isOpen = canConsult(doctor)
    return {
      famousDoctor: Boolean(doctor.studio),
      doctorBaseInfo: {
        doctorHeadUrl: portrait(doctor),
        doctorName: doctor.name,
        doctorTitle: doctor.title,
        doctorDepartment: doctor.fields[0],
        organName: hospitalOf(state, doctor).name,
        unWorkTime: awayTime(doctor),
      },
      singleSetting: { ...questionOffers.singleFollowUp, qaSwitch: isOpen, qaValidDays: VALID_DAYS },
      moreSetting: { ...questionOffers.moreFollowUp, qaSwitch: isOpen, qaValidDays: VALID_DAYS },
      showRollEvent: 1,
      recentEventContent: recentEventsOf(doctor),
    }
  })

  clinic.post(followUpQuestionsApi.followUpPay, ({ account, body, state }) => {
    const { doctorId, patientId, orderType, payChannel } = body
    if (patientId) patientOf(state, account, patientId)
    const doctor = doctorOf(state, doctorId)
    if (!canConsult(doctor)) refuse(SOLD_OUT, '医生暂未开启提问服务')
    // Price and number of questions come from the offer that orderType names, so the app can't set
    // either.
    const { price, qaTimes } = questionOffers[orderType]
    const orderId = `q${Date.now()}`
    const payInfo = clinic.payments.create(
      {
        title: `向${doctor.name}医生提问`,
        amount: price,
        channel: payChannel ?? 'wx',
        orderId,
      },
      () => {
        // Runs as the payment's callback, so an order that isn't paid adds nothing. Without a
        // patientId the questions are open to all the account's patients.
        addQuestions(state, account, { doctorId, patientId }, qaTimes)
        // Whoever is new here may ask before telling who is ill.
        if (!patientsOf(state, account).length) addUnnamedPatient(state, account)
      },
    )
    return { orderId, payInfo }
  })

  /** The account's patients who may ask this doctor right now. */
  function askers(state: State, account: Account, doctorId: string): Patient[] {
    // Open questions belong to the account, so if there are some, each of its patients passes.
    // Otherwise only patients with questions of their own with this doctor remain.
    const able = patientsOf(state, account).filter(
      ({ patientId }) =>
        openQuestions(state, account, doctorId) || ownQuestions(state, { doctorId, patientId }),
    )
    // The unnamed patient added after a first purchase is offered only while nobody with a name
    // may ask. Dropping that fallback would leave new buyers with paid questions and no one to use
    // them.
    const named = able.filter(({ nickName }) => nickName)
    return named.length ? named : able
  }

  clinic.get(followUpQuestionsApi.usingQuestionInfo, ({ account, query, state }) => {
    const { doctorId = '' } = query
    const able = askers(state, account, doctorId)
    // The patient asked for is taken only if that patient may ask; otherwise the first who may
    // steps in, and the answer tells the app whom it got. The refusal comes only when nobody may
    // ask.
    const record =
      able.find(({ patientId }) => patientId === query.patientId) ??
      able[0] ??
      refuse(NOT_HERE, '没有可用的提问机会，请在对话中购买')
    const { patientId, nickName, sex, ageMonths } = patientRecord(record)
    const own = ownQuestions(state, { doctorId, patientId })
    return {
      usingPatientInfo: { patientId, patientName: nickName, sex, ageMonth: ageMonths },
      usingQuestionBanner: {
        canSwitchPatient: able.length > 1,
        showFirstRemind: !own,
        showNotAskDiagnosis: true,
      },
      remainQuestion: {
        bindingRemainQuestionTimes: own,
        unbindingRemainQuestionTimes: openQuestions(state, account, doctorId),
      },
    }
  })
  clinic.get(followUpQuestionsApi.getCanSwitchPatientList, ({ account, query, state }) => ({
    patientList: askers(state, account, query.doctorId ?? '').map(patientRecord),
  }))

  clinic.post(followUpQuestionsApi.submitQuestionAndFace, ({ account, body, state }) => {
    const { doctorId, question, imgList } = body
    const pair = { doctorId, patientId: patientOf(state, account, body.patientId).patientId }
    // Taken before anything is written, so a refused question leaves no trace in the conversation.
    // One question covers the text and all its pictures.
    if (!takeQuestion(state, pair)) refuse(40011, '提问次数已用完，请先购买')
    clinic.conversations.hear(pair, { msgType: 'MsgText', msgDesc: question })
    for (const msgDesc of imgList) clinic.conversations.hear(pair, { msgType: 'MsgPic', msgDesc })
    // Not awaited: the request ends once the messages are in, and the answer reaches the
    // conversation in its own time.
    void answerQuestion(clinic, clinic.conversations.of(pair), question)
  })
})
