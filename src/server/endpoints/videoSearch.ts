import { get, post } from '../endpoint'
import type { VideoDoctorList, VideoDoctorQuery } from '../types/videoDoctor'

/** How patients find a doctor who receives them by video. */
export const videoSearchApi = {
  videoDoctorList: post<VideoDoctorQuery, VideoDoctorList>('/patientApi/v3/search/videoDoctor/list'),
  /** refuses, and says why, when the doctor doesn't receive by video right now */
  checkVideoSwitch: get<{ doctorId: string }, unknown>('/patientApi/video/consult/checkVideoSwitch'),
}
