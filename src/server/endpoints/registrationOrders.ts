import { get, post } from '../endpoint'
import type { DoctorListItem } from '../types/doctor'
import type { OneRegistration, RegistrationDetail } from '../types/registration'

/** What patients see of their registrations, and whom they may ask instead. */
export const registrationOrdersApi = {
  getAppointmentOrderDetail: get<Partial<OneRegistration>, RegistrationDetail | undefined>(
    '/patientApi/duty/appointmentOrderDetail',
  ),
  /** doctors to consult from afar, when the registration with this one is over */
  suggest: post<{ local: string; doctorId: string }, { result?: DoctorListItem[] } | undefined>(
    '/patientApi/v3/search/doctor/refund/suggest',
  ),
}
