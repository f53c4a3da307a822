import { get } from '../endpoint'
import type { ConsultingVideos } from '../types/consultingVideo'

/** The patient's own video consultations, as the video tab lists them. */
export const videoAppointmentsApi = {
  myConsultingVideo: get<void, ConsultingVideos>('/patientApi/video/consult/myConsultingVideo'),
}
