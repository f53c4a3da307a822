import type { Properties } from './sensor'

/** What a tapped place hands to the next page beside its name. */
interface Carried {
  selected_doctor_sort?: number | string
  navigation?: Properties
  permission_popup_click_allow?: Properties
}

let preClickArea = ''
let storedPreClickArea = ''
let carried: Carried = {}

/** Carries the area that was tapped on one page into the events of the next. */
export const sensorUtilFactory = {
  /** For example `setPre('首页', { selected_doctor_sort: 3 })`. */
  setPre(area: string, values: Carried = {}): void {
    preClickArea = area
    carried = values
  },

  /** Takes the area, and what was left under the key. */
  getPre<Key extends keyof Carried>(key?: Key): [area: string, value?: Carried[Key]] {
    const value = key && carried[key]
    carried = {}
    return [sensorUtilFactory.getPreClickArea(), value]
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
    sensorUtilFactory.setPre('')
    storedPreClickArea = ''
  },
}
