import { get } from '../endpoint'
import type {
  CampaignCategories,
  CampaignPictures,
  CampaignPrescription,
  CategoryPrescription,
} from '../types/agreedCampaign'

/** Campaigns that present what doctors have agreed with the clinic. */
export const agreedCampaignsApi = {
  aliActiveSecretPrescInfo: get<
    { act?: string; secretPrescId: string; areaId?: string },
    CampaignPrescription
  >('/patientApi/activity/aliActiveSecretPrescInfo'),
  getActivitySecretPrescDetail: get<{ itemId: string; categoryId?: string }, CategoryPrescription>(
    '/patientApi/activity/getActivitySecretPrescDetail',
  ),
  getSecretPrescActivityPage: get<{ activityName: string }, CampaignCategories>(
    '/patientApi/activity/getSecretPrescActivityPage',
  ),
  marketingSecretPrescList: get<{ activityName: string }, CampaignPictures>(
    '/patientApi/activity/marketingSecretPrescList',
  ),
}
