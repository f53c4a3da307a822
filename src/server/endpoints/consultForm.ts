import { get, post } from '../endpoint'
import type {
  ConsultStep,
  FormerSheets,
  InquiryCommit,
  InquiryQuestion,
  InquiryRequest,
  PatientInquiryInfo,
} from '../types/inquiry'

/** The messages that the clinic would like to send about what a page does. */
export interface MessageTemplates {
  needAuthorization?: boolean
  templateIdList?: string[]
}

/** What patients tell before a consultation begins: who is ill, what hurts, what tongue and face look like. */
export const consultFormApi = {
  getPatientInquiryInfo: get<InquiryRequest, PatientInquiryInfo>('/inquiryApi/inquiry/getPatientInquiryInfo'),
  /** answers with the new list of steps where the commit was one of them */
  updatePatientInquiryInfo: post<InquiryCommit, { progress?: ConsultStep[] }>(
    '/inquiryApi/inquiry/updatePatientInquiryInfo',
  ),
  getInquiryQuestionnaire: get<{ inquiryId: string; orderId: string }, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/getInquiryByInquiryId',
  ),
  getInquiryRecordList: get<
    {
      inquirySubjectId: string
      inquiryVersion: string
      orderId: string
      pageNo: number
      pageSize: number
    },
    FormerSheets
  >('/patientApi/patient/newInquiryRecordList'),
  getTemplateIdList: get<{ authPagePath: string }, MessageTemplates>(
    '/patientApi/userCenter/getSubscribeTemplateIdList',
  ),
  /** finds the patient of a shared link by name and number, and gives them its order */
  inquiryBindPatient: get<
    { name: string; doctorId: string; idcard: string; msgId: string },
    { patientId: string; orderId: string; hasIdCard: boolean }
  >('/patientApi/userCenter/matchPatientOnNameAndBindingOrder'),
  /** whether the clinic knows the account's name and picture at WeChat */
  isNotNeedWXNickname: get<void, boolean>('/patientApi/userCenter/patient/hasWxUserInfo'),
  subscribeMsgAuthResult: post('/patientApi/wechat/miniProgram/subscribeMsgAuthResult'),
}
