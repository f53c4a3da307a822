import { file, form, get, post } from '../endpoint'
import type {
  CampaignCoupon,
  CouponCheck,
  CouponClaim,
  CouponGroup,
  CouponListRequest,
  CouponReceipt,
  CouponRecord,
  FamilyCoupon,
  HerbGift,
  OrderCouponsRequest,
  ReceivedCoupon,
} from '../types/coupon'
import type {
  IdCardCheck,
  MedicalRecordReport,
  PatientInfoForm,
  PatientList,
  PatientListRequest,
  PhoneChange,
  SavedPatient,
  TriagePhoneChange,
} from '../types/patient'
import type {
  AppointmentRow,
  HerbOrderRow,
  MedicalRecord,
  MyDoctor,
  PatientPage,
  PersonalSettings,
  RecordPicture,
  UserCenterHome,
} from '../types/personal'

/** The patient's own records: patients, coupons, orders, appointments, medical records. */
export const patientCouponApi = {
  campaignCoupons: get<
    { ticketSource: string; act: string },
    { actName?: string; couponVOList?: CampaignCoupon[] }
  >('/patientApi/activityCoupon/couponList'),
  buyGetCouponListV2: post<OrderCouponsRequest, { result?: CouponRecord[] }>(
    '/patientApi/coupon/buyGetCouponListV2',
  ),
  buyGetCouponListV3: post<CouponListRequest, CouponGroup[]>('/patientApi/coupon/buyGetCouponListV3'),
  checkCouponStatus: get<{ couponId: string; orderType: string; diagnosisId?: string }, unknown>(
    '/patientApi/coupon/checkCouponStatus',
  ),
  checkCouponStatusV2: post<CouponCheck, unknown>('/patientApi/coupon/checkCouponStatusV2'),
  clickTicketMessage: get<void, null>('/patientApi/coupon/clickTicketMessage'),
  getCoupon: post<CouponClaim, ReceivedCoupon>('/patientApi/coupon/receive'),
  doctorRightFriendTicketPage: get<
    Omit<CouponReceipt, 'ticketSource' | 'sourceId'> & { doctorId: string },
    HerbGift
  >('/patientApi/activity/doctorRightFriendTicketPage'),
  relativesVIPCoupon: get<{ doctorId: string }, HerbGift>('/patientApi/activity/vipDoctorFriendTicketPage'),
  familyCouponReceivePage: get<CouponClaim, FamilyCoupon>('/patientApi/coupon/familyCouponReceivePage'),
  shareCoupon: get('/patientApi/coupon/shareCoupon'),
  logoutAPIURL: post<void, unknown>('/patientApi/passport/logout'),
  deleteMedical: post<{ prescPictureId: string }, unknown>('/patientApi/patientCenter/deleteMedical'),
  getAppointmentInfoList: get<PatientPage, { totalCount?: number; appointmentInfoList?: AppointmentRow[] }>(
    '/patientApi/patientCenter/getAppointmentInfoList',
  ),
  getHistoryMedicals: get<PatientPage, { totalNum?: number; recordList?: MedicalRecord[] }>(
    '/patientApi/patientCenter/getHistoryMedicals',
  ),
  getInquiryDetail: get('/patientApi/patientCenter/inquiryDetail'),
  getMedicalCasePage: get<{ patientId: string }, { entityPrescImages?: RecordPicture[] }>(
    '/patientApi/patientCenter/medicalCasePage',
  ),
  patientHerbOrders: get<{ patientId: string }, { orderDetailList?: HerbOrderRow[] }>(
    '/patientApi/patientCenter/patientHerbOrders',
  ),
  isSubscribeWechat: get('/patientApi/patientCenter/patientIsSubscribeWechat'),
  sendUploadImageMessage: post<MedicalRecordReport, unknown>(
    '/patientApi/patientCenter/sendUploadImageMessage',
  ),
  uploadEntityImage: file<{ imgUrl: string }>('/patientApi/patientCenter/uploadEntityImage'),
  triagePhoneSmsCode: post<{ telPhone: string }, unknown>(
    '/patientApi/patientTriage/getUpdateTriagePhoneSendSmsCode',
  ),
  updateTriagePhone: post<TriagePhoneChange, unknown>('/patientApi/patientTriage/updateTriagePhone'),
  secretPrescOrders: get<{ patientId: string }, HerbOrderRow[]>('/patientApi/secretPresc/secretPrescOrders'),
  /** without a patient the clinic chooses one */
  secretSanFuPrescOrders: get<
    { patientId: string },
    { orderDetailList?: HerbOrderRow[]; patientId?: string }
  >('/patientApi/secretPresc/secretSanFuPrescOrders'),
  checkValidIdCardInfo: post<IdCardCheck, unknown>('/patientApi/patient/checkValidIdCardInfo'),
  addPatientInfo: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/addPatientInfo'),
  addPatientInfoSendSmsCode: post('/patientApi/userCenter/addPatientInfoSendSmsCode'),
  editPatientInfo: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/editPatientInfo'),
  editPatientPhone: post<PhoneChange, unknown>('/patientApi/userCenter/editPatientPhone'),
  editPatientPhoneSendSmsCode: post('/patientApi/userCenter/editPatientPhoneSendSmsCode'),
  /** tells the doctor that the patient can be called now */
  fillPatientPhoneMsg: post<{ from: string; doctorId?: string; patientId?: string }, unknown>(
    '/patientApi/userCenter/fillPatientPhoneMsg',
  ),
  getAllPatientList: get<PatientListRequest, PatientList>('/patientApi/userCenter/getAllPatientList'),
  getCouponLabelById: get<{ couponId: string }, { popWindowText: string }>(
    '/patientApi/userCenter/getCouponLabelById',
  ),
  /** "1": the used ones, "2": the expired ones */
  getHistoryCouponList: get<{ historyType: '1' | '2' }, CouponRecord[]>(
    '/patientApi/userCenter/getHistoryCouponList',
  ),
  getMyCouponListV2: get<void, CouponGroup[]>('/patientApi/userCenter/getMyCouponListV2'),
  getMyDoctorList: get<void, MyDoctor[]>('/patientApi/userCenter/getMyDoctorList'),
  getUserCenterInfo: get<void, UserCenterHome>('/patientApi/userCenter/homePage'),
  /** refused with the reasons as data */
  deleteUser: form<void, unknown>('/patientApi/userCenter/deleteUser'),
  getSettings: get<void, PersonalSettings | undefined>('/patientApi/userCenter/setting/get'),
  updateSettings: post<PersonalSettings, unknown>('/patientApi/userCenter/setting/update'),
  /** whether the patient's data may still be changed */
  isLimit: get<{ patientId: string }, boolean>('/patientApi/userCenter/ifNotArrivalChangeCountLimit'),
}
