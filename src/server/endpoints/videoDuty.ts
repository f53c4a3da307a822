import { get } from '../endpoint'
import type { VideoDuty, VideoDutyRequest } from '../types/videoDuty'

/** The calendar of consultations by video. */
export const videoDutyApi = {
  getVideoDuty: get<VideoDutyRequest, VideoDuty>('/patientApi/video/order/getVideoDuty'),
  popSelectVideo: get<VideoDutyRequest & { showLive: true }, Pick<VideoDuty, 'date' | 'selectDay'>>(
    '/patientApi/video/order/popSelectVideo',
  ),
}
