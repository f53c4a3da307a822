import { DOCTOR_HEAD } from '@/app/pictures'
import { createGlimpses } from '@/runtime/glimpses'
import type { DoctorListItem } from '@/server/types/doctor'
import type { DoctorInfo } from '@/server/types/doctorProfile'

type Known = 'doctorName' | 'doctorTitle' | 'departmentName' | 'doctorHeadUrl'

/** What stands on a doctor's profile before the clinic has answered. */
export type DoctorGlimpse = Pick<DoctorInfo, Known> & Partial<DoctorInfo>

export const doctorGlimpses = createGlimpses<DoctorGlimpse>()

/** Lets the profile that a card opens begin with what the card shows. */
export function keepGlimpse(doctor: DoctorListItem): void {
  const { doctorId, doctorName, doctorTitle, departmentName, doctorHeadUrl, organName, photoFacade } = doctor
  doctorGlimpses.keep(doctorId, {
    ...doctorGlimpses.of(doctorId),
    doctorName,
    doctorTitle,
    departmentName,
    doctorHeadUrl: doctorHeadUrl || DOCTOR_HEAD,
    organName,
    photoFacade,
    famousDoctor: doctor.doctorExtendVO?.famousDoctor,
    goldenJJDoctor: doctor.goldenJJDoctor,
    doctorLabels: doctor.doctorLabel,
  })
}
