import { form, get } from '../endpoint'
import type { RecommendedDoctor } from '../types/aiGuidance'
import type { ListReply } from '../types/doctorProfile'

/** The doctors who are proposed to whoever would rather choose than take the first who is free. */
export const quickChoiceApi = {
  /** refuses with what the patient must know of the doctor */
  checkDoctorAvailability: form<{ doctorId: string }, unknown>(
    '/patientApi/quickConsult/checkDoctorAvailability',
  ),
  recommendDoctorList: get<
    { pageNo: number; pageSize: number; local: string },
    ListReply<RecommendedDoctor> & { totalNum?: number }
  >('/patientApi/quickConsult/recommendDoctorList'),
}
