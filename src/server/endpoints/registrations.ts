import { get, post } from '../endpoint'
import type {
  OneRegistration,
  RefundReasons,
  RegistrationOrder,
  RegistrationPageRequest,
  RegistrationPayPage,
  RegistrationPayRequest,
  RegistrationPlace,
  RegistrationTimeOption,
} from '../types/registration'

/** Registrations with doctors at hospitals and clinics. */
export const registrationsApi = {
  appointmentPay: post<RegistrationPayRequest, RegistrationOrder>('/patientApi/duty/appointmentPay'),
  getAppointmentPayPage: get<RegistrationPageRequest, RegistrationPayPage>(
    '/patientApi/duty/appointmentPayPage',
  ),
  /** Partner clinics ask for no reason. */
  appointmentRefund: post<OneRegistration & { reason?: string }, unknown>(
    '/patientApi/duty/appointmentRefund',
  ),
  confirmSelectTime: get<RegistrationPlace & { selectTime: string }, unknown>(
    '/patientApi/duty/confirmSelectTime',
  ),
  getAppointmentRefundReason: get<OneRegistration, RefundReasons>(
    '/patientApi/duty/getAppointmentRefundReason',
  ),
  getSelectTime: get<RegistrationPlace, RegistrationTimeOption[]>('/patientApi/duty/getSelectTime'),
}
