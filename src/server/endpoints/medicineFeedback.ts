import { get, post, refusing } from '../endpoint'
import type { Feedback } from '../types/patientStep'
import type { FeedbackSubmission } from '../types/review'

/** Some days after the medicine has come, a message asks how it does. */
export const medicineFeedbackApi = {
  /** the order that may be praised; empty when there is none */
  checkNeedEvaluate: get<{ smsId: string; source?: 'inquery'; entryType?: string }, string>(
    '/patientApi/patientCenter/checkNeedEvaluate',
  ),
  getFeedBackContent: refusing(
    get<{ smsId: string; patientId: string; entryType?: string }, Feedback>(
      '/patientApi/patientCenter/getFeedBackContent',
    ),
    { ANSWERED: 140015 },
  ),
  submitFeedback: refusing(post<FeedbackSubmission, unknown>('/patientApi/patientCenter/submitFeedback'), {
    ANSWERED: 140015,
  }),
}
