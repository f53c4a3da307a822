import { form, get, post } from '../endpoint'
import type { MainUserInfo, PatientRights, UnreadCounts, VideoCallInfo } from '../types/application'
import type { DeviceRecord, TicketRequest } from '../types/passport'

/** Login, the person behind it, and the devices that ring for it. */
export const accountsApi = {
  listPatientDoctorActivity: get<void, PatientRights>('/patientApi/activity/listPatientActivityRight'),
  addDeviceInfo: form<DeviceRecord, unknown>('/patientApi/addDeviceInfo'),
  getWaitAnswerCall: get<void, Partial<VideoCallInfo> | null>('/patientApi/call/video/getWaitAnswerCall'),
  mainUnreadNum: get<void, UnreadCounts>('/patientApi/chat/mainUnreadNum'),
  logout: post<void, unknown>('/patientApi/passport/logout'),
  offline: post<void, unknown>('/patientApi/passport/offline'),
  setPushToken: post<DeviceRecord, unknown>('/patientApi/passport/setPushToken'),
  /** unsigned; goes through `requestWechatAuthApi` */
  ticket: post<TicketRequest, { ticket: string }>('/patientApi/passport/ticket'),
  getMainUserInfo: get<void, MainUserInfo>('/patientApi/patientCenter/userInfo'),
}
