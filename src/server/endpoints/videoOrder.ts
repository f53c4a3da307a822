import { get, post } from '../endpoint'
import type { MedicalRecord } from '../types/personal'
import type {
  ExpectedTimes,
  ExpectTimeConfig,
  ReserveVideoInfo,
  VideoOrderBasicInfo,
  VideoOrderInfo,
} from '../types/videoOrder'

/** A paid video consultation, from its time to what came of it. */
export const videoOrderApi = {
  getVideoOrderInfo: get<{ videoOrderId: string }, VideoOrderInfo>(
    '/patientApi/video/consult/getVideoOrderInfo',
  ),
  /** code 140009: the doctor still has to learn what is wrong, see `MissingIntake` */
  getVideoOrderBasicInfo: get<{ orderId: string }, VideoOrderBasicInfo>(
    '/patientApi/video/order/getVideoOrderBasicInfo',
  ),
  getVideoMedicalInfo: get<{ videoOrderId: string }, MedicalRecord | undefined>(
    '/patientApi/video/consult/getVideoMedicalInfo',
  ),
  applyRefund: post<{ videoOrderId: string }, unknown>('/patientApi/video/consult/applyRefund'),
  expectTimeConfig: get<{ orderId: string }, ExpectTimeConfig>('/patientApi/video/consult/expectTimeConfig'),
  checkValidExpectTime: post<ExpectedTimes, unknown>('/patientApi/video/consult/checkValidExpectTime'),
  selectExpectTime: post<ExpectedTimes, unknown>('/patientApi/video/consult/selectExpectTime'),
  getVideoInfo: get<{ reserveId: string }, ReserveVideoInfo>('/patientApi/video/reserve/getVideoInfo'),
  /** code 40002: the answer comes too late */
  confirmReserve: post<{ reserveId: string; /** 1: the patient can */ confirm: 0 | 1 }, unknown>(
    '/patientApi/video/reserve/confirmReserve',
  ),
}
