/*
 * Keeps what a ranking shows of a doctor under their id, then opens the profile with the same id.
 */
import { openPage } from '@/app/openPage'
import { DOCTOR_HEAD } from '@/app/pictures'
import { doctorGlimpses } from '@/components/doctor-card/doctorGlimpses'
import type { Query } from '@/runtime/address'
import type { RankDoctor } from '@/server/types/ranking'

/** Opens the profile of a ranking's doctor, which begins with what the ranking shows. */
export function openDoctor(doctor: RankDoctor, query: Query = {}): void {
  const { doctorId, doctorName, doctorTitle, departmentName, organName, photoFacade } = doctor
  // Fields from an earlier glimpse survive unless they are named below; those are overwritten,
  // even by a missing value.
  doctorGlimpses.keep(doctorId, {
    ...doctorGlimpses.of(doctorId),
    doctorName,
    doctorTitle,
    departmentName,
    organName,
    photoFacade,
    doctorHeadUrl: doctor.doctorHeadUrl || DOCTOR_HEAD,
    doctorLabels: doctor.doctorLabel,
  })
  // `doctorId` comes last, so it wins over one in `query`.
  void openPage('pages/doctorDetail/newDoctorDetail', { ...query, doctorId })
}
