import { form, post } from '../endpoint'
import type { DeviceRecord, TicketRequest } from '../types/passport'

/** Login, and the devices on which the clinic reaches its patients. */
export const passportApi = {
  /** unsigned; goes through `requestWechatAuthApi` */
  ticket: post<TicketRequest, { ticket: string }>('/patientApi/passport/ticket'),
  offline: post<void, unknown>('/patientApi/passport/offline'),
  setPushToken: post<DeviceRecord, unknown>('/patientApi/passport/setPushToken'),
  addDeviceInfo: form<DeviceRecord, unknown>('/patientApi/addDeviceInfo'),
}
