import { endpoint } from '../endpoint'
import type { DeviceRecord, TicketRequest } from '../types/passport'

/** Login, and the devices on which the clinic reaches its patients. */
export const passportApi = {
  /** unsigned; goes through `requestWechatAuthApi` */
  ticket: endpoint<TicketRequest, { ticket: string }>('/patientApi/passport/ticket'),
  offline: endpoint<void, unknown>('/patientApi/passport/offline'),
  setPushToken: endpoint<DeviceRecord, unknown>('/patientApi/passport/setPushToken'),
  /** posted as a form */
  addDeviceInfo: endpoint<DeviceRecord, unknown>('/patientApi/addDeviceInfo'),
}
