import { get, post } from '../endpoint'
import type { ExternalServices } from '../types/externalService'

/** Treatments that a doctor gives at a place. */
export const externalServiceApi = {
  EXERNAL_SERVICES: get<{ doctorId: string; showAll: boolean }, ExternalServices | null>(
    '/patientApi/doctor/getDoctorExternalServices',
  ),
  PAGE_INFO: get('/patientApi/buyInquiry/externalServiceBuyPageInfo'),
  TREAT_PAY: post('/patientApi/meetTreat/meetTreatPay'),
}
