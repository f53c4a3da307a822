import type { LocalArea } from '@/app/globalData'
import type { FoundHospital, HospitalRanking } from '@/server/types/search'
import type { State } from '../clinic.ts'
import { streets } from '../people/places.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'
import { fieldNames, fieldOf } from './departments.ts'
import { canConsult, type Doctor } from './doctor.ts'
import type { Hospital } from './seed/hospitals.ts'
import { says } from './words.ts'

/** Nobody writes the whole name: "京西" is enough, and "北京中医院" is any of several. */
export const isNamed = ({ name, city }: Hospital, word: string): boolean =>
  word.length > 1 && (name.includes(word) || (word.startsWith(city) && says(name, word, Infinity)))

export const doctorsAt = (state: State, { organId }: Hospital): Doctor[] =>
  Object.values(state.doctors).filter(doctor => doctor.organId === organId)

/** Whether a doctor's main field is this one, or lies in this department. */
export const worksIn = ({ fields: [main] }: Doctor, name: string): boolean =>
  main === name || fieldOf(main).department === name

/** A hospital as searches show it, with the doctors that it has here. */
export function foundHospital(state: State, hospital: Hospital): FoundHospital {
  const { organId, name, grade, isPublic, kind } = hospital
  const doctors = doctorsAt(state, hospital)
  return {
    organId,
    organName: name,
    organImageUrl: pictureOf('hospital', name),
    photoFacade: grade === '三甲' ? 1 : 0,
    publicOrgan: isPublic ? 1 : 0,
    organGrade: grade,
    organClassification: kind,
    departmentCount: new Set(doctors.map(({ fields }) => fields[0])).size,
    doctorCount: doctors.length,
    canInquiryDoctorCount: doctors.filter(canConsult).length,
    organRankInfo: nationalPlaces(hospital),
  }
}

/** Where a hospital's door is. */
export function doorOf({ name, city, middle }: Hospital) {
  const luck = dice(name)
  const address = `${city}市${luck.pick(streets)}${Math.ceil(luck.between(0, 300))}号`
  const [longitude, latitude] = middle.map(degrees =>
    Number((degrees + luck.between(-0.08, 0.08)).toFixed(6)),
  )
  return { address, longitude, latitude }
}

const KM_PER_DEGREE = 111.2

/** How far a hospital is from the patient, in km; unknown while the patient's place is. */
export function distanceTo(hospital: Hospital, here: LocalArea): number | undefined {
  if (here.longitude === undefined || here.latitude === undefined) return
  const { longitude, latitude } = doorOf(hospital)
  const east = (longitude - here.longitude) * Math.cos((latitude * Math.PI) / 180)
  return Math.hypot(east, latitude - here.latitude) * KM_PER_DEGREE
}

/** Two rankings of hospitals are of the whole country, by `rankType`. */
export const nationalRankings: Record<2 | 3, { rankId: string; name: string; kinds: Hospital['kind'][] }> = {
  2: { rankId: 'general', name: '全国综合医院榜', kinds: ['综合医院', '中西医结合医院'] },
  3: { rankId: 'hospitals', name: '全国中医医院榜', kinds: ['中医医院', '中西医结合医院'] },
}

const place = (at: number) => `第<em>${at}</em>名`

const nationalPlaces = ({ rank }: Hospital): HospitalRanking[] => {
  const { rankId, name } = nationalRankings[3]
  return rank ? [{ rankId, rankType: 3, rankLabel: name, nameV2: place(rank) }] : []
}

/** The hospitals with doctors of a field or department, first those whom most patients have consulted. */
export function strongIn(state: State, name: string): Hospital[] {
  const served = new Map<string, number>()
  for (const doctor of Object.values(state.doctors)) {
    if (worksIn(doctor, name)) served.set(doctor.organId, (served.get(doctor.organId) ?? 0) + doctor.served)
  }
  return [...served]
    .sort(([, a], [, b]) => b - a)
    .map(([organId]) => state.hospitals[organId])
    .filter(({ kind }) => kind !== '中医馆')
}

/** A ranking of fewer says nothing. */
const LEAST_RANKED = 3
const BEST = 3

/** The ranking of a field's hospitals; nobody is in it where only a few have such doctors. */
export function rankedIn(state: State, field: string): Hospital[] {
  const hospitals = strongIn(state, field)
  return hospitals.length < LEAST_RANKED ? [] : hospitals
}

/** The fields in which a hospital is one of the best, with its place. */
export const specialtiesOf = (state: State, hospital: Hospital): { field: string; place: number }[] =>
  fieldNames
    .map(field => ({ field, place: rankedIn(state, field).indexOf(hospital) + 1 }))
    .filter(({ place }) => place > 0 && place <= BEST)
    .sort((a, b) => a.place - b.place)

/** All the rankings that name a hospital. */
export const rankingsOf = (state: State, hospital: Hospital): HospitalRanking[] => [
  ...nationalPlaces(hospital),
  ...specialtiesOf(state, hospital).map(({ field, place: at }) => ({
    rankId: fieldOf(field).id,
    rankType: 1,
    rankLabel: '专科影响力榜',
    nameV2: `${field}${place(at)}`,
  })),
]
