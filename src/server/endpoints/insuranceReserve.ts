import { get, post } from '../endpoint'
import type { InsuredReservation } from '../types/insuredPayment'

/** Video consultations that an insurer has booked for its customers. */
export const insuranceReserveApi = {
  reserveInfoGetApi: get<{ reserveId: string }, InsuredReservation>(
    '/patientApi/insurance/gt/reserveInfoGet',
  ),
  videoReserveReportApi: post<
    { reserveId: string; verifyCode: string; phoneNumber: string },
    { bindingPatientId?: string }
  >('/patientApi/insurance/gt/videoReserveReport'),
  getSmsCodeApi: post<{ tel: string; smsCodeType: 'PatientModifyPhone' }, unknown>(
    '/patientApi/userCenter/getSmsCode',
  ),
}
