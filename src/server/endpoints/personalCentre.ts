import { form, get, post, refusing } from '../endpoint'
import type { ListReply } from '../types/doctorProfile'
import type {
  AppointmentRow,
  GuidanceOrder,
  HerbOrderRow,
  InquiryRecord,
  MedicalRecord,
  MyDoctor,
  PatientPage,
  PersonalSettings,
  RecordPicture,
  UserCenterHome,
} from '../types/personal'

/** What an account has at the clinic, gathered from all areas. */
export const personalCentreApi = {
  /** a form by its own id, or in a quick consultation by that of the order */
  inquiryDetail: get<{ snapshotId: string; orderId?: string }, InquiryRecord>(
    '/inquiryApi/inquiry/inquiryDetail',
  ),
  getOrderList: get<{ pageNo: number; pageSize: number }, ListReply<GuidanceOrder>>(
    '/patientApi/guidance/order/getOrderList',
  ),
  deleteMedical: post<{ prescPictureId: string }, unknown>('/patientApi/patientCenter/deleteMedical'),
  getAppointmentInfoList: get<PatientPage, { totalCount?: number; appointmentInfoList?: AppointmentRow[] }>(
    '/patientApi/patientCenter/getAppointmentInfoList',
  ),
  getHistoryMedicals: get<PatientPage, { totalNum?: number; recordList?: MedicalRecord[] }>(
    '/patientApi/patientCenter/getHistoryMedicals',
  ),
  getMedicalCasePage: get<{ patientId: string }, { entityPrescImages?: RecordPicture[] }>(
    '/patientApi/patientCenter/medicalCasePage',
  ),
  patientHerbOrders: get<{ patientId: string }, { orderDetailList?: HerbOrderRow[] }>(
    '/patientApi/patientCenter/patientHerbOrders',
  ),
  secretPrescOrders: get<{ patientId: string }, HerbOrderRow[]>('/patientApi/secretPresc/secretPrescOrders'),
  /** without a patient the clinic chooses one */
  secretSanFuPrescOrders: get<
    { patientId: string },
    { orderDetailList?: HerbOrderRow[]; patientId?: string }
  >('/patientApi/secretPresc/secretSanFuPrescOrders'),
  /** refused with the reasons as data */
  deleteUser: form<void, unknown>('/patientApi/userCenter/deleteUser'),
  getMyDoctorList: get<void, MyDoctor[]>('/patientApi/userCenter/getMyDoctorList'),
  getUserCenterInfo: refusing(get<void, UserCenterHome>('/patientApi/userCenter/homePage'), {
    /** The clinic knows nobody by this login. */
    NOBODY: 110023,
  }),
  getSettings: get<void, PersonalSettings | undefined>('/patientApi/userCenter/setting/get'),
  updateSettings: post<PersonalSettings, unknown>('/patientApi/userCenter/setting/update'),
}
