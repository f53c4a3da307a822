import { anyScope, type DoctorScope } from '@/components/doctor-filter/filterSelection'
import type { FastFilterLabel } from '@/server/types/doctor'
import type { DropDownGroup, DropDownItem, VideoDoctorQuery } from '@/server/types/videoDoctor'

/** Ids of conditions, of which a patient may choose several, under the names by which the clinic is asked. */
export type VideoConditions = Pick<VideoDoctorQuery, 'server' | 'titles' | 'priceTypes' | 'other'>

/** What a patient narrows the doctors to who receive by video. */
export interface VideoChoices extends DoctorScope, VideoConditions {
  /** ids of the clinic's own labels */
  fastFilterLabel: string[]
}

/** What the clinic lets a patient choose from, and which of it holds. */
export interface VideoOffer {
  labels: readonly FastFilterLabel[]
  groups: readonly DropDownGroup[]
}

/** A condition that also takes one tap. */
export interface QuickCondition {
  type: DropDownGroup['type']
  id: string
  label: string
  isChosen: boolean
}

export const noVideoConditions: Readonly<VideoConditions> = {
  server: [],
  titles: [],
  priceTypes: [],
  other: [],
}
export const allVideoDoctors: Readonly<VideoChoices> = {
  ...anyScope,
  ...noVideoConditions,
  fastFilterLabel: [],
}

/** The label of the patient's own doctors. Among them no condition holds. */
const MINE = '19'

/** Under which name the clinic is asked for the conditions of a group. */
export const fieldOf: Readonly<Record<DropDownGroup['type'], keyof VideoConditions>> = {
  server: 'server',
  title: 'titles',
  priceType: 'priceTypes',
  other: 'other',
}

const without = (ids: readonly string[], id: string) => ids.filter(each => each !== id)

export const hasVideoConditions = ({ server, titles, priceTypes, other }: VideoConditions): boolean =>
  [server, titles, priceTypes, other].some(ids => ids.length > 0)

export const areMine = ({ fastFilterLabel }: VideoChoices): boolean => fastFilterLabel.includes(MINE)

export function tapLabel(choices: VideoChoices, { id, ifSelect }: FastFilterLabel): VideoChoices {
  const { fastFilterLabel, server } = choices
  if (ifSelect) {
    return { ...choices, fastFilterLabel: without(fastFilterLabel, id), server: without(server, id) }
  }
  if (id === MINE) return { ...choices, ...noVideoConditions, departmentId: '', fastFilterLabel: [id] }
  return { ...choices, fastFilterLabel: [...without(fastFilterLabel, MINE), id] }
}

export function tapCondition(choices: VideoChoices, { type, id, isChosen }: QuickCondition): VideoChoices {
  const field = fieldOf[type]
  const others = without(choices[field], id)
  return chooseConditions(choices, { ...choices, [field]: isChosen ? others : [...others, id] })
}

export function chooseConditions(
  choices: VideoChoices,
  { server, titles, priceTypes, other }: VideoConditions,
): VideoChoices {
  const next = { ...choices, server, titles, priceTypes, other }
  if (hasVideoConditions(next)) next.fastFilterLabel = without(next.fastFilterLabel, MINE)
  return next
}

/** The offer as the clinic will answer it: what a patient has tapped shows at once. */
export const marked = ({ labels, groups }: VideoOffer, choices: VideoChoices): VideoOffer => ({
  labels: labels.map(label => ({
    ...label,
    ifSelect: [...choices.fastFilterLabel, ...choices.server].includes(label.id),
  })),
  groups: groups.map(group => ({
    ...group,
    component: group.component?.map(item => ({
      ...item,
      selected: choices[fieldOf[group.type]].includes(item.type) ? 1 : 0,
    })),
  })),
})

const isSelected = ({ selected }: DropDownItem) => selected === 1

const itemsOf = ({ groups }: VideoOffer, type: DropDownGroup['type']) =>
  groups.find(group => group.type === type)?.component ?? []

/** What holds of the conditions of a group. */
export const selectedItems = (offer: VideoOffer, type: DropDownGroup['type']): DropDownItem[] =>
  itemsOf(offer, type).filter(isSelected)

export function selectedConditions(offer: VideoOffer): VideoConditions {
  const ids = (type: DropDownGroup['type']) => selectedItems(offer, type).map(item => item.type)
  return { server: ids('server'), titles: ids('title'), priceTypes: ids('priceType'), other: ids('other') }
}

const alwaysQuick = [
  { type: 'other', id: '10', label: '三甲' },
  { type: 'priceType', id: '2', label: '50～100元' },
  { type: 'other', id: '9', label: '知名中医' },
] as const

/** The conditions that most patients want, and the one that the clinic itself puts first. */
export function quickConditions(offer: VideoOffer): QuickCondition[] {
  const first = itemsOf(offer, 'server').findLast(({ fastFilterShowAble }) => fastFilterShowAble === 1)
  const conditions = [
    ...(first ? [{ type: 'server' as const, id: first.type, label: first.label }] : []),
    ...alwaysQuick,
  ]
  return conditions.map(({ type, id, label }) => {
    return { type, id, label, isChosen: selectedItems(offer, type).some(item => item.type === id) }
  })
}
