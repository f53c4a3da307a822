import type { Properties } from './sensor'

/** What a tapped place hands over to the next page beside its name. */
interface CarriedValues {
  selected_doctor_sort: number | string
  navigation: Properties
  permission_popup_click_allow: Properties
}
type Pair = { [Key in keyof CarriedValues]: [key: Key, value: CarriedValues[Key]] }[keyof CarriedValues]

let preClickArea = ''
let storedPreClickArea = ''
let carried: Pair | undefined

/** Carries the area that was tapped on one page into the events of the next. */
export const sensorUtilFactory = {
  setPre(area: string, pair?: Pair): void {
    preClickArea = area
    carried = pair
  },

  /** Takes the area, and the value that was left under the key. */
  getPre<Key extends keyof CarriedValues>(key?: Key): [area: string, value?: CarriedValues[Key]] {
    const area = preClickArea
    const value = carried && carried[0] === key ? (carried[1] as CarriedValues[Key]) : undefined
    preClickArea = ''
    carried = undefined
    return [area, value]
  },

  /** `keep` leaves the area for later pages too. */
  setPreClickArea(area: string, keep = false): void {
    preClickArea = area
    if (keep) storedPreClickArea = area
  },

  getPreClickArea(): string {
    const area = preClickArea
    preClickArea = ''
    return area
  },

  getStoredPreClickArea: (): string => storedPreClickArea,

  clearPreClickArea(): void {
    preClickArea = ''
    storedPreClickArea = ''
    carried = undefined
  },
}
