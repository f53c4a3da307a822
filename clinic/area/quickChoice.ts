/*
 * Proposes doctors to choose from and checks the chosen one just before the consultation. The list
 * asks only that a doctor can consult, so it may show some who are away or busy, and
 * checkDoctorAvailability sorts that out later with a code of its own for each case. cardOf builds
 * what the list shows of a doctor and takes the services from servicesOf.
 */
import { codesOf } from '@/server/endpoint'
import { quickChoiceApi } from '@/server/endpoints/quickChoice'
import type { RecommendedDoctor, RecommendedService } from '@/server/types/aiGuidance'
import { area, refuse, type State } from '../clinic.ts'
import { canRegister } from '../doctors/cards.ts'
import { canConsult, doctorOf, hospitalOf, portrait, priceOf, type Doctor } from '../doctors/doctor.ts'
import { reviewsOf } from '../doctors/reviews.ts'
import { findDoctors, pageOf, placeOf } from '../doctors/search.ts'
import type { Account } from '../people/accounts.ts'
import { freeDoctors } from '../quick/quickLevels.ts'

const { AWAY, BUSY } = codesOf(quickChoiceApi.checkDoctorAvailability)

function servicesOf(state: State, doctor: Doctor): RecommendedService[] {
  // An undefined price switches the service off, but a price of 0 leaves it on.
  const price = priceOf(doctor, 'charge')
  return [
    { type: 1, label: '图文问诊', price: price ?? '', switchStatus: price === undefined ? 0 : 1 },
    { type: 3, label: '预约挂号', price: '', switchStatus: canRegister(state, doctor) ? 1 : 0 },
  ]
}

/**
 * The account may be missing, since the list is open to visitors; focusStatus is 0 when no follows
 * are found. The first disease alone is set between # signs: a and b become #a# and b. A score of
 * 0 is left out, and 4.86 reads 4.9.
 */
function cardOf(state: State, account: Account | undefined, doctor: Doctor): RecommendedDoctor {
  const { doctorId, name, title, fields, diseases, honour, score, served, isPrivate } = doctor
  const hospital = hospitalOf(state, doctor)
  return {
    doctorId,
    doctorName: name,
    doctorTitle: title,
    doctorHeadUrl: portrait(doctor),
    departmentName: fields[0],
    organName: hospital.name,
    photoFacade: hospital.grade === '三甲' ? 1 : 0,
    qualityFlag: doctor.goodAt ? 1 : 0,
    focusStatus: state.follows[account?.personId ?? '']?.includes(doctorId) ? 1 : 0,
    doctorLabel: honour ? [honour] : [],
    skills: diseases.map((disease, place) => (place ? disease : `#${disease}#`)),
    scoreLabel: score ? score.toFixed(1) : undefined,
    commentCount: reviewsOf(state, doctor).length,
    serviceCount: served,
    hideSecret: isPrivate ? 1 : 0,
    serviceList: servicesOf(state, doctor),
  }
}

/** The doctors who are proposed to whoever would rather choose than take the first who is free. */
export default area(clinic => {
  clinic.get(quickChoiceApi.recommendDoctorList, ({ query, state, visitor }) => {
    const here = placeOf(query.local)
    const { result, totalNum } = pageOf(findDoctors(state, { tests: [canConsult], here }), query)
    return { result: result.map(doctor => cardOf(state, visitor, doctor)), totalNum }
  })

  clinic.post(quickChoiceApi.checkDoctorAvailability, ({ body, state }) => {
    const doctor = doctorOf(state, body.doctorId)
    // Being away is checked first, so that an absent doctor isn't reported as busy.
    if (!doctor.isOnline) refuse(AWAY, `${doctor.name}医生现在不在线，可由其他在线医生为您接诊`)
    // includes compares objects, not ids, so both calls must hand out the same doctor object.
    if (!freeDoctors(state).includes(doctor))
      refuse(BUSY, `${doctor.name}医生正在接诊，可由其他在线医生为您接诊`)
  })
})
