import { get, post } from '../endpoint'
import type {
  ActivityRights,
  FestivalDepartment,
  FestivalDoctor,
  PasteDeposit,
} from '../types/pasteFestival2023'

/** The season of herbal pastes of 2023: its doctors, its coupons, and deposits on a paste. */
export const pasteFestival2023Api = {
  getPopularDoctor: get<void, { showWeComPasteTriage?: boolean; department?: FestivalDepartment[] }>(
    '/patientApi/activity/popularPaste/doctor/list',
  ),
  getDoctorList: post<
    { pageSize: number; pageNum: number; creamNo: string; local: string },
    { totalNum: number; result?: FestivalDoctor[] }
  >('/patientApi/activity/PasteReserveDoctorList202210/doctor/list'),
  queryActivityRights: get<{ activityName: string }, ActivityRights>(
    '/patientApi/activity/queryActivityRights',
  ),
  sendActivityRights: post<{ activityName: string }, unknown>('/patientApi/activity/sendActivityRights'),
  pasteReserveAndPay: get<{ act: string; doctorId: string; limitFee: true; fromUser: string }, PasteDeposit>(
    '/patientApi/activity/pasteReserveAndPay',
  ),
  canBuyActiveOrder: get<{ act: string; doctorId: string }, unknown>(
    '/patientApi/activity/canBuyActiveOrder',
  ),
}
