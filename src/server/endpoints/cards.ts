import { form, get, refusing } from '../endpoint'
import { stepRefusals } from './olderIntake'

interface VideoSetting {
  videoOn?: boolean
  /** 0: the service is new, 1: many want it, 2: the doctor receives patients right now */
  onlineLabel?: 0 | 1 | 2
}

/** What doctors send beside words. The control door sends any of it, or with "all" one of each. */
export const cardsApi = {
  upload: form('/patientApi/userReport/upload'),
  getVideoSetting: get<{ doctorId: string; patientId?: string }, VideoSetting>(
    '/patientApi/video/consult/getVideoSetting',
  ),
  /** refuses with a code that names what the patient still has to fill in */
  videoPatientProfileJump: refusing(
    get<{ orderId: string; doctorId: string; patientId: string }, unknown>(
      '/patientApi/video/order/videoPatientProfileJump',
    ),
    stepRefusals,
  ),
}
