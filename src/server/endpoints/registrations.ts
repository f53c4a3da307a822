import { get, post, refusing } from '../endpoint'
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
  appointmentPay: refusing(
    post<RegistrationPayRequest, RegistrationOrder>('/patientApi/duty/appointmentPay'),
    {
      /** The place is for today, and the patient must know what that means. */
      SAME_DAY: 130014,
    },
  ),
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
