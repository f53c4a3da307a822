/*
 * Turns a list of plain doctors into one with honours, studios, golden places and card labels,
 * changing the doctor objects in place. The honours have to come first: they set the price by
 * which a studio's master is found, and they raise the served counts that decide who becomes
 * golden. Labels are then gathered for each doctor in a map, golden and ranking places before
 * careers, and the list is cut at the end, so whatever is pushed earlier wins.
 */
import type { DoctorLabel } from '@/server/types/doctor'
import { dice } from '../../pictures/dice.ts'
import { departmentNames, diseaseNames } from '../departments.ts'
import { honours, type Doctor } from '../doctor.ts'
import { departmentOf, goldenRankId, hasRanking, mostEffective, mostPopular } from '../rankings.ts'

/** How many doctors bear each honour, and what a consultation with the highest ones costs. */
const honoured: [count: number, price?: number][] = [[3, 600], [4, 500], [6, 300], [12], [18], [10]]
const GOLDEN_OF_THE_COUNTRY = 12
const YOUNG = 42
const MOST_LABELS = 4

const careers = [
  '三十年临床经验',
  '博士生导师',
  '三代中医世家',
  '师承国医名师',
  '经方传人',
  '针药并用',
  '省级学会委员',
  '援外医疗队员',
  '膏方名家',
  '名医工作室成员',
]

/** Gives doctors the honours and places in rankings that their cards show. */
export function distinguish(doctors: Doctor[]): void {
  honourEldest(doctors)
  foundStudios(doctors)
  chooseGolden(doctors)

  const ranked = new Map<Doctor, DoctorLabel[]>(doctors.map(doctor => [doctor, []]))
  const label = (doctor: Doctor, entry: DoctorLabel) => ranked.get(doctor)?.push(entry)

  for (const doctor of doctors) {
    if (doctor.golden) label(doctor, goldenLabel(doctor))
  }
  for (const disease of diseaseNames) {
    // The lines below take a first doctor for granted, so a disease without a ranking has to be
    // skipped here.
    if (!hasRanking(doctors, disease)) continue
    const [first, ...others] = mostEffective(doctors, disease)
    // goodAt holds a single disease: whoever leads several rankings is labelled for the one that
    // comes first in diseaseNames.
    if (!first.goodAt) {
      first.goodAt = disease
      label(first, { labelName: `${disease}榜第1名`, rankType: 12, labelId: disease })
    }
    for (const [at, doctor] of others.slice(0, 2).entries()) {
      label(doctor, { labelName: `${disease}榜第${at + 2}名`, rankType: 2, rankKey: disease })
    }
  }
  for (const department of departmentNames) {
    for (const [at, doctor] of mostPopular(doctors, department).slice(0, 10).entries()) {
      label(doctor, { labelName: `${department}榜第${at + 1}名`, rankType: 1, rankKey: department })
    }
  }

  for (const [doctor, labels] of ranked) {
    const luck = dice(`labels ${doctor.doctorId}`)
    // An honour replaces the career. For careerOf, thirty years at the age of 47 become floor(22 /
    // 5) * 5 = 20; at 29 the sum gives 0 and falls back to 3.
    const plain = doctor.honour ?? (luck.chance(0.6) ? careerOf(doctor, luck.pick(careers)) : undefined)
    if (plain) labels.push({ labelName: plain, background: luck.pick([1, 2]), icon: doctor.honour ? 1 : 0 })
    doctor.labels = [...doctor.labels, ...labels].slice(0, MOST_LABELS)
  }
}

/** Nobody has thirty years behind them at forty. */
const careerOf = ({ age }: Doctor, career: string) =>
  age < 56 && career === careers[0] ? `${Math.floor((age - 25) / 5) * 5 || 3}年临床经验` : career

function honourEldest(doctors: Doctor[]): void {
  const eldest = doctors
    .filter(({ title, honour }) => title === '主任医师' && !honour)
    .sort((a, b) => b.age - a.age)
  for (const [at, [count, charge]] of honoured.entries()) {
    // splice removes those it returns, so each rank goes on where the last one stopped: the three
    // eldest get honours[0], the next four honours[1].
    for (const doctor of eldest.splice(0, count)) {
      doctor.honour = honours[at]
      // This replaces the whole prices object, so earlier phone and video prices are gone. 2,000
      // served become 16,000, while 12,000 stop at 90,000.
      if (charge) Object.assign(doctor, { prices: { charge }, served: Math.min(90_000, doctor.served * 8) })
    }
  }
}

function chooseGolden(doctors: Doctor[]): void {
  const byFame = doctors
    .filter(({ golden, served }) => !golden && served)
    .sort((a, b) => b.score * b.served - a.score * a.served)
  const chiefs = byFame.filter(({ title }) => title === '主任医师')
  for (const doctor of chiefs.slice(0, GOLDEN_OF_THE_COUNTRY)) doctor.golden = 3
  for (const department of departmentNames) {
    // golden is tested again because the loops write to the same objects that byFame holds;
    // without it a chief would lose his 3 to a 4.
    const its = byFame.filter(doctor => !doctor.golden && departmentOf(doctor) === department)
    for (const doctor of its.slice(0, 2)) doctor.golden = 4
  }
  const young = byFame.filter(({ golden, age }) => !golden && age < YOUNG)
  for (const doctor of young.slice(0, 8)) doctor.golden = 5
}

/** Some masters lead a studio: younger doctors of the department stand by them. */
function foundStudios(doctors: Doctor[]): void {
  // The 300 must stay equal to the price in the third row of honoured.
  const masters = doctors.filter(({ honour, studio, prices }) => honour && !studio && prices.charge === 300)
  for (const master of masters) {
    const team = doctors.filter(doctor => departmentOf(doctor) === departmentOf(master) && doctor.age < 50)
    master.studio = team.slice(0, 4).map(({ doctorId }) => doctorId)
  }
}

function goldenLabel(doctor: Doctor): DoctorLabel {
  const names = { 3: '全国百强', 4: `${departmentOf(doctor)}百强`, 5: '杰出青年' }
  const rankType = doctor.golden ?? 3
  return { labelName: names[rankType], rankType, labelId: goldenRankId(doctor) }
}
