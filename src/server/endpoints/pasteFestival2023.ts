import { get, post, refusing } from '../endpoint'
import type { ActivityRights, FestivalDepartment, FestivalDoctor } from '../types/pasteFestival2023'

/** The season of herbal pastes of 2023: consultations cost less, and everybody gets coupons. */
export const pasteFestival2023Api = {
  getDoctorList: post<
    { pageSize: number; pageNum: number; creamNo: string; local: string },
    { totalNum: number; result?: FestivalDoctor[] }
  >('/patientApi/activity/PasteReserveDoctorList202210/doctor/list'),
  getPopularDoctor: refusing(
    get<void, { showWeComPasteTriage?: boolean; department?: FestivalDepartment[] }>(
      '/patientApi/activity/popularPaste/doctor/list',
    ),
    { OVER: 40019 },
  ),
  queryActivityRights: get<{ activityName: string }, ActivityRights>(
    '/patientApi/activity/queryActivityRights',
  ),
  sendActivityRights: post<{ activityName: string }, unknown>('/patientApi/activity/sendActivityRights'),
}
