import type { FastFilterLabel } from '@/server/types/doctor'

/** "附近" needs to know where the patient is. */
export const NEARBY = '32'

/** These labels name a place, as the region filter does: either the one or the other holds. */
const places: readonly string[] = ['31', NEARBY]

export const namesPlace = (ids: readonly string[]): boolean => ids.some(id => places.includes(id))

/** One label holds at a time; a second tap ends it. */
export const tapped = (labels: readonly FastFilterLabel[], id?: string): FastFilterLabel[] =>
  labels.map(label => ({ ...label, ifSelect: label.id === id && !label.ifSelect }))

export const chosenIds = (labels: readonly FastFilterLabel[]): string[] =>
  labels.filter(({ ifSelect }) => ifSelect).map(({ id }) => id)
