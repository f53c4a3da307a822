import { doctorAreaApi } from '@/server/endpoints/doctorArea'
import type { AreaDoctor } from '@/server/types/doctorArea'
import { area, type State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { departmentTree } from '../doctors/departments.ts'
import { priceOf, type Doctor } from '../doctors/doctor.ts'
import { findDoctors, pageOf } from '../doctors/search.ts'

/** Yuan: who asks no more for a consultation by video takes part. */
const MODEST = 100

const takesPart = (doctor: Doctor) => (priceOf(doctor, 'video') ?? Infinity) <= MODEST

const areaDoctor = (state: State, doctor: Doctor): AreaDoctor => ({
  ...briefOf(state, doctor),
  doctorLabels: doctor.labels,
  scoreLabel: doctor.score ? String(doctor.score) : '',
  skills: doctor.diseases,
  price: priceOf(doctor, 'video') ?? '',
})

/** Doctors who see patients by video for little money. */
export default area(clinic => {
  const doctorsOf = (state: State, department?: string) =>
    findDoctors(state, { department, tests: [takesPart] })

  clinic.post(doctorAreaApi.departments, ({ state }) =>
    departmentTree.filter(({ it }) => doctorsOf(state, it.depId).length),
  )
  clinic.post(doctorAreaApi.volunteerDoctorList, ({ body, state }) => {
    const { result, ...page } = pageOf(doctorsOf(state, body.office), body)
    return { ...page, result: result.map(doctor => areaDoctor(state, doctor)) }
  })
})
