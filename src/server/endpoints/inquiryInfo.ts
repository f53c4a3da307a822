import { get, post } from '../endpoint'
import type {
  ConsultStep,
  FormerSheets,
  IllnessRecord,
  InquiryCommit,
  InquiryQuestion,
  InquiryRequest,
  NewSnapshot,
  PatientInquiryInfo,
  SnapshotRequest,
} from '../types/inquiry'
import type { InquiryRecord } from '../types/personal'
import type { PatientDetail } from '../types/patient'

/** What the doctor has to know before a consultation, step by step. */
export const inquiryInfoApi = {
  getPatientInquiryInfo: get<InquiryRequest, PatientInquiryInfo>('/inquiryApi/inquiry/getPatientInquiryInfo'),
  /** finds the patient of a shared link by name and number, and gives them its order */
  inquiryBindPatient: get<
    { name: string; doctorId: string; idcard: string; msgId: string },
    { patientId: string; orderId: string; hasIdCard: boolean }
  >('/patientApi/userCenter/matchPatientOnNameAndBindingOrder'),
  /** whether the clinic knows the account's name and picture at WeChat */
  isNotNeedWXNickname: get<void, boolean>('/patientApi/userCenter/patient/hasWxUserInfo'),
  /** answers with the new list of steps where the commit was one of them */
  updatePatientInquiryInfo: post<InquiryCommit, { progress?: ConsultStep[] }>(
    '/inquiryApi/inquiry/updatePatientInquiryInfo',
  ),
  getPatientDetail: get<{ orderId: string }, PatientDetail>('/patientApi/patient/getPatientDetail'),
  /** code 170002: doctor and patient talk already */
  ceateConsultSnapshot: post<SnapshotRequest, NewSnapshot>('/patientApi/patient/createInquiry'),
  getHistoryInquiry: get<
    { nowPage: number; pageSize: number },
    { totalNum: number; result?: IllnessRecord[] }
  >('/patientApi/patient/historySnapshotList'),
  /** the consultation that a patient and a doctor have */
  getOrderInfo: get<
    { doctorId: string; orderType: string; patientId: string },
    { hasConsulting: boolean; orderType?: string; orderId?: string } | undefined
  >('/patientApi/patient/getConsultingOrder'),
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
  getInquiryQuestionnaire: get<{ inquiryId: string; orderId: string }, { subject?: InquiryQuestion[] }>(
    '/patientApi/patient/getInquiryByInquiryId',
  ),
  /** a form by its own id, or in a quick consultation by that of the order */
  inquiryDetail: get<{ snapshotId: string; orderId?: string }, InquiryRecord>(
    '/inquiryApi/inquiry/inquiryDetail',
  ),
}
