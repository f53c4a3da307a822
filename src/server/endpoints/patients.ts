import { get, post, refusing, withData } from '../endpoint'
import type {
  IdCardChange,
  IdCardCheck,
  PatientInfoForm,
  PatientList,
  PatientListRequest,
  PhoneChange,
  Readiness,
  ReadinessRequest,
  SavedPatient,
  SmsCodeRequest,
  StudioVisitForm,
  StudioVisitPatient,
  StudioVisitRecordDue,
  StudioVisitRequest,
  TriagePhoneChange,
} from '../types/patient'

/** What stands in the way of a code by SMS. */
const numberRefusals = {
  /** The number belongs to another account. */
  IN_USE: 110016,
}

/** The people for whom an account consults doctors, and its phone number. */
export const patientsApi = {
  meetPatientInfo: get<StudioVisitRequest, StudioVisitPatient>('/patientApi/meet/meetPatientInfo'),
  submitMeetPatientInfo: refusing(post<StudioVisitForm, unknown>('/patientApi/meet/submitMeetPatientInfo'), {
    /** The visit's record must be completed on a page of its own. */
    RECORD_DUE: withData<StudioVisitRecordDue>(140031),
  }),
  checkValidIdCardInfo: post<IdCardCheck, unknown>('/patientApi/patient/checkValidIdCardInfo'),
  triagePhoneSmsCode: refusing(
    post<{ telPhone: string }, unknown>('/patientApi/patientTriage/getUpdateTriagePhoneSendSmsCode'),
    numberRefusals,
  ),
  updateTriagePhone: post<TriagePhoneChange, unknown>('/patientApi/patientTriage/updateTriagePhone'),
  addPatient: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/addPatientInfo'),
  getSmsCode: refusing(
    post<SmsCodeRequest, unknown>('/patientApi/userCenter/addPatientInfoSendSmsCode'),
    numberRefusals,
  ),
  editPatientIdCard: post<IdCardChange, unknown>('/patientApi/userCenter/editPatientIdCard'),
  /** The number is the patient's own, not the account's. */
  editPatientIdCardAndPhone: post<PhoneChange & IdCardChange, unknown>(
    '/patientApi/userCenter/editPatientIdCardAndPhone',
  ),
  editPatientInfo: post<PatientInfoForm, SavedPatient>('/patientApi/userCenter/editPatientInfo'),
  editPatientPhone: post<PhoneChange, unknown>('/patientApi/userCenter/editPatientPhone'),
  editSendSmsCode: refusing(
    post<SmsCodeRequest, unknown>('/patientApi/userCenter/editPatientPhoneSendSmsCode'),
    numberRefusals,
  ),
  /** tells the doctor that the patient can be called now */
  fillPatientPhoneMsg: post<{ from: string; doctorId?: string; patientId?: string }, unknown>(
    '/patientApi/userCenter/fillPatientPhoneMsg',
  ),
  getAllPatientList: get<PatientListRequest, PatientList>('/patientApi/userCenter/getAllPatientList'),
  /** whether doctors can call the account's patients */
  hasConsultPhone: get<void, boolean>('/patientApi/userCenter/hasConsultPhone'),
  /** whether the patient's data may still be changed */
  isLimit: get<{ patientId: string }, boolean>('/patientApi/userCenter/ifNotArrivalChangeCountLimit'),
  jumpToWhere: get<ReadinessRequest, Readiness>('/patientApi/userCenter/jumpToWhere'),
}
