import type { DepartmentNode } from '@/store/search'
import { post } from '../endpoint'
import type { AreaDoctor, AreaDoctorsRequest, AreaRequest } from '../types/doctorArea'

/** Doctors who take part in an activity. */
export const doctorAreaApi = {
  departments: post<AreaRequest, DepartmentNode[]>('/patientApi/doctor/area/subarea/department/list'),
  volunteerDoctorList: post<AreaDoctorsRequest, { result?: AreaDoctor[]; totalNum: number }>(
    '/patientApi/doctor/area/subarea/doctor/list',
  ),
}
