import { form, get, post } from '../endpoint'
import type {
  FormerSheets,
  InquiryQuestion,
  IntakeIds,
  PictureStep,
  QuestionStep,
  StepAnswers,
  StepPictures,
} from '../types/inquiry'

/** The steps of the older form: the same sheet, filled in page by page. */
export const olderIntakeApi = {
  browseInquiryQuestionnaire: get<Partial<Record<string, string>>, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/browseInquiryQuestionna',
  ),
  chooseNewInquiry: form<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/patient/chooseNewInquiry',
  ),
  fillConsultPic: post<StepPictures & Omit<IntakeIds, 'msgId'>, unknown>(
    '/patientApi/patient/fillConsultPic',
  ),
  /** 140001, 140009, 140011: another page is due */
  getInquirySheet: get<Partial<Record<string, string | boolean>>, QuestionStep>(
    '/patientApi/patient/getInquiryQuestionnaire',
  ),
  /** whose sheet it is */
  getJumpInfo: get<Partial<Record<string, string>>, { patientName?: string; sex?: string; age?: string }>(
    '/patientApi/patient/getJumpInfo',
  ),
  inquiryRecordList: get<
    { msgId: string; patientId: string; pageNo: number; pageSize: number },
    FormerSheets
  >('/patientApi/patient/inquiryRecordList'),
  jumpConsultPic: get<IntakeIds, unknown>('/patientApi/patient/jumpConsultPic'),
  jumpInquiry: get<Omit<IntakeIds, 'isVideoOrder'>, unknown>('/patientApi/patient/jumpInquiryQuestionna'),
  /** 140001, 140009, 140010: another page is due */
  selfInquiryPatientPic: get<IntakeIds & { source: 'online' }, PictureStep>(
    '/patientApi/patient/selfInquiryPatientPic',
  ),
  submitInquiry: form<StepAnswers, unknown>('/patientApi/patient/submitInquiryQuestionnaireAnswer'),
  submitPatientInquiryPic: post<StepPictures & { orderId: string }, unknown>(
    '/patientApi/quickConsult/submitPatientInquiryPic',
  ),
}
