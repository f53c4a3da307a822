import type { DepartmentNode } from '@/store/search'
import { get, post } from '../endpoint'
import type { AreaDoctor, AreaDoctorsRequest, AreaInfo, AreaRequest } from '../types/doctorArea'

/** Doctors who help patients for little money, or for none. */
export const doctorAreasApi = {
  aliHealthActivityAreaInfo: get<
    { act: string; areaId: string; local: string; pageChannel?: string },
    AreaInfo
  >('/patientApi/activity/aliHealthActivityAreaInfo'),
  departments: post<AreaRequest, DepartmentNode[]>('/patientApi/doctor/area/subarea/department/list'),
  volunteerDoctorList: post<AreaDoctorsRequest, { result?: AreaDoctor[]; totalNum: number }>(
    '/patientApi/doctor/area/subarea/doctor/list',
  ),
}
