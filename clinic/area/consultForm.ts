/*
 * Leads patients through the form in steps and stores what they tell. Each request finds its
 * inquiry through `inquiryFor`. A commit confirms a step, `take` divides the answers between the
 * inquiry and the patient's record, and `progressOf` then works out from both how far the form has
 * come. Questions and pictures arrive as commits of their own and don't move that progress.
 */
import { consultFormApi } from '@/server/endpoints/consultForm'
import type { ConsultStep, PatientBaseInfo } from '@/server/types/inquiry'
import { area, refuse, type State } from '../clinic.ts'
import { inquiryFor, isWanted, pictureGroups, type Inquiry } from '../consultations/inquiries.ts'
import {
  formerInquiries,
  formerSheets,
  questionsOf,
  questionStep,
  sheetOf,
  takeAnswers,
} from '../consultations/questions.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, patientsOf, type Patient } from '../people/patients.ts'

/**
 * The order is the order of asking. "done" has to stay last, since the search for the next step
 * stops at it.
 */
const steps: ConsultStep[] = [
  'patientInfo',
  'region',
  'bodyInfo',
  'phoneInfo',
  'conditionReport',
  'historySick',
  'historyAllergy',
  'specialPhase',
  'done',
]

/** What the patient's record holds isn't asked again. */
const isKnown: Partial<Record<ConsultStep, (patient: Patient, account: Account) => boolean>> = {
  // Steps that have no entry here, such as "conditionReport", count as answered only once the
  // patient confirms them in this inquiry.
  patientInfo: ({ certificationFinished }) => certificationFinished,
  region: ({ areaCode }) => Boolean(areaCode),
  bodyInfo: ({ height }) => Boolean(height),
  phoneInfo: (_, { phoneNumber }) => Boolean(phoneNumber),
  historySick: ({ anamnesis }) => Boolean(anamnesis),
  historyAllergy: ({ allergicHistory }) => Boolean(allergicHistory),
  // Known also means that there is nothing to ask: without a recorded sex, or outside the age
  // range, the step is left out.
  specialPhase: ({ sex, birthday }) => !sex || !mayBePregnant(birthday),
}

/**
 * Only the years are compared: somebody born in December 2010 counts as 14 from January 2024 on.
 * Both 14 and 60 are included. An empty birthday gives an age far above 60 and so false.
 */
function mayBePregnant(birthday: string): boolean {
  const age = new Date().getFullYear() - Number(birthday.slice(0, 4))
  return age >= 14 && age <= 60
}

/** Up to the first step that is still to be answered. */
function progressOf(state: State, account: Account, { steps: confirmed, patientId }: Inquiry): ConsultStep[] {
  const patient = state.patients[patientId]
  // Other known steps stay in the list and are merely passed over. This one is removed, so the app
  // never sees it for patients whom it doesn't concern.
  const asked = steps.filter(step => step !== 'specialPhase' || !isKnown.specialPhase?.(patient, account))
  const isAnswered = (step: ConsultStep) => confirmed.includes(step) || isKnown[step]?.(patient, account)
  // With "patientInfo" and "region" answered and "bodyInfo" open, the index is 2 and the first
  // three steps are returned. "done" always ends the search, so the index is never -1; with
  // everything answered, the whole list is returned.
  return asked.slice(0, asked.findIndex(step => step === 'done' || !isAnswered(step)) + 1)
}

/**
 * Fills the form from the patient's record, then lays this inquiry's answers over it, so they win
 * where both have a field. A height or weight that is empty or zero is left undefined and not
 * shown as 0.
 */
function baseInfo(state: State, account: Account, inquiry: Inquiry): PatientBaseInfo {
  const { nickName, sex, birthday, ageStr, idCardType, idCard, guardian, profileType, ...patient } =
    patientRecord(state.patients[inquiry.patientId])
  return {
    progress: progressOf(state, account, inquiry),
    profileType,
    patientName: nickName,
    patientSex: sex,
    patientBirthday: birthday,
    patientAge: ageStr,
    idCardType,
    idCard,
    guardian,
    area: patient.areaCode,
    height: Number(patient.height) || undefined,
    weight: Number(patient.weight) || undefined,
    consultPhone: account.phoneNumber,
    historySick: patient.anamnesis,
    historyAllergy: patient.allergicHistory,
    ...inquiry.answers,
  }
}

/** What is true of the patient, whatever they consult for, goes into their record. */
function take(state: State, inquiry: Inquiry, answers: Partial<PatientBaseInfo>): void {
  const { area, height, weight, historySick, historyAllergy, ...others } = answers
  const patient = state.patients[inquiry.patientId]
  // Whatever isn't taken out above stays with this inquiry and doesn't touch the record that other
  // consultations read.
  Object.assign(inquiry.answers, others)
  if (area) patient.areaCode = area
  // The two are stored only as a pair: a height without a weight changes nothing.
  if (height && weight) Object.assign(patient, { height, weight })
  // An empty answer means that there is nothing to report and is stored as "无". Left empty, the
  // record would make `isKnown` treat the step as open in the next inquiry. An undefined answer
  // leaves the record alone.
  if (historySick !== undefined) patient.anamnesis = historySick || '无'
  if (historyAllergy !== undefined) patient.allergicHistory = historyAllergy || '无'
}

/** What patients tell before a consultation begins: who is ill, what hurts, what tongue and face look like. */
export default area(clinic => {
  clinic.seed('inquiries', formerInquiries)

  // The app announces the doctor's answer by itself. What comes days later needs a message of WeChat's.
  clinic.get(consultFormApi.getTemplateIdList, ({ query }) =>
    query.authPagePath === 'pages/order/appointment/appointmentInfo'
      ? { needAuthorization: true, templateIdList: ['放号提醒', '就诊提醒'] }
      : { needAuthorization: false },
  )
  clinic.post(consultFormApi.subscribeMsgAuthResult, () => undefined)

  clinic.get(consultFormApi.getPatientInquiryInfo, ({ account, query, state }) => {
    const inquiry = inquiryFor(state, account, query)
    const { patientId, doctorId, orderId, inquiryId, inquiryType } = inquiry
    return {
      patientId,
      doctorId,
      orderId,
      inquiryId,
      inquiryType,
      inquiryComplete: !isWanted(state, inquiry, query.msgId),
      patientBaseInfoVO: baseInfo(state, account, inquiry),
      ...questionStep(state, inquiry),
      consultPicVO: { needStep: true, pictureInfoVO: pictureGroups(inquiry) },
    }
  })

  clinic.get(consultFormApi.isNotNeedWXNickname, () => true)
  clinic.get(consultFormApi.inquiryBindPatient, ({ account, query, state }) => {
    const inquiry = inquiryFor(state, account, query)
    const { orderId } = inquiry
    // Name and ID number must both match a patient of this account. The check for an empty
    // `idCard` keeps patients without a number from matching a request that has none either.
    const known = patientsOf(state, account).find(
      ({ nickName, idCard }) => idCard && idCard === query.idcard && nickName === query.name,
    )
    if (known) {
      inquiry.patientId = known.patientId
      // The order has to move to the known patient together with the inquiry, or the two would
      // name different people.
      state.consultOrders[orderId].patientId = known.patientId
    }
    return { patientId: inquiry.patientId, orderId, hasIdCard: Boolean(known) }
  })

  clinic.post(consultFormApi.updatePatientInquiryInfo, ({ account, body, state }) => {
    const inquiry = inquiryFor(state, account, body)
    // Checked before any kind of commit, so a sheet that is no longer wanted can't be changed.
    if (!isWanted(state, inquiry, body.msgId)) refuse(40051, '本次问诊无需再填写资料')
    if (body.commitType === 'PATIENT_INFO') {
      const { currentProgress, ...answers } = body.patientBaseInfoVO
      // Confirming is what moves the form on, even if the answers were left empty. The progress is
      // worked out after `take`, so that it already counts what was just stored in the record.
      inquiry.steps.push(currentProgress)
      take(state, inquiry, answers)
      return { progress: progressOf(state, account, inquiry) }
    }
    if (body.commitType === 'INQUIRY_INFO') takeAnswers(inquiry, body.selfInquiryAnswerVo.answers)
    if (body.commitType === 'CONSULT_PIC') {
      const { picDetailList } = body.consultPicParam
      // The new pictures replace the old ones as a whole: a kind that the commit leaves out is
      // gone afterwards, and if a kind comes twice, the last one counts.
      inquiry.pictures = Object.fromEntries(
        picDetailList.map(({ picType, picValues }) => [picType, picValues]),
      )
    }
    return {}
  })

  clinic.get(consultFormApi.getInquiryRecordList, ({ account, query, state }) =>
    formerSheets(state, inquiryFor(state, account, query), query),
  )
  // The id goes through `sheetOf` along with the account, as it does when an earlier sheet is
  // copied into a new one.
  clinic.get(consultFormApi.getInquiryQuestionnaire, ({ account, query, state }) => ({
    subject: questionsOf(sheetOf(state, account, query.inquiryId)),
  }))
})
