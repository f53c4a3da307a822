import { inquiryInfoApi } from '@/server/endpoints/inquiryInfo'
import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import type { ConsultStep, PatientBaseInfo } from '@/server/types/inquiry'
import { area, type State } from '../clinic.ts'
import { inquiryFor, pictureGroups, type Inquiry } from '../inquiries.ts'
import {
  formerInquiries,
  formerSheets,
  questionsOf,
  questionStep,
  sheetOf,
  takeAnswers,
} from '../questions.ts'
import { patientRecord } from './patients.ts'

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

/** Up to the first step that the patient hasn't confirmed. */
const progressOf = ({ steps: confirmed }: Inquiry): ConsultStep[] =>
  steps.slice(0, steps.findIndex(step => step === 'done' || !confirmed.includes(step)) + 1)

function baseInfo(state: State, inquiry: Inquiry): PatientBaseInfo {
  const { nickName, sex, birthday, ageStr, idCardType, idCard, guardian, profileType, ...patient } =
    patientRecord(state.patients[inquiry.patientId])
  return {
    progress: progressOf(inquiry),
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
    consultPhone: patient.phoneNumber,
    ...inquiry.answers,
  }
}

/** What patients tell before a consultation begins: who is ill, what hurts, what tongue and face look like. */
export default area(clinic => {
  clinic.seed('inquiries', formerInquiries)

  // The app announces the doctor's answer by itself: it needs no message of WeChat's.
  clinic.get(inquirySheetApi.getTemplateIdList, () => ({ needAuthorization: false }))

  clinic.get(inquiryInfoApi.getPatientInquiryInfo, ({ account, query, state }) => {
    const inquiry = inquiryFor(state, account, { orderId: query.orderId })
    const { patientId, doctorId, orderId, inquiryId, inquiryType } = inquiry
    return {
      patientId,
      doctorId,
      orderId,
      inquiryId,
      inquiryType,
      inquiryComplete: !state.consultOrders[orderId].formDue,
      patientBaseInfoVO: baseInfo(state, inquiry),
      ...questionStep(state, inquiry),
      consultPicVO: { needStep: true, pictureInfoVO: pictureGroups(inquiry) },
    }
  })

  clinic.post(inquiryInfoApi.updatePatientInquiryInfo, ({ account, body, state }) => {
    const inquiry = inquiryFor(state, account, body)
    if (body.commitType === 'PATIENT_INFO') {
      const { currentProgress, ...answers } = body.patientBaseInfoVO
      inquiry.steps.push(currentProgress)
      Object.assign(inquiry.answers, answers)
      return { progress: progressOf(inquiry) }
    }
    if (body.commitType === 'INQUIRY_INFO') takeAnswers(inquiry, body.selfInquiryAnswerVo.answers)
    if (body.commitType === 'CONSULT_PIC') {
      const { picDetailList } = body.consultPicParam
      inquiry.pictures = Object.fromEntries(
        picDetailList.map(({ picType, picValues }) => [picType, picValues]),
      )
    }
    return {}
  })

  clinic.get(inquiryInfoApi.getInquiryRecordList, ({ account, query, state }) =>
    formerSheets(state, inquiryFor(state, account, query), query),
  )
  clinic.get(inquiryInfoApi.getInquiryQuestionnaire, ({ account, query, state }) => ({
    subject: questionsOf(sheetOf(state, account, query.inquiryId)),
  }))
})
