import { endpoint } from '../endpoint'
import type { StudioVisitForm, StudioVisitPatient, StudioVisitRequest } from '../types/patient'

/** The intake steps and the AI symptom triage. */
export const inquirySheetApi = {
  /** a socket; the patient's id follows */
  socketUrl: '/hisWebsocket/ws/triage/ai/chatMsg/patient/',
  confirmDoctorUplaod: '/patientApi/chat/confirmDoctorUplaod',
  judgeDoctorUploadExpire: '/patientApi/chat/judgeDoctorUploadExpire',
  /** takes a file */
  uploadEntityImage: '/patientApi/medicineInsurance/jzmz/uploadEntityImage',
  meetPatientInfo: endpoint<StudioVisitRequest, StudioVisitPatient>('/patientApi/meet/meetPatientInfo'),
  /** code 140031: with a `StudioVisitRecordDue` */
  submitMeetPatientInfo: endpoint<StudioVisitForm, unknown>('/patientApi/meet/submitMeetPatientInfo'),
  browseInquiryQuestionna: '/patientApi/patient/browseInquiryQuestionna',
  /** posted as a form */
  chooseNewInquiry: '/patientApi/patient/chooseNewInquiry',
  fillConsultPic: '/patientApi/patient/fillConsultPic',
  feedBackContent: '/patientApi/patient/getFeedBackContentForInquiry',
  inquiryCanSwith: '/patientApi/patient/getInquiryCanSwithPatientList',
  getInquirySheet: '/patientApi/patient/getInquiryQuestionnaire',
  inquiryRecordListAPI: '/patientApi/patient/inquiryRecordList',
  jumpConsultPic: '/patientApi/patient/jumpConsultPic',
  jumpInquiry: '/patientApi/patient/jumpInquiryQuestionna',
  selfMsg: '/patientApi/patient/selfInquiryPatientMessage',
  selfInquiryPatientPic: '/patientApi/patient/selfInquiryPatientPic',
  /** posted as a form */
  submitInquiry: '/patientApi/patient/submitInquiryQuestionnaireAnswer',
  /** posted as a form */
  submitInquiryTemp: '/patientApi/patient/submitInquiryQuestionnaireAnswerTemp',
  /** takes a file */
  updateFaceInquiryImg: '/patientApi/patient/updateFaceInquiryImg',
  updateInfo: '/patientApi/patient/updatePatientInfo',
  /** takes a file */
  updateInquiryImg: '/patientApi/patient/updateTongueInquiryImg',
  getMessageList: '/patientApi/triageCenter/ai/chatMessageList',
  recommendClick: '/patientApi/triageCenter/ai/recommendClick',
  sendChatMsg: '/patientApi/triageCenter/ai/sendChatMsg',
  /** takes a file */
  uploadImage: '/patientApi/triageCenter/ai/uploadTongueImage',
  getTemplateIdList: '/patientApi/userCenter/getSubscribeTemplateIdList',
}
