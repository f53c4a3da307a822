import type { LocalArea } from '@/app/globalData'
import type { ConsultType } from '@/server/types/consult'
import type { FilterItem } from '@/server/types/search'
import { parseJson } from '@/utils/text'
import type { State } from '../clinic.ts'
import { departmentTree, diseaseTree, fieldOf, namesUnder } from './departments.ts'
import { hospitalOf, offersServices, priceOf, titles, type Doctor } from './doctor.ts'
import { isNamed } from './hospitals.ts'
import { canBook } from './officeHours.ts'
import type { Hospital } from './seed/hospitals.ts'
import { says, wishesOf, type Wish } from './words.ts'

export type Test = (doctor: Doctor, state: State) => boolean

/** One of the choices that a kind of condition has. */
interface Choice extends FilterItem {
  fits: Test
}

const any: Choice = { id: 0, label: '不限', fits: () => true }

const titleFrom =
  (lowest: number): Test =>
  ({ title }) =>
    titles.indexOf(title) <= lowest
const offers =
  (kind: ConsultType): Test =>
  doctor =>
    priceOf(doctor, kind) !== undefined

/** What a kind of consultation may cost. */
export function prices(kind: ConsultType): Choice[] {
  const range = (id: number, label: string, isIn: (price: number) => boolean): Choice => ({
    id,
    label,
    fits(doctor) {
      const price = priceOf(doctor, kind)
      return price !== undefined && isIn(price)
    },
  })
  return [
    range(14, '免费义诊', price => price === 0),
    range(1, '50元以下', price => price < 50),
    range(2, '50～100元', price => price >= 50 && price <= 100),
    range(3, '100～200元', price => price > 100 && price <= 200),
    range(4, '200元以上', price => price > 200),
  ]
}

/** What patients may search by, under the names of the request's fields. */
export const conditions = {
  title: [
    { id: 3, label: '主任', fits: titleFrom(0) },
    { id: 2, label: '副主任及以上', fits: titleFrom(1) },
    { id: 1, label: '主治及以上', fits: titleFrom(2) },
    any,
  ],
  priceType: [...prices('charge'), any],
  serviceType: [
    { id: 1, label: '图文问诊', fits: offers('charge') },
    { id: 6, label: '电话问诊', fits: offers('chargePhone') },
    { id: 5, label: '视频问诊', fits: offers('video') },
    { id: 3, label: '预约挂号', fits: (doctor, state) => canBook(state, doctor) },
    any,
  ],
  onlineDoctor: [{ id: 1, label: '在线问诊', fits: ({ isOnline }) => isOnline }, any],
} satisfies Record<string, Choice[]>

/** The test of the choice with this id; an id that nobody offers limits nothing. */
export const chosen = (choices: Choice[], id: unknown): Test =>
  (choices.find(choice => choice.id === Number(id)) ?? any).fits

/** Ids as the app sends them: none, and "-1", stand for any. */
const isAny = (id = '') => !id || id === '-1'

export const treats = (diseaseId?: string): Test => {
  if (isAny(diseaseId)) return any.fits
  const names = namesUnder(diseaseTree, diseaseId ?? '')
  return ({ diseases }) => diseases.some(disease => names.includes(disease))
}

/** A region is a province, or a province and its city, joined by a comma. */
export const livesIn = (region?: string): Test => {
  if (isAny(region)) return any.fits
  const codes = region?.split(',') ?? []
  return (doctor, state) => {
    const { region: its } = hospitalOf(state, doctor)
    return codes.every((code, at) => its[at] === code)
  }
}

/** Where the app says that the patient is. */
export const placeOf = (local = ''): LocalArea => parseJson<LocalArea>(local) ?? {}

export const isInProvince = ({ province }: Hospital, { province: here }: LocalArea) =>
  Boolean(here?.startsWith(province))
/** In a municipality the address names no city. */
export const isInCity = ({ city }: Hospital, { city: here, province }: LocalArea) =>
  Boolean((here || province)?.startsWith(city))

/** How well a doctor fits one wish; 0: not at all. What they specialise in counts most. */
function fitOf(state: State, doctor: Doctor, { word, names }: Wish): number {
  const { name, title, honour, diseases, fields } = doctor
  if (name.includes(word) || word.includes(name)) return 100

  const main = fieldOf(fields[0])
  const hospital = hospitalOf(state, doctor)
  const isKnownFor =
    isNamed(hospital, word) ||
    [hospital.city, hospital.province].includes(word) ||
    [title, honour].some(known => known && says(known, word))
  const meant = (name: string, weight: number) => (names.get(name) ?? 0) * weight
  return Math.max(
    ...diseases.map(disease => meant(disease, disease in main.diseases ? 6 : 4)),
    meant(main.name, 7),
    meant(main.department, 4),
    ...fields.map(field => Math.max(meant(field, 1), meant(fieldOf(field).department, 1))),
    isKnownFor ? 1 : 0,
  )
}

/** The words of a doctor's skills that answer the patient's. */
export const matches = ({ diseases }: Doctor, text: string): string[] =>
  wishesOf(text).flatMap(({ word, names }) =>
    diseases
      .filter(disease => (names.get(disease) ?? 0) >= 1)
      .map(disease => (disease.includes(word) ? word : disease)),
  )

/** Without any wish, patients see the doctors first whom others recommend, and who are near and there. */
function standing(state: State, doctor: Doctor, here: LocalArea): number {
  const { score, served, satisfaction, golden, isOnline, isPrivate } = doctor
  const isOpen = offersServices(doctor) && !isPrivate
  const isNear = isInCity(hospitalOf(state, doctor), here)
  const praise = score * 3 + (satisfaction || 95) / 3 + Math.log10(served + 10)
  return praise + (golden ? 2 : 0) + (isOnline ? 1 : 0) + (isNear ? 2 : 0) - (isOpen ? 0 : 50)
}

interface Search {
  /** what the patient has typed */
  text?: string
  /** id of a department; doctors whose main field lies there come first */
  department?: string
  /** id of a disease; doctors in whose main field it lies come first */
  disease?: string
  /** all must hold */
  tests?: Test[]
  here?: LocalArea
}

/** The doctors that fit, the best first. */
export function findDoctors(
  state: State,
  { text = '', department, disease, tests = [], here = {} }: Search = {},
): Doctor[] {
  const doctors = Object.values(state.doctors)
  const wishes = wishesOf(text).map(wish => doctors.map(doctor => fitOf(state, doctor, wish)))
  // "怎么办" says nothing to the clinic: it answers the other words.
  const understood = wishes.filter(fits => fits.some(Boolean))
  if (wishes.length && !understood.length) return []

  const among = isAny(department) ? undefined : namesUnder(departmentTree, department ?? '')
  const sought = isAny(disease) ? [] : namesUnder(diseaseTree, disease ?? '')
  const isMain = ({ diseases, fields: [main] }: Doctor) =>
    diseases.some(its => sought.includes(its) && its in fieldOf(main).diseases)
  const fit = (doctor: Doctor, at: number): number => {
    const place = among ? doctor.fields.findIndex(field => among.includes(field)) : 0
    if (place < 0 || !tests.every(fits => fits(doctor, state))) return 0
    const fits = understood.map(wish => wish[at])
    if (fits.includes(0)) return 0
    return fits.reduce((sum, fit) => sum + fit, isMain(doctor) ? 2 : 1) / (place + 1)
  }
  return doctors
    .map((doctor, at) => ({ doctor, fit: fit(doctor, at), standing: standing(state, doctor, here) }))
    .filter(({ fit }) => fit > 0)
    .sort((a, b) => b.fit - a.fit || b.standing - a.standing)
    .map(({ doctor }) => doctor)
}

/** One page of a list, whose numbers come as texts in an address. */
export function pageOf<Row>(
  rows: Row[],
  { pageNo = 1, pageSize = 10 }: { pageNo?: number | string; pageSize?: number | string },
): { result: Row[]; totalNum: number; pageNo: number; hasNextPage: boolean } {
  const end = Number(pageNo) * Number(pageSize)
  return {
    result: rows.slice(end - Number(pageSize), end),
    totalNum: rows.length,
    pageNo: Number(pageNo),
    hasNextPage: end < rows.length,
  }
}
