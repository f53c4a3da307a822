/*
 * Answers questions about single doctors and lists the ones a patient has dealt with. It seeds the
 * doctors and hospitals in the shared state; the handlers find a doctor there through doctorOf and
 * leave the wording of cards and lists to the helpers for doctors.
 */
import { doctorsApi } from '@/server/endpoints/doctors'
import type { MyDoctorItem } from '@/server/types/home'
import { area } from '../clinic.ts'
import { briefOf, listItem } from '../doctors/cards.ts'
import { doctorOf } from '../doctors/doctor.ts'
import { canBook } from '../doctors/officeHours.ts'
import { pageOf } from '../doctors/search.ts'
import { makeDoctors } from '../doctors/seed/doctors.ts'
import { hospitals } from '../doctors/seed/hospitals.ts'
import { doctorsOfPatient, consulted } from '../people/ownDoctors.ts'

/** Doctors and their hospitals, and how patients stand to them. */
export default area(clinic => {
  clinic.seed('doctors', makeDoctors)
  // Keyed by organId for lookup. Each hospital is copied, so that setting a field in the state
  // doesn't alter the imported seed list.
  clinic.seed('hospitals', () =>
    Object.fromEntries(hospitals.map(hospital => [hospital.organId, { ...hospital }])),
  )

  clinic.get(doctorsApi.pdRelation, ({ query, state, visitor }) => {
    const doctor = doctorOf(state, query.doctorId)
    const popular = doctor.labels.find(({ rankType }) => rankType === 1)
    return {
      scanQrcodeRelation: '未扫码',
      consultRelation: consulted(state, visitor).includes(doctor.doctorId) ? '已问诊' : '未问诊',
      doctorRecommendScore: doctor.score,
      ifPopularDoctor: Boolean(popular),
      popularDoctorDepartmentName: popular?.rankKey ?? '',
      specialtyGoodDoctor: doctor.goodAt,
    }
  })

  clinic.get(doctorsApi.doctorServiceTypes, ({ query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const { serviceList = [] } = listItem(state, doctor)
    // Labels are given only for services that are switched on; a doctor without a service list
    // gets an empty one.
    const open = serviceList.filter(({ switchStatus }) => switchStatus)
    return { serviceTypeList: open.map(({ label }) => label), online: doctor.isOnline }
  })

  clinic.post(doctorsApi.checkHasDuty, ({ body, state }) => ({
    hasDuty: canBook(state, doctorOf(state, body.doctorId)),
  }))

  clinic.post(doctorsApi.mine, ({ body, state, visitor }) => {
    // Each entry pairs a doctor's id with how the patient stands to that doctor, and the card is
    // built around both before the list is cut into pages.
    const mine = [...doctorsOfPatient(state, visitor)].map(([doctorId, behaviorState]): MyDoctorItem => ({
      ...briefOf(state, doctorOf(state, doctorId)),
      behaviorState,
    }))
    return pageOf(mine, body)
  })
})
