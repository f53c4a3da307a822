import type { FoundHospital } from '@/server/types/search'
import type { State } from '../clinic.ts'
import { canConsult } from './doctor.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { dice } from '../pictures/dice.ts'
import { locationOf, streets } from '../places.ts'
import type { Hospital } from './seed/hospitals.ts'
import { says } from './words.ts'

/** Nobody writes the whole name: "京西" is enough, and "北京中医院" is any of several. */
export const isNamed = ({ name, city }: Hospital, word: string): boolean =>
  word.length > 1 && (name.includes(word) || (word.startsWith(city) && says(name, word, Infinity)))

/** A hospital as searches show it, with the doctors that it has here. */
export function foundHospital(state: State, hospital: Hospital): FoundHospital {
  const { organId, name, grade, isPublic, kind, rank } = hospital
  const doctors = Object.values(state.doctors).filter(doctor => doctor.organId === organId)
  return {
    organId,
    organName: name,
    organImageUrl: pictureOf('hospital', name),
    photoFacade: grade === '三甲' ? 1 : 0,
    publicOrgan: isPublic,
    organGrade: grade,
    organClassification: kind,
    departmentCount: new Set(doctors.map(({ fields }) => fields[0])).size,
    doctorCount: doctors.length,
    canInquiryDoctorCount: doctors.filter(canConsult).length,
    organRankInfo: rank
      ? [{ rankId: 'hospitals', rankType: 2, rankLabel: `第${rank}名`, nameV2: '全国中医医院榜' }]
      : [],
  }
}

/** Where a hospital's door is. */
export function doorOf({ name, city, region }: Hospital) {
  const luck = dice(name)
  const [longitude, latitude] = locationOf(region[1], name).split(',').map(Number)
  const address = `${city}市${luck.pick(streets)}${Math.ceil(luck.between(0, 300))}号`
  return { address, longitude, latitude }
}
