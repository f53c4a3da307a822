import type { QuickDoctorLevel } from '@/server/types/aiGuidance'
import type { State } from './clinic.ts'
import { canConsult, type Doctor } from './doctors/doctor.ts'
import { findDoctors } from './doctors/search.ts'
import { isUnderWay } from './quickConsults.ts'

/** Doctors of one rank who take patients at once, against the clock. */
export interface QuickLevel {
  label: string
  /** whoever has one of these; without any, all doctors */
  titles?: Doctor['title'][]
  /** yuan */
  price: number
  minutes: number
  note?: string
  /** Nobody is free, whatever the doctors say. */
  isFull?: boolean
}

declare module './clinic.ts' {
  interface State {
    /** by the code under which the app knows them */
    quickLevels: Record<string, QuickLevel>
  }
}

export const quickLevels = (): Record<string, QuickLevel> => ({
  1: { label: '不限职称', price: 0, minutes: 15, note: '由#最先空闲#的医生接诊' },
  3: { label: '主治/住院医师', titles: ['主治医师', '医师'], price: 9.9, minutes: 15 },
  2: {
    label: '主任/副主任医师',
    titles: ['主任医师', '副主任医师'],
    price: 29,
    minutes: 20,
    note: '#三甲医院#专家，经验更丰富',
  },
})

/** Who could begin at once, the one who fits the complaint best first. */
export function freeDoctors(
  state: State,
  { titles, isFull }: Partial<QuickLevel> = {},
  complaint = '',
): Doctor[] {
  if (isFull || state.guidanceDesk.isClosed) return []
  const busy = new Set(
    Object.values(state.consultOrders)
      .filter(order => order.isQuick && isUnderWay(order))
      .map(({ doctorId }) => doctorId),
  )
  const isFree = (doctor: Doctor) =>
    doctor.isOnline &&
    canConsult(doctor) &&
    !doctor.isPrivate &&
    !busy.has(doctor.doctorId) &&
    !state.answers.late.includes(doctor.doctorId) &&
    (titles?.includes(doctor.title) ?? true)
  const fitting = complaint ? findDoctors(state, { text: complaint, tests: [isFree] }) : []
  return fitting.length ? fitting : findDoctors(state, { tests: [isFree] })
}

/** Somebody of any rank. */
export const hasFreeDoctor = (state: State): boolean =>
  Object.values(state.quickLevels).some(level => freeDoctors(state, level).length > 0)

/** A level as the app offers it. */
export const levelOffer = (state: State, code: string): QuickDoctorLevel => {
  const level = state.quickLevels[code]
  return {
    quickDoctorType: Number(code),
    quickDoctorOption: level.label,
    price: String(level.price),
    duration: level.minutes,
    descLabel: level.note,
    avaliable: freeDoctors(state, level).length > 0,
  }
}
