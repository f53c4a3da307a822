import { get } from '../endpoint'
import type { PlasterCampaign, PlasterCampaignRequest, PlasterReview } from '../types/plaster'

/** Herbal plasters for the hottest weeks of summer, also on a doctor's invitation. */
export const plastersApi = {
  getHerbPlasterCommentList: get<void, PlasterReview[] | undefined>(
    '/patientApi/activity/getHerbPlasterCommentList',
  ),
  getHerbPlasterPage: get<PlasterCampaignRequest, PlasterCampaign>('/patientApi/activity/getHerbPlasterPage'),
  /** whether the patient may buy it now */
  herbPlasterBuyCheck: get<{ activityName?: string; secretPrescId: string; doctorId: string }, boolean>(
    '/patientApi/activity/herbPlasterBuyCheck',
  ),
}
