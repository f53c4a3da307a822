import { get, post, refusing, withData } from '../endpoint'
import type { MedicalRecord } from '../types/personal'
import type {
  ExpectedTimes,
  ExpectTimeConfig,
  VideoOrderBasicInfo,
  VideoOrderInfo,
  VideoTimeAnswer,
} from '../types/videoOrder'
import type { MissingIntake } from '../types/videoOrder'

/** Paid consultations by video: their time, their way through the states, and what came of them. */
export const videoOrdersApi = {
  applyRefund: post<{ videoOrderId: string }, unknown>('/patientApi/video/consult/applyRefund'),
  checkValidExpectTime: post<ExpectedTimes, unknown>('/patientApi/video/consult/checkValidExpectTime'),
  confirmVideoTime: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/confirmVideoTime'),
  expectTimeConfig: get<{ orderId: string }, ExpectTimeConfig>('/patientApi/video/consult/expectTimeConfig'),
  getVideoMedicalInfo: get<{ videoOrderId: string }, MedicalRecord | undefined>(
    '/patientApi/video/consult/getVideoMedicalInfo',
  ),
  getVideoOrderInfo: get<{ videoOrderId: string }, VideoOrderInfo>(
    '/patientApi/video/consult/getVideoOrderInfo',
  ),
  refuseVideoTime: post<VideoTimeAnswer, unknown>('/patientApi/video/consult/refuseVideoTime'),
  selectExpectTime: post<ExpectedTimes, unknown>('/patientApi/video/consult/selectExpectTime'),
  getVideoOrderBasicInfo: refusing(
    get<{ orderId: string }, VideoOrderBasicInfo>('/patientApi/video/order/getVideoOrderBasicInfo'),
    {
      /** The doctor still has to learn what is wrong. */
      INTAKE_DUE: withData<MissingIntake>(140009),
    },
  ),
}
