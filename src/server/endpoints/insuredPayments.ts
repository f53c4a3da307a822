import { file, get, post } from '../endpoint'
import type { InsuredPatient, InsuredPatientForm, InsuredReservation } from '../types/insuredPayment'
import type { StoredInquiryPicture } from './uploads'

/** What insurers pay: medicine by way of a partner clinic, and video consultations. */
export const insuredPaymentsApi = {
  jumpToOtherMiniProgram: post<{ scene: string; herbOrderId: string }, unknown>(
    '/patientApi/common/jumpToOtherMiniProgram',
  ),
  reserveInfoGet: get<{ reserveId: string }, InsuredReservation>('/patientApi/insurance/gt/reserveInfoGet'),
  videoReserveReport: post<
    { reserveId: string; verifyCode: string; phoneNumber: string },
    { bindingPatientId?: string }
  >('/patientApi/insurance/gt/videoReserveReport'),
  fillPatientInfoPage: get<{ diagnosisId: string }, InsuredPatient>(
    '/patientApi/medicineInsurance/jzmz/fillPatientInfoPage',
  ),
  submitPatientInfo: post<InsuredPatientForm, unknown>(
    '/patientApi/medicineInsurance/jzmz/submitPatientInfo',
  ),
  uploadEntityImage: file<{ imgUrl: StoredInquiryPicture }>(
    '/patientApi/medicineInsurance/jzmz/uploadEntityImage',
  ),
  getSmsCode: post<{ tel: string; smsCodeType: 'PatientModifyPhone' }, unknown>(
    '/patientApi/userCenter/getSmsCode',
  ),
}
