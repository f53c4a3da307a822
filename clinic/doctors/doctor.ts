import type { ConsultType } from '@/server/types/consult'
import type { DoctorLabel } from '@/server/types/doctor'
import { refuse, type State } from '../clinic.ts'
import { portraitOf } from '../pictures/addresses.ts'
import type { Person } from '../pictures/portrait.ts'
import type { Hospital } from './seed/hospitals.ts'

/** From the highest to the lowest. */
export const titles = ['主任医师', '副主任医师', '主治医师', '医师'] as const

export const honours = [
  '国医大师',
  '岐黄学者',
  '全国名中医',
  '名医传承专家',
  '省级名中医',
  '国务院特殊津贴',
] as const

/** A time at which a doctor receives patients each week. */
export interface OfficeHours {
  /** 0: Sunday */
  weekday: number
  /** 1: in the morning, 2: in the afternoon, 3: in the evening */
  period: 1 | 2 | 3
  /** in the doctor's own studio, not in the hospital */
  atStudio?: boolean
  /** another hospital than the doctor's own */
  organId?: string
  /** all places are taken, week after week */
  isFull?: boolean
}

export interface Doctor extends Omit<Person, 'role'> {
  doctorId: string
  title: (typeof titles)[number]
  honour?: (typeof honours)[number]
  /** by name, the main one first */
  fields: string[]
  /** by name, what the doctor treats most first */
  diseases: string[]
  organId: string
  isOnline: boolean
  /** yuan; the doctor doesn't offer what has no price here */
  prices: Partial<Record<ConsultType, number | null>>
  /** why a service isn't to be had right now, although it has a price */
  closed?: Partial<Record<ConsultType, string>>
  hours: OfficeHours[]
  /** from today on, how many days the doctor is away */
  leaveDays?: number
  /** consultations so far */
  served: number
  /** percent; 0 as long as too few patients have told */
  satisfaction: number
  /** how warmly patients recommend the doctor, 5 at most; 0 as long as nobody has */
  score: number
  replySpeed: string
  labels: DoctorLabel[]
  /** the disease for which the doctor is on the list of good doctors */
  goodAt?: string
  /** in the golden ranking: 3 of the country, 4 of the department, 5 of young doctors */
  golden?: 3 | 4 | 5
  /** whoever works in the studio that this doctor leads, by id */
  studio?: string[]
  /** a film in which the doctor welcomes patients, and whether it begins by itself */
  film?: 'plays' | 'waits'
  /** belongs to the clinic's own internet hospital */
  isOwn?: boolean
  /** patients tell by the older form, page by page */
  olderForm?: boolean
  /** shows neither figures nor services in lists */
  isPrivate?: boolean
  /** yuan off a herbal paste */
  pasteCoupon?: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    doctors: Record<string, Doctor>
    /** by id */
    hospitals: Record<string, Hospital>
  }
}

export const doctorOf = (state: State, doctorId: unknown): Doctor =>
  state.doctors[String(doctorId)] ?? refuse(40002, '医生不存在或已下线')

export const hospitalOf = (state: State, { organId }: Pick<Doctor, 'organId'>): Hospital =>
  state.hospitals[organId]

/** A hospital's place in the ranking, as a tag; empty when it has none. */
export const hospitalRank = ({ rank }: Hospital): string => (rank ? `中医百强第${rank}名` : '')

export const portrait = (doctor: Doctor): string => portraitOf({ ...doctor, role: 'doctor' })

export const hasStudioHours = ({ hours }: Doctor): boolean => hours.some(({ atStudio }) => atStudio)

/** Yuan; nothing where the doctor doesn't offer the service, or not now. */
export const priceOf = ({ prices, closed }: Doctor, kind: ConsultType): number | undefined =>
  closed?.[kind] ? undefined : (prices[kind] ?? undefined)

/** Whether the doctor can be consulted from afar. */
export const canConsult = ({ prices }: Doctor): boolean =>
  Object.values(prices).some(price => typeof price === 'number')

/** Doctors without any service have little more than a name here. */
export const offersServices = (doctor: Doctor): boolean => canConsult(doctor) || doctor.hours.length > 0
