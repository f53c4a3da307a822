import { form, get, post } from '../endpoint'
import type { AskingDevice, TabJump, UserConfiguration } from '../types/application'
import type { PlacementReply, PlacementRequest } from '../types/placement'

/** Settings that the clinic hands to the app. */
export const configurationApi = {
  getPlacementConfig: post<PlacementRequest, PlacementReply | null>('/patientApi/common/getPlacementConfig'),
  popUpTheScreen: get<void, { popUpList?: { popupType: string }[] }>('/patientApi/common/popUpTheScreen'),
  getDoctorPersonalSetting: form<{ sourceId: string }, { hidePublicEntry: boolean }>(
    '/patientApi/doctor/getDoctorPersonalSetting',
  ),
  /** what a scanned code stands for, as the text of a query */
  getMeetPageUrl: get<{ qrcodeId: string }, string>('/patientApi/meet/getMeetPageUrl'),
  getUserConfiguration: get<AskingDevice | void, UserConfiguration>(
    '/patientApi/userCenter/getUserConfiguration',
  ),
  getUserTabJumpTo: get<void, TabJump>('/patientApi/userCenter/getUserTabJumpTo'),
}
