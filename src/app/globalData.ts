import type { SystemInfo } from '@/runtime/device'
import { settings } from './settings'

/** A place that the patient's position was resolved to. */
export interface LocalArea {
  nation?: string
  province?: string
  city?: string
  district?: string
  street?: string
  street_number?: string
  longitude?: number
  latitude?: number
}

/** What the clinic set for this patient's triage. */
export interface Guidance {
  /** whether the triage is offered where no doctor was found or chosen */
  showTriageEntrance?: boolean
  /** unread messages of the triage */
  unreadNum?: number
  consultNum?: number
  triageBannerType?: number
}

/** What the whole app knows about this run: the device, the patient's ticket, the clinic's addresses. */
export interface GlobalData {
  version: string
  baseURL: string
  socketURL: string
  ticket: string
  /** WeChat ids: the clinic's mini program, the clinic itself, the mall's mini program */
  originAppId: string
  wechatAppId: string
  originMallAppId: string

  os: string
  isIos: boolean
  systemInfo: SystemInfo | null
  screenHeight: number
  navigationBarHeight: number
  platformChannel: number
  /** device id */
  mid: string
  oaid: string
  /** push client id */
  token?: string
  /** whether the patient allows push notifications */
  authoried?: boolean
  isConnected: boolean
  ApplicationStateActive: boolean

  local: LocalArea

  isClickHealth?: boolean
  hideHomeBtn?: boolean | number
  hideTabBar?: boolean | number
  guidance?: Guidance

  /** what the triage said, and the doctor whom it recommended: purchases name them */
  triageMsgId: string
  triageDoctorId: string
  act: string
  biz_source_terminal: string
  bigDataEnterType: string | number
  bigdataActId: string | number
  _qh_trackId?: string
  _qh_personId?: string
}

export const globalData: GlobalData = {
  version: '3.10.24',
  baseURL: '',
  socketURL: '',
  ticket: '',
  originAppId: settings.clinicMiniProgram,
  wechatAppId: settings.wechatAppId,
  originMallAppId: settings.mallMiniProgram,
  os: '',
  isIos: false,
  systemInfo: null,
  screenHeight: 0,
  navigationBarHeight: 0,
  platformChannel: 6,
  mid: '',
  oaid: '',
  isConnected: true,
  ApplicationStateActive: true,
  local: {},
  triageMsgId: '',
  triageDoctorId: '',
  act: '',
  biz_source_terminal: '',
  bigDataEnterType: '0',
  bigdataActId: '',
}
