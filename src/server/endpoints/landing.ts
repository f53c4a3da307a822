import { get, post } from '../endpoint'
import type { AssistantCode, FriendPoster, Jump } from '../types/landing'

/** What scanned codes and links from outside lead to, and a partner clinic's edition. */
export const landingApi = {
  qrAuthPage: post<Record<string, string>, Jump | undefined>('/patientApi/qrAuthPage/jump'),
  /** whether the account still lacks a phone number */
  accountPhoneCheck: get<void, { needPhone?: boolean }>('/patientApi/v3/user/accountPhoneCheck'),
  mpCouponNavigator: get<{ mpId: string }, { pageUrl?: string }>('/patientApi/weCom/mpCouponNavigator'),
  getPoster: get<{ state: string; talkPageType?: string }, FriendPoster>('/patientApi/weCom/poster'),
  /** posted with its parameters in the address */
  doctorWorkWXQr: post<void, AssistantCode>('/patientApi/weCom/weComQr'),
}
