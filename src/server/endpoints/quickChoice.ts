import { form, get, refusing } from '../endpoint'
import type { RecommendedDoctor } from '../types/aiGuidance'
import type { ListReply } from '../types/doctorProfile'
import { guidanceRefusals } from './aiGuidance'

/** The doctors who are proposed to whoever would rather choose than take the first who is free. */
export const quickChoiceApi = {
  /** refuses with what the patient must know of the doctor */
  checkDoctorAvailability: refusing(
    form<{ doctorId: string }, unknown>('/patientApi/quickConsult/checkDoctorAvailability'),
    { AWAY: 160003, BUSY: 160004 },
  ),
  recommendDoctorList: refusing(
    get<
      { pageNo: number; pageSize: number; local: string },
      ListReply<RecommendedDoctor> & { totalNum?: number }
    >('/patientApi/quickConsult/recommendDoctorList'),
    guidanceRefusals,
  ),
}
