import { endpoint } from '../endpoint'
import type {
  ConsultPayResult,
  VideoOrderBuyInfo,
  VideoPayRequest,
  VideoPriceRequest,
} from '../types/consult'
import type { ConsultStatusDetail } from '../types/order'
import type { VideoDoctorList, VideoDoctorQuery } from '../types/videoDoctor'

/** Video consultations. */
export const videoConsultApi = {
  getDPConsultStatusDetail: endpoint<
    { doctorId: string; patientId: string; orderType: string },
    ConsultStatusDetail
  >('/patientApi/buyInquiry/getDPConsultStatusDetail'),
  videoPay: endpoint<VideoPayRequest, ConsultPayResult>('/patientApi/consult/videoPay'),
  /** posted as a form */
  updateWxPhone: '/patientApi/userCenter/updateWxPhone',
  videoDoctorlistApi: endpoint<VideoDoctorQuery, VideoDoctorList>('/patientApi/v3/search/videoDoctor/list'),
  checkVideoSwitchApi: '/patientApi/video/consult/checkVideoSwitch',
  getVideoServiceInfoApi: '/patientApi/video/consult/getVideoServiceInfo',
  myConsultingVideoApi: '/patientApi/video/consult/myConsultingVideo',
  getVideoOrderBuyInfo: endpoint<VideoPriceRequest, VideoOrderBuyInfo>(
    '/patientApi/video/order/getVideoOrderBuyInfo',
  ),
  popSelectVideo: '/patientApi/video/order/popSelectVideo',
}
