import { get, post, refusing } from '../endpoint'
import type {
  Feedback,
  PasteDays,
  PasteQuestion,
  StepPatient,
  StepPatientReply,
  StepPatientRequest,
  StepPatientUpdate,
} from '../types/patientStep'

/** The first page of the older form: who is ill, and what hurts. */
export const olderPatientStepApi = {
  feedBackContent: get<{ doctorId: string; patientId: string }, Feedback>(
    '/patientApi/patient/getFeedBackContentForInquiry',
  ),
  getPasteAskInfo: get<{ doctorId: string }, PasteQuestion>('/patientApi/patient/getPasteAskInfo'),
  selfMsg: get<StepPatientRequest, StepPatient>('/patientApi/patient/selfInquiryPatientMessage'),
  submitPasteAskInfo: post<{ doctorId: string; patientId: string } & PasteDays, unknown>(
    '/patientApi/patient/submitPasteAskInfo',
  ),
  updateInfo: refusing(post<StepPatientUpdate, StepPatientReply>('/patientApi/patient/updatePatientInfo'), {
    /** The talk is open already. */
    TO_CHAT: 140001,
    // Account or patient have changed meanwhile.
    STALE_ACCOUNT: 10014,
    STALE_PATIENT: 10015,
  }),
}
