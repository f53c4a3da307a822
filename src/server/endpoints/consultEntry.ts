import { get, post } from '../endpoint'
import type { IllnessRecord, NewSnapshot, SnapshotRequest } from '../types/inquiry'

/** Illness records that patients begin before they buy: the sheet of an order that nobody has paid yet. */
export const consultEntryApi = {
  consultProcess: get<{ doctorId: string; orderType: string }, { hasHistorySnapshot?: boolean }>(
    '/patientApi/buyInquiry/consultProcess',
  ),
  /** code 170002: doctor and patient talk already */
  createConsultSnapshot: post<SnapshotRequest, NewSnapshot>('/patientApi/patient/createInquiry'),
  /** the consultation that a patient and a doctor have */
  getOrderInfo: get<
    { doctorId: string; orderType: string; patientId: string },
    { hasConsulting: boolean; orderType?: string; orderId?: string } | undefined
  >('/patientApi/patient/getConsultingOrder'),
  getHistoryInquiry: get<
    { nowPage: number; pageSize: number },
    { totalNum: number; result?: IllnessRecord[] }
  >('/patientApi/patient/historySnapshotList'),
}
