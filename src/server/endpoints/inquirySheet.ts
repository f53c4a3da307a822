/*
 * Declares the calls behind the intake steps (patient, questions, pictures) and the triage talk,
 * using `form` and `file` besides `get` and `post` where answers or pictures are sent. `socketUrl`
 * is the exception: a plain string, not a call, and its closing slash lets the id follow directly,
 * so patient 42 gives `/hisWebsocket/ws/triage/ai/chatMsg/patient/42`. Codes have to be read
 * together with their call: 140001 sends the patient to another page from `getInquirySheet` and
 * `selfInquiryPatientPic`, but from `updateInfo` it means that the talk is open already.
 */
import { file, form, get, post } from '../endpoint'
import type {
  FormerSheets,
  InquiryQuestion,
  IntakeIds,
  PictureStep,
  QuestionStep,
  StepAnswers,
  StepPictures,
} from '../types/inquiry'
import type {
  Feedback,
  PasteDays,
  PasteQuestion,
  StepPatient,
  StepPatientReply,
  StepPatientRequest,
  StepPatientUpdate,
} from '../types/patientStep'
import type { PatientList, StudioVisitForm, StudioVisitPatient, StudioVisitRequest } from '../types/patient'
import type { TriageAnswer, TriageTalk } from '../types/triage'
import type { StoredInquiryPicture } from './upload'

/** The messages that the clinic would like to send about what a page does. */
export interface MessageTemplates {
  /**
   * May be absent, which is not the same as false: a strict comparison with false misses
   * undefined, while a test for truth treats both alike. `getTemplateIdList` asks for it by
   * `authPagePath`, so an answer holds for the page that was asked about.
   */
  needAuthorization?: boolean
  /**
   * Optional independently of `needAuthorization`: the type allows `{ needAuthorization: true }`
   * with no list at all, and an empty list as well. Check both fields before using the ids, since
   * reading the length of a missing list would throw.
   */
  templateIdList?: string[]
}

/** The intake steps and the AI symptom triage. */
export const inquirySheetApi = {
  /** a socket; the patient's id follows */
  socketUrl: '/hisWebsocket/ws/triage/ai/chatMsg/patient/',
  confirmDoctorUplaod: get<{ prescPictureId: string; confirm: boolean }, unknown>(
    '/patientApi/chat/confirmDoctorUplaod',
  ),
  judgeDoctorUploadExpire: get<{ prescPictureId: string }, { imgUrl: string }>(
    '/patientApi/chat/judgeDoctorUploadExpire',
  ),
  meetPatientInfo: get<StudioVisitRequest, StudioVisitPatient>('/patientApi/meet/meetPatientInfo'),
  /** code 140031: with a `StudioVisitRecordDue` */
  submitMeetPatientInfo: post<StudioVisitForm, unknown>('/patientApi/meet/submitMeetPatientInfo'),
  browseInquiryQuestionna: get<Partial<Record<string, string>>, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/browseInquiryQuestionna',
  ),
  chooseNewInquiry: form<{ doctorId: string; patientId: string }, unknown>(
    '/patientApi/patient/chooseNewInquiry',
  ),
  fillConsultPic: post<StepPictures & Omit<IntakeIds, 'msgId'>, unknown>(
    '/patientApi/patient/fillConsultPic',
  ),
  feedBackContent: get<{ doctorId: string; patientId: string }, Feedback>(
    '/patientApi/patient/getFeedBackContentForInquiry',
  ),
  getPasteAskInfo: get<{ doctorId: string }, PasteQuestion>('/patientApi/patient/getPasteAskInfo'),
  submitPasteAskInfo: post<{ doctorId: string; patientId: string } & PasteDays, unknown>(
    '/patientApi/patient/submitPasteAskInfo',
  ),
  inquiryCanSwith: get<{ doctorId: string }, Pick<PatientList, 'patientList'>>(
    '/patientApi/patient/getInquiryCanSwithPatientList',
  ),
  /** 140001, 140009, 140011: another page is due */
  getInquirySheet: get<Partial<Record<string, string | boolean>>, QuestionStep>(
    '/patientApi/patient/getInquiryQuestionnaire',
  ),
  inquiryRecordListAPI: get<
    { msgId: string; patientId: string; pageNo: number; pageSize: number },
    FormerSheets
  >('/patientApi/patient/inquiryRecordList'),
  jumpConsultPic: get<IntakeIds, unknown>('/patientApi/patient/jumpConsultPic'),
  jumpInquiry: get<Omit<IntakeIds, 'isVideoOrder'>, unknown>('/patientApi/patient/jumpInquiryQuestionna'),
  selfMsg: get<StepPatientRequest, StepPatient>('/patientApi/patient/selfInquiryPatientMessage'),
  /** 140001, 140009, 140010: another page is due */
  selfInquiryPatientPic: get<IntakeIds & { source: 'online' }, PictureStep>(
    '/patientApi/patient/selfInquiryPatientPic',
  ),
  submitInquiry: form<StepAnswers, unknown>('/patientApi/patient/submitInquiryQuestionnaireAnswer'),
  submitInquiryTemp: form('/patientApi/patient/submitInquiryQuestionnaireAnswerTemp'),
  updateFaceInquiryImg: file<{ imgUrl: StoredInquiryPicture }>('/patientApi/patient/updateFaceInquiryImg'),
  /** 140001: the talk is open already */
  updateInfo: post<StepPatientUpdate, StepPatientReply>('/patientApi/patient/updatePatientInfo'),
  updateInquiryImg: file<{ imgUrl: StoredInquiryPicture }>('/patientApi/patient/updateTongueInquiryImg'),
  getMessageList: post<{ pageSize: number; local: string }, TriageTalk>(
    '/patientApi/triageCenter/ai/chatMessageList',
  ),
  recommendClick: post<{ doctorId: string; orderId: string }, unknown>(
    '/patientApi/triageCenter/ai/recommendClick',
  ),
  sendChatMsg: post<TriageAnswer, unknown>('/patientApi/triageCenter/ai/sendChatMsg'),
  uploadImage: file<{ url: string }>('/patientApi/triageCenter/ai/uploadTongueImage'),
  getTemplateIdList: get<{ authPagePath: string }, MessageTemplates>(
    '/patientApi/userCenter/getSubscribeTemplateIdList',
  ),
}
