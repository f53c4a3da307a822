/*
 * Answers the hospital pages: the filter choices, the filtered list, one hospital's details, its
 * departments and doctors, and the rankings. Handlers read hospitals and doctors from the shared
 * state. A list is filtered or ranked and then cut to a page, and rows are built only for the
 * hospitals on that page. The filter choices carry their own tests, so the same entries serve to
 * offer an id and to apply it when it comes back.
 */
import { hospitalsApi } from '@/server/endpoints/hospitals'
import type { HospitalListItem, HospitalRankingRow } from '@/server/types/hospital'
import { area, refuse, type State } from '../clinic.ts'
import { briefOf, canRegister } from '../doctors/cards.ts'
import { departmentNames, fieldNames, fieldOf } from '../doctors/departments.ts'
import { canConsult, type Doctor } from '../doctors/doctor.ts'
import {
  distanceTo,
  doctorsAt,
  doorOf,
  foundHospital,
  nationalRankings,
  rankedIn,
  rankingsOf,
  specialtiesOf,
  worksIn,
} from '../doctors/hospitals.ts'
import { labelTests } from '../doctors/labels.ts'
import { findDoctors, isInProvince, pageOf, placeOf } from '../doctors/search.ts'
import type { Hospital } from '../doctors/seed/hospitals.ts'

type Place = ReturnType<typeof placeOf>
type Test = (hospital: Hospital, state: State, here: Place) => boolean
interface Choice {
  id: string
  label: string
  fits: Test
}

/**
 * The label doubles as the value compared with the hospital's grade, so rewording it also changes
 * which hospitals match.
 */
const grade = (id: string, grade: Hospital['grade']): Choice => ({
  id,
  label: grade,
  fits: hospital => hospital.grade === grade,
})
const kind = (id: string, kind: Hospital['kind']): Choice => ({
  id,
  label: kind,
  fits: hospital => hospital.kind === kind,
})

/**
 * Ids are unique only within their own list: '1' is 公立 under organNature but 中医医院 under
 * organClassification, so an id has to be looked up in the list it came from.
 */
const choices = {
  organLevel: [grade('10', '三甲'), grade('20', '三级'), grade('30', '二甲')],
  organNature: [
    { id: '1', label: '公立', fits: ({ isPublic }) => isPublic },
    { id: '2', label: '民营', fits: ({ isPublic }) => !isPublic },
  ],
  organClassification: [
    kind('1', '中医医院'),
    kind('2', '中西医结合医院'),
    kind('3', '综合医院'),
    kind('4', '中医馆'),
  ],
} satisfies Record<string, Choice[]>

const NEARBY = '12'
/**
 * The limit itself is left out: 59.9 is near, 60 isn't.
 */
const NEAR_KM = 60

/** Limits that take one tap. The one for the highest grade is the same as the choice with its id. */
const labels: Choice[] = [
  {
    id: NEARBY,
    label: '附近医院',
    // Without a known distance the hospital counts as 0 km away and passes, so the label narrows
    // nothing for it.
    fits: (hospital, _, here) => (distanceTo(hospital, here) ?? 0) < NEAR_KM,
  },
  { ...choices.organLevel[0], label: '三甲医院' },
  {
    id: '22',
    label: '可挂号',
    fits: (hospital, state) => doctorsAt(state, hospital).some(doctor => canRegister(state, doctor)),
  },
]

/** An id that nobody offers limits nothing. */
const holds = (choices: Choice[], id: number | string): Test =>
  choices.find(choice => choice.id === String(id))?.fits ?? (() => true)

/**
 * One decimal, as 12.34 becomes '12.3', or empty text when the distance isn't known.
 */
const kilometres = (hospital: Hospital, here: Place): string => distanceTo(hospital, here)?.toFixed(1) ?? ''

const listItem = (state: State, hospital: Hospital, here: Place): HospitalListItem => ({
  ...foundHospital(state, hospital),
  distance: kilometres(hospital, here),
  importantDepartment: specialtiesOf(state, hospital)
    .map(({ field }) => field)
    .join('、'),
})

/**
 * Doesn't return for an unknown id, so callers can use the hospital without a check of their own.
 */
const hospitalWith = (state: State, organId: unknown): Hospital =>
  state.hospitals[String(organId)] ?? refuse(40002, '医院不存在或已下线')

const isAt =
  (organId: string) =>
  (doctor: Doctor): boolean =>
    doctor.organId === organId

function introductionOf(state: State, hospital: Hospital): string {
  const { name, city, kind, grade, isPublic } = hospital
  const best = specialtiesOf(state, hospital).map(({ field }) => field)
  // A hospital without a grade is described by its kind alone; with one, 三甲 and 中医医院 run together
  // as 三甲中医医院.
  const rank = grade ? `${grade}${kind}` : kind
  return [
    `<p>${name}位于${city}市，是一所${isPublic ? '公立' : '民营'}${rank}，集医疗、教学、预防与康复于一体。</p>`,
    best.length ? `<p><b>重点科室：</b>${best.join('、')}。</p>` : '',
    `<p>医院坚持中医特色，${doctorsAt(state, hospital).length}位医生在青禾中医出诊，患者可以在线问诊，也可以预约挂号、到院就诊。</p>`,
    '<p>就诊请带好身份证、医保卡和以往的检查报告；首次就诊建议提前半小时到院。</p>',
  ].join('')
}

/**
 * Sends the distance as a number, so an unknown one arrives as 0 rather than as empty text. At
 * most three specialties are given.
 */
const rankingRow = (state: State, hospital: Hospital, here: Place): HospitalRankingRow => {
  const found = foundHospital(state, hospital)
  return {
    organId: hospital.organId,
    organName: hospital.name,
    logo: found.organImageUrl,
    distance: Number(kilometres(hospital, here)),
    label: [...(hospital.isPublic ? ['15'] : []), ...(hospital.grade ? ['14'] : [])],
    labelStr: [hospital.grade],
    organClassification: hospital.kind,
    departmentNum: found.departmentCount,
    doctorNum: found.doctorCount,
    canInquiryDoctorNum: found.canInquiryDoctorCount,
    departmentOrSkill: specialtiesOf(state, hospital)
      .slice(0, 3)
      .map(({ field }) => field),
  }
}

/**
 * Object.entries yields the keys as text; they are made numbers here because rankDepartment
 * compares rankType with Number(pageType).
 */
const national = Object.entries(nationalRankings).map(([rankType, ranking]) => ({
  ...ranking,
  rankType: Number(rankType),
}))

const specialties = (state: State) => fieldNames.filter(field => rankedIn(state, field).length)

/** Hospitals: where they are, what they are good at, and who works there. */
export default area(clinic => {
  clinic.get(hospitalsApi.getHospitalType, () => {
    const offered = (choices: Choice[]) => choices.map(({ id, label }) => ({ id, label }))
    return {
      organLevelLabels: offered(choices.organLevel),
      organNatureLabels: offered(choices.organNature),
      organClassificationLabels: offered(choices.organClassification),
    }
  })

  clinic.post(hospitalsApi.organList, ({ body, state }) => {
    const here = placeOf(body.local)
    // Ids are compared as text, so 10 and '10' both pick 三甲. One that is missing matches no
    // choice, and its test then lets all hospitals through. A hospital has to pass all four.
    const tests = [
      holds(labels, body.fastLabelId),
      holds(choices.organLevel, body.organLevel),
      holds(choices.organNature, body.organNature),
      holds(choices.organClassification, body.organClassification),
    ]
    // Without an area the whole country is searched; otherwise the first entry of region must
    // equal it exactly.
    const found = Object.values(state.hospitals).filter(
      hospital =>
        (!body.area || hospital.region[0] === body.area) && tests.every(fits => fits(hospital, state, here)),
    )
    const isNear = (hospital: Hospital) => Number(isInProvince(hospital, here))
    // True counts as 1, so hospitals in the visitor's province come first. The sort is stable and
    // keeps the former order within both groups. It has to come before paging, or only one page
    // would be put in order.
    found.sort((a, b) => isNear(b) - isNear(a))
    const page = pageOf(found, body)
    return {
      ...page,
      result: page.result.map(hospital => listItem(state, hospital, here)),
      fastFilterLabels: labels.map(({ id, label }) => ({ id, label })),
    }
  })

  // organPhone is made from the id: the part after its first character, padded to four places, so
  // 'h12' ends in 0012.
  clinic.post(hospitalsApi.organDetail, ({ body, state }) => {
    const hospital = hospitalWith(state, body.organId)
    const { address, longitude, latitude } = doorOf(hospital)
    return {
      ...listItem(state, hospital, placeOf(body.local)),
      organRankInfo: rankingsOf(state, hospital),
      organIntroduction: introductionOf(state, hospital),
      organArea: address,
      longitude: String(longitude),
      latitude: String(latitude),
      organPhone: `400-000-${hospital.organId.slice(1).padStart(4, '0')}`,
    }
  })

  clinic.post(hospitalsApi.office, ({ body, state }) => {
    const hospital = hospitalWith(state, body.organId)
    const tests = [isAt(hospital.organId), ...labelTests(body.fastFilterLabel)]
    // As many as the search finds that a tap on the field opens.
    const at = (text: string) => findDoctors(state, { text, tests })
    const doctors = at('')
    const best = specialtiesOf(state, hospital).map(({ field }) => field)
    // worksIn decides which fields are listed, while the number beside a field comes from a search
    // for its name. A department left without fields drops out further down.
    const fields = fieldNames.filter(field => doctors.some(doctor => worksIn(doctor, field)))
    const yes = (is: boolean) => (is ? '1' : '0')
    return {
      doctorNum: doctors.length,
      officeNum: fields.length,
      keyOfficeList: best
        .filter(field => fields.includes(field))
        .map(name => ({ name, doctorNum: at(name).length })),
      commonOfficeList: departmentNames
        .map(name => ({ name, dep: fields.filter(field => fieldOf(field).department === name) }))
        .filter(({ dep }) => dep.length)
        .map(({ name, dep }) => ({
          name,
          dep: dep.map(field => ({
            name: field,
            doctorNum: at(field).length,
            key: yes(best.includes(field)),
            appointment: yes(at(field).some(doctor => canRegister(state, doctor))),
            charge: yes(at(field).some(canConsult)),
          })),
        })),
    }
  })

  // Matches doctors by organId without looking up the hospital, so an unknown id isn't refused
  // here as it is for the office list.
  clinic.post(hospitalsApi.topDoctor, ({ body, state }) => {
    const { organId, query, local, fastFilterLabel } = body
    const tests = [
      ...labelTests(fastFilterLabel),
      (doctor: { organId: string }) => doctor.organId === organId,
    ]
    const doctors = findDoctors(state, { text: query, tests, here: placeOf(local) })
    return { result: doctors.slice(0, 10).map(doctor => briefOf(state, doctor)) }
  })

  // Page type 1 lists the specialties under the ids of their fields; another type lists the
  // national rankings filed under that number, or nothing if there are none.
  clinic.post(hospitalsApi.rankDepartment, ({ body, state }) => ({
    rankInfos:
      Number(body.pageType) === 1
        ? specialties(state).map(field => ({ rankId: fieldOf(field).id, rankDepartmentName: field }))
        : national
            .filter(({ rankType }) => rankType === Number(body.pageType))
            .map(({ rankId, name }) => ({ rankId, rankDepartmentName: name })),
  }))

  clinic.post(hospitalsApi.rankDataById, ({ body, state }) => {
    const ranking = national.find(({ rankId }) => rankId === body.rankId)
    const field = fieldNames.find(name => fieldOf(name).id === body.rankId)
    // A national ranking wins over a field with the same id. It takes the hospitals of its kinds
    // in stored order, while a field uses the order that rankedIn gives.
    const ranked = ranking
      ? Object.values(state.hospitals).filter(({ kind }) => ranking.kinds.includes(kind))
      : field
        ? rankedIn(state, field)
        : refuse(40002, '榜单不存在或已下线')
    const page = pageOf(ranked, body)
    const here = placeOf(body.local)
    return {
      ...page,
      result: page.result.map(hospital => rankingRow(state, hospital, here)),
      rankType: ranking?.rankType ?? 1,
    }
  })
})
