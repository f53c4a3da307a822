import { COMMON_FILTER_IDS } from '@/app/constants'
import type { HospitalKinds } from '@/server/types/hospital'

/** What a patient narrows the list of hospitals to. */
export interface HospitalSelection extends HospitalKinds {
  /** code and name of a province; empty for the whole country */
  area: string
  areaName: string
  /** id of the quick label that holds; empty for none */
  label: string
}

/** Stands for no limit. */
export const ANY = -1

/** The quick label for hospitals around the patient. */
export const NEARBY = '12'

export const anyKind: Readonly<HospitalKinds> = {
  organLevel: ANY,
  organNature: ANY,
  organClassification: ANY,
}

export const allHospitals: Readonly<HospitalSelection> = { ...anyKind, area: '', areaName: '', label: '' }

/** Some quick labels are grades, too: choosing one chooses the other. */
const isGrade = (id: number | string) => COMMON_FILTER_IDS.includes(String(id))

/** A grade that was chosen among the kinds holds as its label, beside another one. */
export const holds = ({ label, organLevel }: HospitalSelection, id: string): boolean =>
  id === label || (isGrade(id) && Number(id) === organLevel)

/** Another tap on the label that holds gives it up. */
export function tapLabel(selection: HospitalSelection, id: string): HospitalSelection {
  const label = !holds(selection, id) ? id : id === selection.label ? '' : selection.label
  const organLevel = isGrade(selection.organLevel) ? ANY : selection.organLevel
  const place = label === NEARBY ? { area: '', areaName: '' } : {}
  return { ...selection, ...place, label, organLevel: isGrade(label) ? Number(label) : organLevel }
}

export function chooseKinds(selection: HospitalSelection, kinds: HospitalKinds): HospitalSelection {
  const label = isGrade(selection.label) ? '' : selection.label
  return {
    ...selection,
    ...kinds,
    label: !label && isGrade(kinds.organLevel) ? `${kinds.organLevel}` : label,
  }
}

/** Nobody looks around themselves in another province. */
export function chooseArea(selection: HospitalSelection, area: string, areaName: string): HospitalSelection {
  const label = area && selection.label === NEARBY ? '' : selection.label
  return { ...selection, area, areaName: area && areaName, label }
}
