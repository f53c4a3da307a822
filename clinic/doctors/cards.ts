import type { ConsultType } from '@/server/types/consult'
import type { DoctorListItem, DoctorListService } from '@/server/types/doctor'
import type { State } from '../clinic.ts'
import { fieldOf, topicOf } from './departments.ts'
import { hasStudioHours, hospitalOf, hospitalRank, portrait, priceOf, type Doctor } from './doctor.ts'
import { canBook } from './officeHours.ts'

/** What the doctor treats, and how. */
export const skillOf = ({ diseases, fields }: Doctor): string =>
  `${diseases.join('、')}，注重${fieldOf(fields[0]).method}`

export const satisfactionOf = ({ satisfaction }: Doctor): string =>
  satisfaction ? `${satisfaction}%` : '暂无'

/** Everybody may read the doctor's consultations, without the patients' names. */
export const showsConsultations = ({ served, isPrivate }: Doctor): boolean => served > 0 && !isPrivate

export const replySpeedOf = ({ served, replySpeed }: Doctor): string => (served ? replySpeed : '暂无')

/** Where patients register instead, if the hospital wants them to. */
export function registrationSite(state: State, doctor: Doctor): string | undefined {
  const { hasOwnSite, name } = hospitalOf(state, doctor)
  if (!hasOwnSite || !doctor.hours.length) return
  return `${state.web.origin}/vidozeravuro/hospital.html?postCompanyName=${encodeURIComponent(name)}`
}

/** Whether patients can register for a visit, be it on the hospital's own site. */
export const canRegister = (state: State, doctor: Doctor): boolean =>
  canBook(state, doctor) || registrationSite(state, doctor) !== undefined

/** All that a doctor may offer, what is open first. */
function servicesOf(state: State, doctor: Doctor): DoctorListService[] {
  const service = (type: number, label: string, kind: ConsultType): DoctorListService => {
    const price = priceOf(doctor, kind)
    return { type, label, price: price ?? '', switchStatus: price !== undefined }
  }
  const registration: DoctorListService = {
    type: hasStudioHours(doctor) ? 4 : 3,
    label: '预约挂号',
    price: '',
    switchStatus: canRegister(state, doctor),
    externalJumpUrl: registrationSite(state, doctor),
  }
  return [
    service(1, '图文问诊', 'charge'),
    registration,
    service(6, '电话问诊', 'chargePhone'),
    service(5, '视频问诊', 'video'),
  ].sort((a, b) => Number(b.switchStatus) - Number(a.switchStatus))
}

/** Who a doctor is, under the names that all lists share. */
export function briefOf(state: State, doctor: Doctor) {
  const { name, grade } = hospitalOf(state, doctor)
  return {
    doctorId: doctor.doctorId,
    doctorName: doctor.name,
    doctorTitle: doctor.title,
    doctorHeadUrl: portrait(doctor),
    departmentName: doctor.fields[0],
    organName: name,
    photoFacade: grade === '三甲' ? 1 : 0,
  }
}

/** A doctor as lists show them. */
export function listItem(state: State, doctor: Doctor): DoctorListItem {
  return {
    ...briefOf(state, doctor),
    organRankInfo: { name: hospitalRank(hospitalOf(state, doctor)) },
    doctorOnline: doctor.isOnline,
    specialtyGoodDoctor: doctor.goodAt,
    doctorExtendVO: { famousDoctor: Boolean(doctor.studio) },
    goldenJJDoctor: Boolean(doctor.golden),
    doctorLabel: doctor.labels,
    skill: topicOf(doctor.fields[0]),
    description: skillOf(doctor),
    satisfaction: satisfactionOf(doctor),
    responseTimeLevel: replySpeedOf(doctor),
    serviceCount: doctor.served,
    hideSecret: doctor.isPrivate ? 1 : 0,
    serviceList: servicesOf(state, doctor),
    doctorScore: doctor.score,
  }
}
