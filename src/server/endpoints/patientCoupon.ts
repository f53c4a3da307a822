import { endpoint } from '../endpoint'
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
  pasteConsultJudge2024: '/patientApi/activity/pasteConsultJudge2024',
  buyGetCouponListV2: '/patientApi/coupon/buyGetCouponListV2',
  buyGetCouponListV3: endpoint<CouponListRequest, CouponGroup[]>('/patientApi/coupon/buyGetCouponListV3'),
  checkCouponStatus: '/patientApi/coupon/checkCouponStatus',
  checkCouponStatusV2: endpoint<CouponCheck, unknown>('/patientApi/coupon/checkCouponStatusV2'),
  clickTicketMessage: '/patientApi/coupon/clickTicketMessage',
  shareCoupon: '/patientApi/coupon/shareCoupon',
  logoutAPIURL: '/patientApi/passport/logout',
  deleteMedical: '/patientApi/patientCenter/deleteMedical',
  getAppointmentInfoList: '/patientApi/patientCenter/getAppointmentInfoList',
  getHistoryMedicals: '/patientApi/patientCenter/getHistoryMedicals',
  getInquiryDetail: '/patientApi/patientCenter/inquiryDetail',
  getMedicalCasePage: '/patientApi/patientCenter/medicalCasePage',
  patientHerbOrders: '/patientApi/patientCenter/patientHerbOrders',
  isSubscribeWechat: '/patientApi/patientCenter/patientIsSubscribeWechat',
  sendUploadImageMessage: '/patientApi/patientCenter/sendUploadImageMessage',
  /** takes a file */
  uploadEntityImage: '/patientApi/patientCenter/uploadEntityImage',
  triagePhoneSmsCode: '/patientApi/patientTriage/getUpdateTriagePhoneSendSmsCode',
  updateTriagePhone: '/patientApi/patientTriage/updateTriagePhone',
  secretPrescOrders: '/patientApi/secretPresc/secretPrescOrders',
  secretSanFuPrescOrders: '/patientApi/secretPresc/secretSanFuPrescOrders',
  checkValidIdCardInfo: endpoint<IdCardCheck, unknown>('/patientApi/patient/checkValidIdCardInfo'),
  addPatientInfo: '/patientApi/userCenter/addPatientInfo',
  addPatientInfoSendSmsCode: '/patientApi/userCenter/addPatientInfoSendSmsCode',
  editPatientInfo: endpoint<PatientInfoForm, SavedPatient>('/patientApi/userCenter/editPatientInfo'),
  editPatientPhone: '/patientApi/userCenter/editPatientPhone',
  editPatientPhoneSendSmsCode: '/patientApi/userCenter/editPatientPhoneSendSmsCode',
  fillPatientPhoneMsg: '/patientApi/userCenter/fillPatientPhoneMsg',
  getAllPatientList: endpoint<PatientListRequest, PatientList>('/patientApi/userCenter/getAllPatientList'),
  getCouponLabelById: '/patientApi/userCenter/getCouponLabelById',
  getHistoryCouponList: '/patientApi/userCenter/getHistoryCouponList',
  getMyCouponListV2: '/patientApi/userCenter/getMyCouponListV2',
  getMyDoctorList: '/patientApi/userCenter/getMyDoctorList',
  getUserCenterInfo: '/patientApi/userCenter/homePage',
  /** whether the patient's data may still be changed */
  isLimit: endpoint<{ patientId: string }, boolean>('/patientApi/userCenter/ifNotArrivalChangeCountLimit'),
}
