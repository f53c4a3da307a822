import type { ChoiceGroup } from '@/components/doctor-filter/conditions'
import type { HospitalConditions, HospitalKinds, HospitalLabel } from '@/server/types/hospital'
import { ANY } from './selection'

type KindGroup = ChoiceGroup<keyof HospitalKinds>

/**
 * The ids become numbers because kindNames compares strictly with the chosen kinds: '10' has to
 * turn into 10 to be found. Without labels only 不限 is left.
 */
const choicesOf = (labels: HospitalLabel[] = []) => [
  { value: ANY, name: '不限' },
  ...labels.map(({ id, label }) => ({ value: Number(id), name: label })),
]

/**
 * Each name is the key under which a selection holds its value, which lets kindNames look it up as
 * kinds[name]. Called without conditions, this still gives all three groups.
 */
export const kindChoices = (offered: HospitalConditions = {}): KindGroup[] => [
  { name: 'organLevel', title: '医院级别', choices: choicesOf(offered.organLevelLabels) },
  { name: 'organNature', title: '医院性质', choices: choicesOf(offered.organNatureLabels) },
  { name: 'organClassification', title: '医院分类', choices: choicesOf(offered.organClassificationLabels) },
]

/** What the chosen kinds are called, in the order of the groups. */
export const kindNames = (kinds: HospitalKinds, groups: readonly KindGroup[] = kindChoices()): string[] =>
  groups.map(({ name, choices }) => choices.find(({ value }) => value === kinds[name])?.name ?? '不限')
