import { form, get, post, refusing, withData } from '../endpoint'
import type {
  FormerSheets,
  InquiryQuestion,
  IntakeIds,
  PictureStep,
  QuestionStep,
  StepAnswers,
  StepPictures,
} from '../types/inquiry'

/** What the next page needs of the clinic. */
export interface NextStep {
  doctorId?: string
  patientId?: string
  msgId?: string
  orderId?: string
  topicId?: string
  isQuick?: boolean
  isVideoOrder?: boolean
}

/** By these the clinic names the page that comes next, also when all is told. */
export const stepRefusals = {
  TO_CHAT: withData<NextStep>(140001),
  TO_PATIENT: withData<NextStep>(140009),
  TO_QUESTIONS: withData<NextStep>(140010),
  TO_PICTURES: withData<NextStep>(140011),
  /** to a question between consultations */
  TO_ASK: withData<NextStep>(140013),
}
export type StepName = keyof typeof stepRefusals

/** The steps of the older form: the same sheet, filled in page by page. */
export const olderIntakeApi = {
  browseInquiryQuestionnaire: get<Partial<Record<string, string>>, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/browseInquiryQuestionna',
  ),
  chooseNewInquiry: form<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/patient/chooseNewInquiry',
  ),
  fillConsultPic: refusing(
    post<StepPictures & Omit<IntakeIds, 'msgId'>, unknown>('/patientApi/patient/fillConsultPic'),
    stepRefusals,
  ),
  getInquirySheet: refusing(
    get<Partial<Record<string, string | boolean>>, QuestionStep>(
      '/patientApi/patient/getInquiryQuestionnaire',
    ),
    stepRefusals,
  ),
  /** whose sheet it is */
  getJumpInfo: get<Partial<Record<string, string>>, { patientName?: string; sex?: string; age?: string }>(
    '/patientApi/patient/getJumpInfo',
  ),
  inquiryRecordList: get<
    { msgId: string; patientId: string; pageNo: number; pageSize: number },
    FormerSheets
  >('/patientApi/patient/inquiryRecordList'),
  jumpConsultPic: refusing(get<IntakeIds, unknown>('/patientApi/patient/jumpConsultPic'), stepRefusals),
  jumpInquiry: get<Omit<IntakeIds, 'isVideoOrder'>, unknown>('/patientApi/patient/jumpInquiryQuestionna'),
  selfInquiryPatientPic: refusing(
    get<IntakeIds & { source: 'online' }, PictureStep>('/patientApi/patient/selfInquiryPatientPic'),
    stepRefusals,
  ),
  submitInquiry: refusing(
    form<StepAnswers, unknown>('/patientApi/patient/submitInquiryQuestionnaireAnswer'),
    {
      ...stepRefusals,
      /** to the state of a video consultation */
      TO_VIDEO: withData<NextStep>(160002),
    },
  ),
  submitPatientInquiryPic: refusing(
    post<StepPictures & { orderId: string }, unknown>('/patientApi/quickConsult/submitPatientInquiryPic'),
    stepRefusals,
  ),
}
