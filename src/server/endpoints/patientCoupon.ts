import { file, get, post } from '../endpoint'
import type { CouponCheck, CouponGroup, CouponListRequest } from '../types/coupon'
import type {
  IdCardCheck,
  PatientInfoForm,
  PatientList,
  PatientListRequest,
  SavedPatient,
} from '../types/patient'

/** The patient's own records: patients, coupons, orders, appointments, medical records. */
export const patientCouponApi = {
  pasteConsultJudge2024: get('/patientApi/activity/pasteConsultJudge2024'),
  buyGetCouponListV2: post('/patientApi/coupon/buyGetCouponListV2'),
  buyGetCouponListV3: post<CouponListRequest, CouponGroup[]>('/patientApi/coupon/buyGetCouponListV3'),
  checkCouponStatus: get('/patientApi/coupon/checkCouponStatus'),
  checkCouponStatusV2: post<CouponCheck, unknown>('/patientApi/coupon/checkCouponStatusV2'),
  clickTicketMessage: get('/patientApi/coupon/clickTicketMessage'),
  shareCoupon: get('/patientApi/coupon/shareCoupon'),
  logoutAPIURL: post('/patientApi/passport/logout'),
  deleteMedical: post('/patientApi/patientCenter/deleteMedical'),
  getAppointmentInfoList: get('/patientApi/patientCenter/getAppointmentInfoList'),
  getHistoryMedicals: get('/patientApi/patientCenter/getHistoryMedicals'),
  getInquiryDetail: get('/patientApi/patientCenter/inquiryDetail'),
  getMedicalCasePage: get('/patientApi/patientCenter/medicalCasePage'),
  patientHerbOrders: get('/patientApi/patientCenter/patientHerbOrders'),
  isSubscribeWechat: get('/patientApi/patientCenter/patientIsSubscribeWechat'),
  sendUploadImageMessage: post('/patientApi/patientCenter/sendUploadImageMessage'),
  uploadEntityImage: file('/patientApi/patientCenter/uploadEntityImage'),
  triagePhoneSmsCode: post('/patientApi/patientTriage/getUpdateTriagePhoneSendSmsCode'),
  updateTriagePhone: post('/patientApi/patientTriage/updateTriagePhone'),
  secretPrescOrders: get('/patientApi/secretPresc/secretPrescOrders'),
  secretSanFuPrescOrders: get('/patientApi/secretPresc/secretSanFuPrescOrders'),
  checkValidIdCardInfo: post<IdCardCheck, unknown>('/patientApi/patient/checkValidIdCardInfo'),
  addPatientInfo: post('/patientApi/userCenter/addPatientInfo'),
  addPatientInfoSendSmsCode: post('/patientApi/userCenter/addPatientInfoSendSmsCode'),
  editPatientInfo: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/editPatientInfo'),
  editPatientPhone: post('/patientApi/userCenter/editPatientPhone'),
  editPatientPhoneSendSmsCode: post('/patientApi/userCenter/editPatientPhoneSendSmsCode'),
  fillPatientPhoneMsg: post('/patientApi/userCenter/fillPatientPhoneMsg'),
  getAllPatientList: get<PatientListRequest, PatientList>('/patientApi/userCenter/getAllPatientList'),
  getCouponLabelById: get('/patientApi/userCenter/getCouponLabelById'),
  getHistoryCouponList: get('/patientApi/userCenter/getHistoryCouponList'),
  getMyCouponListV2: get('/patientApi/userCenter/getMyCouponListV2'),
  getMyDoctorList: get('/patientApi/userCenter/getMyDoctorList'),
  getUserCenterInfo: get('/patientApi/userCenter/homePage'),
  /** whether the patient's data may still be changed */
  isLimit: get<{ patientId: string }, boolean>('/patientApi/userCenter/ifNotArrivalChangeCountLimit'),
}
