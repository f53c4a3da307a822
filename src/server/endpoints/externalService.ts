import { get, post } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { ExternalServices, TreatmentOrder, TreatmentPageInfo } from '../types/externalService'

/** Treatments that a doctor gives at a place. */
export const externalServiceApi = {
  EXERNAL_SERVICES: get<{ doctorId: string; showAll: boolean }, ExternalServices | null>(
    '/patientApi/doctor/getDoctorExternalServices',
  ),
  PAGE_INFO: get<{ serviceId: string; fromShare: string }, TreatmentPageInfo>(
    '/patientApi/buyInquiry/externalServiceBuyPageInfo',
  ),
  TREAT_PAY: post<TreatmentOrder, ConsultPayResult>('/patientApi/meetTreat/meetTreatPay'),
}
