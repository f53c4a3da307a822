/*
 * Turns the ids of one-tap filters into tests that a doctor must pass. `labelTests` looks up each
 * id, hands the given place to its entry and gathers the resulting tests; an id that the table
 * lacks adds none.
 */
import { hospitalOf } from './doctor.ts'
import { canBook } from './officeHours.ts'
import { chosen, conditions, isInCity, isInProvince, placeOf, type Test } from './search.ts'

export type Place = ReturnType<typeof placeOf>

/** Limits that take one tap, by id. */
export const labels: Record<string, { label: string; fits: (here: Place) => Test }> = {
  7: { label: '在线医生', fits: () => chosen(conditions.onlineDoctor, 1) },
  22: { label: '可挂号', fits: () => (doctor, state) => canBook(state, doctor) },
  32: { label: '附近', fits: here => (doctor, state) => isInCity(hospitalOf(state, doctor), here) },
  31: { label: '同省', fits: here => (doctor, state) => isInProvince(hospitalOf(state, doctor), here) },
  10: { label: '三甲医院', fits: () => (doctor, state) => hospitalOf(state, doctor).grade === '三甲' },
  9: {
    label: '知名中医',
    fits:
      () =>
      ({ honour }) =>
        Boolean(honour),
  },
  41: {
    label: '年卡医生',
    // Without a price for `charge`, Infinity stands in, so such a doctor fails; a price of exactly
    // 50 still passes.
    fits:
      () =>
      ({ prices }) =>
        (prices.charge ?? Infinity) <= 50,
  },
}

/** What a doctor must be like for the labels that hold. */
export const labelTests = (ids: string[] = [], here: Place = {}): Test[] =>
  ids.flatMap(id => labels[id]?.fits(here) ?? [])
