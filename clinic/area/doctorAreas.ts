/*
 * Lists doctors who take part in low-price and volunteer activities, with the departments where
 * they can be found. A part's number selects an entry of parts, which holds both the test a doctor
 * must pass and the kind of consultation whose price is shown. The lists of doctors and of
 * departments share doctorsOf, so a department is offered only if a search in it would find
 * somebody.
 */
import { doctorAreasApi } from '@/server/endpoints/doctorAreas'
import type { ConsultType } from '@/server/types/consult'
import type { AreaDoctor, AreaDoctorsRequest } from '@/server/types/doctorArea'
import { area, type State } from '../clinic.ts'
import { briefOf } from '../doctors/cards.ts'
import { departmentTree } from '../doctors/departments.ts'
import { hospitalOf, priceOf, type Doctor } from '../doctors/doctor.ts'
import { findDoctors, pageOf, type Test } from '../doctors/search.ts'
import { pictureOf } from '../pictures/addresses.ts'

/** Yuan: who asks no more takes part. */
const MODEST = 100
/** How many patients a volunteer takes for nothing. */
const PLACES = 20
/** The entry that stands for all departments. */
const ALL = { depId: '-1000', depLabel: '全部' }

interface Part {
  kind: ConsultType
  takes: Test
}

/**
 * Infinity stands for a service the doctor doesn't offer, and it fails both the test for 0 and the
 * one for MODEST. A part that asked only for more than 0 would let such doctors in.
 */
const asks = (kind: ConsultType, doctor: Doctor) => priceOf(doctor, kind) ?? Infinity

/** By the part of an activity's page. */
const parts: Record<string, Part> = {
  /** volunteers */
  1: { kind: 'charge', takes: doctor => asks('charge', doctor) === 0 },
  /** doctors of the best hospitals */
  2: {
    kind: 'charge',
    // A price of 100 still takes part and 101 does not; 0 is left to the volunteers of part 1.
    takes: (doctor, state) =>
      hospitalOf(state, doctor).grade === '三甲' &&
      asks('charge', doctor) > 0 &&
      asks('charge', doctor) <= MODEST,
  },
  /** doctors who see patients by video */
  23: { kind: 'video', takes: doctor => asks('video', doctor) <= MODEST },
}

function placesLeft(state: State, { doctorId }: Doctor): number {
  const taken = Object.values(state.consultOrders).filter(
    order => order.doctorId === doctorId && order.orderType === 'charge' && order.status !== 'unpaid',
  )
  // Paid text orders of this doctor count, whatever their date: 18 of them leave 2 places, and 23
  // leave 0 rather than -3.
  return Math.max(0, PLACES - taken.length)
}

const areaDoctor = (state: State, doctor: Doctor, kind: ConsultType): AreaDoctor => ({
  ...briefOf(state, doctor),
  doctorLabels: doctor.labels,
  scoreLabel: doctor.score ? String(doctor.score) : '',
  skills: doctor.diseases,
  price: priceOf(doctor, kind) ?? '',
  remainingPlaces: placesLeft(state, doctor),
})

/** Doctors who help patients for little money, or for none. */
export default area(clinic => {
  const doctorsOf = (
    state: State,
    { subareaPart, office = '' }: Pick<AreaDoctorsRequest, 'subareaPart'> & { office?: string },
  ) => {
    // Several are all of them.
    const department = office.includes(',') ? '' : office
    // subareaPart has to be a key of parts, or the lookup of takes throws.
    return findDoctors(state, { department, tests: [parts[subareaPart].takes] })
  }
  const departmentsOf = (state: State, subareaPart: number) =>
    departmentTree.filter(({ it }) => doctorsOf(state, { subareaPart, office: it.depId }).length)

  clinic.get(doctorAreasApi.aliHealthActivityAreaInfo, ({ state }) => {
    const picture = pictureOf('masthead', '普惠问诊')
    const departments = departmentsOf(state, 2).map(({ it: { depId, depLabel } }) => ({ depId, depLabel }))
    // ALL is put first by hand because it is no department of the tree.
    return { headImg: picture, aliHeadImg: picture, departments: [ALL, ...departments] }
  })
  clinic.post(doctorAreasApi.departments, ({ state }) => departmentsOf(state, 23))
  clinic.post(doctorAreasApi.volunteerDoctorList, ({ body, state }) => {
    // Paging comes first, so places and prices are worked out just for the doctors on the
    // requested page.
    const { result, ...page } = pageOf(doctorsOf(state, body), body)
    const { kind } = parts[body.subareaPart]
    return { ...page, result: result.map(doctor => areaDoctor(state, doctor, kind)) }
  })
})
