import { get, post } from '../endpoint'

export type ClickRecord = { projectId: string } & Record<string, unknown>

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

/** How long a page took (type 1) or stayed (type 2), in milliseconds, the oldest first. */
export interface MonitorEntry {
  /** the page's name */
  url: string
  type: 1 | 2
  otherData: number[]
}

/** What the clinic counts: visits, taps, page times. Nobody waits for an answer. */
export const reportApi = {
  frontMonitor: post<{ data: MonitorEntry[] }, unknown>('/patientApi/bigData/frontMonitor'),
  pageStatusClick: post<PageStatus, unknown>('/patientApi/bigData/pageStatusClick'),
  simplePvClick: get<{ projectId: string }, unknown>('/patientApi/bigData/simplePvClick'),
  commonPvClick: post<ClickRecord, unknown>('/patientApi/bigData/commonPvClick'),
  listDataTrack: get<{ type: number | string }, unknown>('/patientApi/bigData/doctorListClick'),
  analyticsMsgEntry: post<Record<string, string>, unknown>('/patientApi/sensorsData/analytics/click'),
  /** what the clinic wants to read in an event of a page that a tracked message opened */
  trackId: get<{ trackId: string; event: string }, Record<string, unknown>>(
    '/patientApi/sensorsData/analytics/trackId',
  ),
}
