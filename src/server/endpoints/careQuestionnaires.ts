import { get, post } from '../endpoint'
import type { CareAnswers, CareQuestionnaire } from '../types/careQuestionnaire'

/** How doctors ask after patients whom they have treated. Each questionnaire takes one answer. */
export const careQuestionnairesApi = {
  getQuestionnaire: get<{ actQuestionBaseId: string }, CareQuestionnaire>(
    '/patientApi/activity/getActivityServiceQuestionnaire',
  ),
  submitQuestionnaire: post<CareAnswers, unknown>('/patientApi/activity/submitActivityServiceQuestionnaire'),
}
