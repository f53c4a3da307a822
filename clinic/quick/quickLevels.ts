import type { QuickDoctorLevel } from '@/server/types/aiGuidance'
import type { State } from '../clinic.ts'
import { canConsult, hospitalOf, type Doctor } from '../doctors/doctor.ts'
import type { Hospital } from '../doctors/seed/hospitals.ts'
import { findDoctors, type Test } from '../doctors/search.ts'
import { isUnderWay } from './quickConsults.ts'

/** Doctors of one rank who take patients at once, against the clock. */
export interface QuickLevel {
  label: string
  /** whoever has one of these; without any, all doctors */
  titles?: Doctor['title'][]
  /** whoever works at a hospital of this one */
  grade?: Hospital['grade']
  /** yuan */
  price: number
  minutes: number
  note?: string
  /** Nobody is free, whatever the doctors say. */
  isFull?: boolean
}

declare module '../clinic.ts' {
  interface State {
    /** by the code under which the app knows them */
    // @force no doctor of a rank is free, also for whoever has paid and waits: {"quickLevels": {"2": {"isFull": true}}}
    quickLevels: Record<string, QuickLevel>
  }
}

export const quickLevels = (): Record<string, QuickLevel> => ({
  1: { label: '不限职称', price: 0, minutes: 15, note: '由#最先空闲#的医生接诊' },
  3: { label: '主治/住院医师', titles: ['主治医师', '医师'], price: 9.9, minutes: 15 },
  2: {
    label: '主任/副主任医师',
    titles: ['主任医师', '副主任医师'],
    grade: '三甲',
    price: 29,
    minutes: 20,
    note: '#三甲医院#专家，经验更丰富',
  },
})

/** Whether a doctor takes patients whom somebody else would have taken. */
const canTakeOver = ({ answers }: State, doctor: Doctor): boolean =>
  doctor.isOnline && canConsult(doctor) && !doctor.isPrivate && !answers.late.includes(doctor.doctorId)

/** Whether a doctor could begin at once. */
function isFreeFor(
  state: State,
  { titles, grade, isFull }: Partial<QuickLevel>,
): (doctor: Doctor) => boolean {
  if (isFull || state.guidanceDesk.isClosed) return () => false
  const underWay = Object.values(state.consultOrders).filter(order => order.isQuick && isUnderWay(order))
  const taken = new Set(underWay.map(({ doctorId }) => doctorId))
  return doctor =>
    canTakeOver(state, doctor) &&
    !taken.has(doctor.doctorId) &&
    (titles?.includes(doctor.title) ?? true) &&
    (!grade || hospitalOf(state, doctor).grade === grade)
}

/** The one who fits the complaint best comes first. */
function doctorsFor(state: State, complaint: string, tests: Test[]): Doctor[] {
  const fitting = complaint ? findDoctors(state, { text: complaint, tests }) : []
  return fitting.length ? fitting : findDoctors(state, { tests })
}

/** Who could begin at once. */
export const freeDoctors = (state: State, level: Partial<QuickLevel> = {}, complaint = ''): Doctor[] =>
  doctorsFor(state, complaint, [isFreeFor(state, level)])

/** Who answers a complaint that was left while nobody was free. */
export const doctorForLater = (state: State, complaint = ''): Doctor | undefined =>
  doctorsFor(state, complaint, [doctor => canTakeOver(state, doctor)])[0]

const hasFree = (state: State, level: QuickLevel): boolean =>
  Object.values(state.doctors).some(isFreeFor(state, level))

/** Somebody of any rank. */
export const hasFreeDoctor = (state: State): boolean =>
  Object.values(state.quickLevels).some(level => hasFree(state, level))

/** A level as the app offers it. */
export const levelOffer = (state: State, code: string): QuickDoctorLevel => {
  const level = state.quickLevels[code]
  return {
    quickDoctorType: Number(code),
    quickDoctorOption: level.label,
    price: String(level.price),
    duration: level.minutes,
    descLabel: level.note,
    avaliable: hasFree(state, level),
  }
}
