import { get } from '../endpoint'
import type { ListReply } from '../types/doctorProfile'
import type { GuidanceOrder } from '../types/personal'

/** What the form of a patient asks of the account. */
export const patientFormApi = {
  /** whether doctors can call the account's patients */
  hasConsultPhone: get<void, boolean>('/patientApi/userCenter/hasConsultPhone'),
  getOrderListAPI: get<{ pageNo: number; pageSize: number }, ListReply<GuidanceOrder>>(
    '/patientApi/guidance/order/getOrderList',
  ),
}
