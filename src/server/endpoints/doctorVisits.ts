import { get, post, refusing } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { ExternalServices, TreatmentOrder, TreatmentPageInfo } from '../types/externalService'

export interface DoctorMeeting {
  /** the doctor receives patients in the studio */
  openMeet: boolean
  /** the address of the page that books the visit */
  jumpPath: string
  /** The service is new. */
  showNewIcon?: boolean
}

/** What a doctor does for patients who come in person. */
export const doctorVisitsApi = {
  externalServiceBuyPageInfo: refusing(
    get<{ serviceId: string; fromShare: string }, TreatmentPageInfo>(
      '/patientApi/buyInquiry/externalServiceBuyPageInfo',
    ),
    { TREATMENT_GONE: 40037 },
  ),
  externalServices: get<{ doctorId: string; showAll: boolean }, ExternalServices | null>(
    '/patientApi/doctor/getDoctorExternalServices',
  ),
  openDoctorMeeting: get<
    { doctorId: number | string; showObject: boolean; jump?: number },
    /** a truth value unless `showObject` asks for more */
    boolean | DoctorMeeting
  >('/patientApi/duty/openDoctorMeeting'),
  meetTreatPay: refusing(post<TreatmentOrder, ConsultPayResult>('/patientApi/meetTreat/meetTreatPay'), {
    TREATMENT_GONE: 40037,
    TIME_TAKEN: 40035,
    HAS_ANOTHER: 400038,
  }),
}
