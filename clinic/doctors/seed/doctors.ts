/*
 * Builds the whole staff from seeded dice, so that the same ids lead to the same doctors.
 * makeStaff hands out ids, departments and names, and makeDoctor draws the rest, letting the
 * entries of special override what was drawn. Later steps then change the finished objects in
 * place: some get a second field, some work for free, and distinguish adds honours and labels
 * last.
 */
import { dice, type Dice } from '../../pictures/dice.ts'
import { fieldOf } from '../departments.ts'
import { titles, type Doctor, type OfficeHours } from '../doctor.ts'
import { departmentOf } from '../rankings.ts'
import { distinguish } from './distinctions.ts'
import { hospitals } from './hospitals.ts'
import { medicine } from './medicine.ts'
import { nameOf } from './names.ts'
import { special } from './special.ts'

/** How many doctors have their main field in each department. */
const staff: Record<string, number> = {
  内科: 112,
  妇科: 34,
  儿科: 23,
  皮肤科: 18,
  骨伤科: 15,
  针灸推拿科: 13,
  肿瘤科: 11,
  五官科: 8,
  男科: 7,
  治未病科: 5,
  肛肠科: 4,
}

/** Many doctors of other departments treat inner diseases too, but those of children don't. */
const INTERNISTS = 200
const VOLUNTEERS = 25
/** No doctor treats it. */
const rareDisease = '硬皮病'

const careers: Record<Doctor['title'], { age: [number, number]; prices: number[] }> = {
  主任医师: { age: [47, 74], prices: [80, 100, 120, 150, 200, 300] },
  副主任医师: { age: [38, 54], prices: [50, 60, 80, 100] },
  主治医师: { age: [31, 43], prices: [20, 30, 39, 50] },
  医师: { age: [27, 33], prices: [9.9, 19, 20] },
}

/**
 * Gives each item a random place and sorts by it; the list passed in stays as it was.
 */
const shuffled = <T>(luck: Dice, list: readonly T[]): T[] =>
  list
    .map(item => ({ item, place: luck.next() }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item)

const tens = (price: number) => Math.round(price / 10) * 10

function pricesOf(luck: Dice, title: Doctor['title']): Doctor['prices'] {
  const charge = luck.pick(careers[title].prices)
  // A charge of 39 gives 60 by phone and 100 by video; one of 9.9 is lifted to the lower bounds of
  // 20 and 50.
  return {
    charge,
    chargePhone: luck.chance(0.55) ? Math.max(20, tens(charge * 1.5)) : undefined,
    video: luck.chance(0.4) ? Math.max(50, tens(charge * 2.5)) : undefined,
  }
}

function hoursOf(luck: Dice): OfficeHours[] {
  const days = shuffled(luck, [1, 2, 3, 4, 5, 6]).slice(0, luck.pick([0, 0, 1, 2, 2, 3]))
  const atStudio = luck.chance(0.12)
  // The days are distinct, so no weekday comes twice. Only the first entry can be at the studio,
  // and it is never full, so whoever has hours has at least one open.
  return days.map((weekday, at) => ({
    weekday,
    period: luck.pick([1, 1, 2, 3] as const),
    atStudio: atStudio && at === 0,
    isFull: at > 0 && luck.chance(0.3),
  }))
}

function makeDoctor(doctorId: string, department: string, taken: ReadonlySet<string>): Doctor {
  const luck = dice(`doctor ${doctorId}`)
  // special shares objects such as its prices between entries, and addInternists pushes into
  // fields. Without the clone, such changes would leak into other doctors and into the next call
  // of makeDoctors.
  const given = structuredClone(special[doctorId] ?? {})
  const women = { 妇科: 0.8, 男科: 0.1 }[department] ?? 0.5
  const sex = given.sex ?? (luck.chance(women) ? 'female' : 'male')
  // Repeated indexes serve as weights: 0, 1 and 2 stand three times each among the ten, 3 only
  // once.
  const title = given.title ?? luck.pick([0, 0, 0, 1, 1, 1, 2, 2, 2, 3].map(at => titles[at]))
  const age = given.age ?? Math.round(luck.between(...careers[title].age))
  const fields = given.fields ?? [luck.pick(Object.keys(medicine[department]))]
  // Drawing the exponent spreads the counts from dozens to tens of thousands, with small ones
  // common. An exponent of 3 at the age of 40 gives 1000 * 0.8 = 800.
  const served = Math.round(10 ** luck.between(1.9, 4.6) * (age / 50))
  // given is spread last and replaces whole values: an entry with empty prices ends up with none,
  // whatever pricesOf has drawn.
  return {
    doctorId,
    sex,
    title,
    age,
    name: nameOf(luck, sex, age, taken),
    fields,
    diseases: fields.flatMap(field => diseasesOf(luck, field)),
    organId: luck.pick(hospitals).organId,
    isOnline: luck.chance(0.6),
    prices: pricesOf(luck, title),
    hours: hoursOf(luck),
    served,
    satisfaction: served < 50 ? 0 : Math.round(luck.between(89, 99.9) * 100) / 100,
    score: Math.round(luck.between(4.4, 5) * 10) / 10,
    replySpeed: luck.pick(['很快', '很快', '较快', '1小时内', '当天']),
    labels: [],
    ...given,
  }
}

/** Most of what a field has to treat, in an order of the doctor's own. */
function diseasesOf(luck: Dice, field: string): string[] {
  const common = Object.keys(fieldOf(field).diseases).filter(disease => disease !== rareDisease)
  // Leaves one disease out, but not below three: six give five, three give all three.
  return shuffled(luck, common).slice(0, Math.max(3, common.length - 1))
}

function makeStaff(): Doctor[] {
  const places = Object.entries(staff).flatMap(([department, count]) =>
    Array.from({ length: count }, () => department),
  )
  const open = shuffled(dice('staff'), places)
  const ids = Object.keys(special)
  // Names from special are reserved before anyone is drawn, so a generated doctor can't take one
  // that belongs to a later entry.
  const taken = new Set(Object.values(special).flatMap(({ name = [] }) => name))

  return places.map((_, at) => {
    // The 28 special ids fill the first places, so generated ones start at d29 and can't collide
    // with d1 to d5.
    const doctorId = ids[at] ?? `d${at + 1}`
    const [field] = special[doctorId]?.fields ?? []
    // A special doctor with a field takes a place of that field's department out of open, anyone
    // else the next one. Each place is used once, which keeps the numbers in staff true.
    const [department] = open.splice(field ? open.indexOf(fieldOf(field).department) : 0, 1)
    const doctor = makeDoctor(doctorId, department, taken)
    taken.add(doctor.name)
    return doctor
  })
}

function addInternists(doctors: Doctor[]): void {
  const inner = Object.keys(medicine.内科)
  const others = doctors.filter(doctor => !['内科', '儿科'].includes(departmentOf(doctor)))
  // 200 - 112 leaves 88 doctors who get a second field.
  for (const doctor of others.slice(0, INTERNISTS - staff.内科)) {
    const luck = dice(`second field ${doctor.doctorId}`)
    const field = luck.pick(inner)
    doctor.fields.push(field)
    doctor.diseases.push(...diseasesOf(luck, field).slice(0, 2))
  }
}

/** They answer for nothing. */
function chooseVolunteers(doctors: Doctor[]): void {
  const modest = doctors.filter(
    ({ doctorId, title, prices }) => !special[doctorId] && title !== '主任医师' && prices.charge,
  )
  const free = doctors.filter(({ prices }) => prices.charge === 0)
  // The special doctor who is free already counts, so 24 more are chosen; those at 0, 8 and 16
  // also get the label.
  for (const [at, doctor] of modest.slice(0, VOLUNTEERS - free.length).entries()) {
    doctor.prices.charge = 0
    if (at % 8 === 0) doctor.labels.push({ labelName: '国际级学会主委', background: 1 })
  }
}

/** The same 250 doctors each time, fresh for whoever wants to change them. */
export function makeDoctors(): Record<string, Doctor> {
  const doctors = makeStaff()
  addInternists(doctors)
  chooseVolunteers(doctors)
  distinguish(doctors)
  return Object.fromEntries(doctors.map(doctor => [doctor.doctorId, doctor]))
}
