import { get, post, refusing } from '../endpoint'
import type { CareAnswers, CareQuestionnaire } from '../types/careQuestionnaire'

/** How doctors ask after patients whom they have treated. Each questionnaire takes one answer. */
export const careQuestionnairesApi = {
  getQuestionnaire: refusing(
    get<{ actQuestionBaseId: string }, CareQuestionnaire>(
      '/patientApi/activity/getActivityServiceQuestionnaire',
    ),
    { ANSWERED: 40019 },
  ),
  submitQuestionnaire: post<CareAnswers, unknown>('/patientApi/activity/submitActivityServiceQuestionnaire'),
}
