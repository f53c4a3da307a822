import { form, get, post, refusing } from '../endpoint'
import type { QuickDoctorLevel, QuickOrderRequest, QuickRoom } from '../types/aiGuidance'
import type { ConversationRow } from '../types/conversations'
import { guidanceRefusals } from './aiGuidance'

/** How far the patient has come with it. */
interface QuickConsultStatus {
  /** one is under way */
  consultingOrder?: boolean
  /** where the account has begun one: 0 in the WeChat mini program, 1 in the app */
  multiFlag?: number
}

/** The quick consultations that are under way. */
export interface QuickConversations {
  patientList?: ConversationRow[]
  /** doctors are there to begin another one */
  ifWorkTime?: boolean
}

/** Who pays, is put through to whichever doctor is free, and talks against the clock. */
export const quickOrdersApi = {
  /** what it costs now, or another step when the level can't be had */
  checkQuickConsultPay: get<{ quickConsultDoctorType: number }, { price?: string; step?: number }>(
    '/patientApi/aiGuidance/checkQuickConsultPay',
  ),
  getQuickDoctorList: get<void, QuickDoctorLevel[]>('/patientApi/aiGuidance/getQuickConsultDoctorList'),
  /** empty until the clinic knows of the payment */
  notifyPaySuccess: get<{ orderId: string }, unknown>('/patientApi/aiGuidance/notifyPaySuccess'),
  quickChattingList: get<void, QuickConversations>('/patientApi/chat/quickChattingList'),
  /** Puts the patient through at once. Whoever is with a doctor already gets that room. */
  createQuickConsultOrder: refusing(
    form<void, QuickRoom>('/patientApi/quickConsult/createQuickConsultOrder'),
    guidanceRefusals,
  ),
  homePageBtnStatus: get<{ bigDataTrackPath: string }, QuickConsultStatus>(
    '/patientApi/quickConsult/homePageBtnStatus',
  ),
  quickConsultOrder: refusing(
    post<QuickOrderRequest, { payInfo?: string; orderId: string }>(
      '/patientApi/quickConsult/quickConsultOrder',
    ),
    guidanceRefusals,
  ),
}
