import { get, post } from '../endpoint'
import type { CallLoginStatusReport, RoomPresence } from '../types/videoCall'

/** How long a page took (type 1) or stayed (type 2), in milliseconds, the oldest first. */
export interface MonitorEntry {
  /** the page's name */
  url: string
  type: 1 | 2
  otherData: number[]
}

export interface PageStatus {
  userType: 0 | 1
  cellphoneType: 0 | 1
  appType: number
  projectId: string
  uuid: string
  url?: string
  /** null when one of the two milestones wasn't passed */
  period?: number | null
}

export type ClickRecord = { projectId: string } & Record<string, unknown>

/** What the app only reports. The request log keeps it; nobody answers. */
export const reportsApi = {
  commonPvClick: post<ClickRecord, unknown>('/patientApi/bigData/commonPvClick'),
  listDataTrack: get<{ type: number | string }, unknown>('/patientApi/bigData/doctorListClick'),
  frontMonitor: post<{ data: MonitorEntry[] }, unknown>('/patientApi/bigData/frontMonitor'),
  minorCall: post('/patientApi/bigData/minorCall'),
  pageCompleted: get<object, unknown>('/patientApi/bigData/pageCompleted'),
  pageStatusClick: post<PageStatus, unknown>('/patientApi/bigData/pageStatusClick'),
  simplePvClick: get<{ projectId: string }, unknown>('/patientApi/bigData/simplePvClick'),
  specialAreaButtonClick: get<{ bigDataTrackPath: string; specialAreaType: string }, unknown>(
    '/patientApi/bigData/specialAreaButtonClick',
  ),
  wechatIndexClick: get<{ type: number | string }, unknown>('/patientApi/bigData/wechatIndexClick'),
  tencentCloudLoginStatusListener: post<CallLoginStatusReport, unknown>(
    '/patientApi/call/video/tencentCloudLoginStatusListener',
  ),
  analyticsMsgEntry: post<Record<string, string>, unknown>('/patientApi/sensorsData/analytics/click'),
  /** what the clinic wants to read in an event of a page that a tracked message opened */
  trackId: get<{ trackId: string; event: string }, Record<string, unknown>>(
    '/patientApi/sensorsData/analytics/trackId',
  ),
  enterAndExitVideoRoom: post<RoomPresence, unknown>('/patientApi/video/consult/enterAndExitVideoRoom'),
  /** goes through `apiPatientVideoEventListener`, unsigned */
  patientVideoEventListener: post('/patientApi/video/order/patientVideoEventListener'),
}
