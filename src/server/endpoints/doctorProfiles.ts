/*
 * Binds the server paths behind a doctor's profile to typed calls, nearly all of them `get`; only
 * `collectDoctor` and `updateRecommendDoctorMessage` post. Lists continue in three ways: by
 * `pageNo`, by the `sortScore` of the last reply, or by `from` in `InquiryListQuery`. Many paths
 * stand in `doctorConsultApi` as well, so a changed request type belongs in both tables.
 */
import { get, post } from '../endpoint'
import type { ServiceEntryStatus } from '../types/doctor'
import type {
  AgreedPrescription,
  DoctorArticle,
  DoctorBrief,
  DoctorDuty,
  DoctorInfo,
  DoctorNotice,
  DoctorServiceData,
  HerbFieldActivity,
  InquiryRecordList,
  InquirySummary,
  ListReply,
  ServiceTab,
  ThankfulLetter,
} from '../types/doctorProfile'
import type { StudioMembers } from '../types/studio'

/**
 * Asks `list` for records, without a page number or size. Leave `from` out at first; if the last
 * record received has the `itemId` 'c', send 'c' next, with the other fields unchanged. `label`
 * must be given even for all records, unlike `labelName` in `CommentQuery`. `list` adds an
 * optional `sign` on its own, so code that builds this query needn't supply it.
 */
export interface InquiryListQuery {
  /**
   * Text only, although `getServiceEntryStatus` in the same table takes a number too. The `label`
   * call needs the same id for its summary to match the records. When the doctor changes, drop
   * `from`: it names a record of the former list.
   */
  doctorId: string
  /** "top": the few on the doctor's profile */
  queryType: 'top' | 'list'
  /** empty for all */
  label: string
  /** `itemId` of the last record that is there already */
  from?: string
}

/** The pages on which patients read who a doctor is. */
export const doctorProfilesApi = {
  getCommonDoctorInfo: get<{ doctorId: string; entryType?: string }, DoctorBrief>(
    '/patientApi/doctor/getCommonDoctorInfo',
  ),
  getNewDoctorDutyInfo: get<{ doctorId: string }, DoctorDuty>('/patientApi/doctor/getNewDoctorDutyInfo'),
  getServiceEntryStatus: get<{ doctorId: number | string; entryType?: string }, ServiceEntryStatus>(
    '/patientApi/doctor/getServiceEntryStatus',
  ),
  getV2ServiceEntryStatus: get<
    { doctorId: string; entryType: string; act: string },
    { entryServices?: ServiceTab[] }
  >('/patientApi/doctor/getV2ServiceEntryStatus'),
  listArticlesAndVideos: get<
    { doctorId: string; pageSize: number; sortScore: number | string },
    { result?: DoctorArticle[]; sortScore?: number | string; totalCount: number; hasNext: boolean }
  >('/patientApi/doctor/listArticlesAndVideos'),
  listThankfulLetter: get<
    { doctorId: string; pageNo: number; pageSize: number; commentId: string },
    ListReply<ThankfulLetter>
  >('/patientApi/doctor/listThankfulLetter'),
  getNoticeDetail: get<{ noticeId: string; doctorId: string }, DoctorNotice>(
    '/patientApi/doctorNotice/getNoticeDetail',
  ),
  listDoctorNotice: get<
    { doctorId: string; pageNo: number; pageSize: number; type?: number; entryType?: string },
    ListReply<DoctorNotice>
  >('/patientApi/doctorNotice/listDoctorNotice'),
  getStudioMembersInfo: get<{ doctorId: string }, StudioMembers>(
    '/patientApi/famousDoctor/getStudioMembersInfo',
  ),
  /** the patient looks at the doctor whom the triage recommended */
  updateRecommendDoctorMessage: post<{ msgId: string; doctorId: string; triageDoctorId: string }, unknown>(
    '/patientApi/patientTriage/updateRecommendDoctorMessage',
  ),
  collectDoctor: post<{ doctorId: string; target: 0 | 1; entryType: string }, number>(
    '/patientApi/search/doctor/focus',
  ),
  getDoctorSecretPrescList: get<
    { doctorId: string; pageNo?: number; pageSize?: number },
    ListReply<AgreedPrescription>
  >('/patientApi/secretPresc/getDoctorSecretPrescList'),
  getNewDoctorInfo: get<{ doctorId: string; patientId?: string }, DoctorInfo>(
    '/patientApi/v2/doctor/doctorInfo',
  ),
  getDoctorServiceEntryList: get<{ doctorId: string; act: string }, DoctorServiceData>(
    '/patientApi/v2/doctor/getDoctorServiceEntryList',
  ),
  label: get<{ doctorId: string }, InquirySummary>('/patientApi/v2/doctor/inquiryLabel'),
  list: get<InquiryListQuery & { sign?: string }, InquiryRecordList>('/patientApi/v2/doctor/inquiryList'),
  doctorHerbActivities: get<{ doctorId: string }, { pharmacyFarmingActivity?: HerbFieldActivity }>(
    '/patientApi/v2/doctor/listDoctorActivities',
  ),
}
