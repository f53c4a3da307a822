import { get } from '../endpoint'

/** What the form of a patient asks of the account. */
export const patientFormApi = {
  /** whether doctors can call the account's patients */
  hasConsultPhone: get<void, boolean>('/patientApi/userCenter/hasConsultPhone'),
}
