import { get } from '../endpoint'
import type {
  CampaignCategories,
  CampaignPictures,
  CampaignPrescription,
  CategoryPrescription,
} from '../types/agreedCampaign'

/** Campaigns that present agreed prescriptions, and what they say about each. */
export const agreedCampaignApi = {
  marketingSecretPrescList: get<{ activityName: string }, CampaignPictures>(
    '/patientApi/activity/marketingSecretPrescList',
  ),
  getSecretPrescActivityPage: get<{ activityName: string }, CampaignCategories>(
    '/patientApi/activity/getSecretPrescActivityPage',
  ),
  aliActiveSecretPrescInfo: get<
    { act?: string; secretPrescId: string; areaId?: string },
    CampaignPrescription
  >('/patientApi/activity/aliActiveSecretPrescInfo'),
  getActivitySecretPrescDetail: get<{ itemId: string; categoryId?: string }, CategoryPrescription>(
    '/patientApi/activity/getActivitySecretPrescDetail',
  ),
}
