import { get } from '../endpoint'
import type { PlasterCampaign, PlasterCampaignRequest, PlasterReview } from '../types/plaster'

/** Herbal plasters for the hottest weeks of summer. */
export const plasterApi = {
  getHerbPlasterPage: get<PlasterCampaignRequest, PlasterCampaign>('/patientApi/activity/getHerbPlasterPage'),
  getHerbPlasterCommentList: get<void, PlasterReview[] | undefined>(
    '/patientApi/activity/getHerbPlasterCommentList',
  ),
  /** whether the patient may buy it now */
  herbPlasterBuyCheck: get<{ activityName?: string; secretPrescId: string; doctorId: string }, boolean>(
    '/patientApi/activity/herbPlasterBuyCheck',
  ),
}
