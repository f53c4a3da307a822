import { get, post } from '../endpoint'
import type { DoctorRelation, DoctorServices } from '../types/doctorRelation'
import type { MyDoctorItem } from '../types/home'

/** Doctors and their hospitals, and how patients stand to them. */
export const doctorsApi = {
  checkHasDuty: post<{ doctorId: number | string }, { hasDuty: boolean }>('/patientApi/doctor/checkHasDuty'),
  mine: post<{ pageNo: number; pageSize: number }, { result?: MyDoctorItem[] }>(
    '/patientApi/search/doctor/mine',
  ),
  doctorServiceTypes: get<{ doctorId: number | string }, DoctorServices>(
    '/patientApi/sensorsData/analytics/doctorServiceType',
  ),
  pdRelation: get<{ doctorId: number | string }, DoctorRelation>(
    '/patientApi/sensorsData/analytics/pdRelation',
  ),
}
