import { form, get, post } from '../endpoint'
import type { ConsultingVideos } from '../types/consultingVideo'
import type {
  ConsultPayResult,
  VideoOrderBuyInfo,
  VideoPayRequest,
  VideoPriceRequest,
} from '../types/consult'
import type { ConsultStatusDetail } from '../types/order'
import type { VideoDoctorList, VideoDoctorQuery } from '../types/videoDoctor'
import type { VideoDuty, VideoDutyRequest } from '../types/videoDuty'

interface VideoSetting {
  videoOn?: boolean
  /** 0: the service is new, 1: many want it, 2: the doctor receives patients right now */
  onlineLabel?: 0 | 1 | 2
}

/** Video consultations. */
export const videoConsultApi = {
  getDPConsultStatusDetail: get<
    { doctorId: string; patientId: string; orderType: string },
    ConsultStatusDetail
  >('/patientApi/buyInquiry/getDPConsultStatusDetail'),
  videoPay: post<VideoPayRequest, ConsultPayResult>('/patientApi/consult/videoPay'),
  /** gives the account the phone number that the patient has at WeChat */
  updateWxPhone: form<{ code: string; reconfirm: true | '' }, unknown>(
    '/patientApi/userCenter/updateWxPhone',
  ),
  videoDoctorlistApi: post<VideoDoctorQuery, VideoDoctorList>('/patientApi/v3/search/videoDoctor/list'),
  /** refuses, and says why, when the doctor doesn't receive by video right now */
  checkVideoSwitchApi: get<{ doctorId: string }, unknown>('/patientApi/video/consult/checkVideoSwitch'),
  getVideoSetting: get<{ doctorId: string; patientId?: string }, VideoSetting>(
    '/patientApi/video/consult/getVideoSetting',
  ),
  getVideoServiceInfoApi: get('/patientApi/video/consult/getVideoServiceInfo'),
  myConsultingVideoApi: get<void, ConsultingVideos>('/patientApi/video/consult/myConsultingVideo'),
  getVideoOrderBuyInfo: get<VideoPriceRequest, VideoOrderBuyInfo>(
    '/patientApi/video/order/getVideoOrderBuyInfo',
  ),
  /** refuses with a code that names what the patient still has to fill in */
  videoPatientProfileJump: get<{ orderId: string; doctorId: string; patientId: string }, unknown>(
    '/patientApi/video/order/videoPatientProfileJump',
  ),
  popSelectVideo: get<VideoDutyRequest & { showLive: true }, Pick<VideoDuty, 'date' | 'selectDay'>>(
    '/patientApi/video/order/popSelectVideo',
  ),
}
