/** Video consultations. */
export const videoConsultApi = {
  getDPConsultStatusDetail: '/patientApi/buyInquiry/getDPConsultStatusDetail',
  videoPay: '/patientApi/consult/videoPay',
  /** posted as a form */
  updateWxPhone: '/patientApi/userCenter/updateWxPhone',
  videoDoctorlistApi: '/patientApi/v3/search/videoDoctor/list',
  checkVideoSwitchApi: '/patientApi/video/consult/checkVideoSwitch',
  getVideoServiceInfoApi: '/patientApi/video/consult/getVideoServiceInfo',
  myConsultingVideoApi: '/patientApi/video/consult/myConsultingVideo',
  getVideoOrderBuyInfo: '/patientApi/video/order/getVideoOrderBuyInfo',
  popSelectVideo: '/patientApi/video/order/popSelectVideo',
}
