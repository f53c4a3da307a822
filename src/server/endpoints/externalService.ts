import { endpoint } from '../endpoint'
import type { ExternalServices } from '../types/externalService'

/** Treatments that a doctor gives at a place. */
export const externalServiceApi = {
  EXERNAL_SERVICES: endpoint<{ doctorId: string; showAll: boolean }, ExternalServices | null>(
    '/patientApi/doctor/getDoctorExternalServices',
  ),
  PAGE_INFO: '/patientApi/buyInquiry/externalServiceBuyPageInfo',
  TREAT_PAY: '/patientApi/meetTreat/meetTreatPay',
}
