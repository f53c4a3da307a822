import { searchApi } from '@/server/endpoints/search'
import { http } from '@/server/http'
import type { Conditions } from './filterSelection'

/** One kind of condition with its choices, of which one holds. */
export interface ChoiceGroup<Kind extends string> {
  name: Kind
  title: string
  choices: readonly { value: number; name: string }[]
}

export type ConditionGroup = ChoiceGroup<keyof Conditions>

/** What the clinic lets a patient search by. */
export async function getConditions(): Promise<ConditionGroup[]> {
  const items = (await http.get(searchApi.filterItems)) ?? {}
  const group = (name: keyof Conditions, title: string, choices: { id: number; label: string }[] = []) => ({
    name,
    title,
    choices: choices.map(({ id, label }) => ({ value: id, name: label })),
  })
  return [
    group('doctorTitle', '医生职称', items.doctorTitleItems),
    group('priceType', '价格区间', items.doctorServicePriceItems),
    group('serviceType', '服务类型', items.doctorServiceTypeItems),
    group('onlineDoctor', '在线状态', items.doctorOnlineItems),
  ].filter(({ choices }) => choices.length)
}

/** For a list whose other conditions are fixed. */
export const titleCondition: ConditionGroup = {
  name: 'doctorTitle',
  title: '医生职称',
  choices: [
    { value: 3, name: '主任' },
    { value: 2, name: '副主任及以上' },
    { value: 1, name: '主治及以上' },
    { value: 0, name: '不限' },
  ],
}

/** What a choice is called; "不限" when there is none. */
export function conditionText(
  groups: readonly ConditionGroup[],
  name: keyof Conditions,
  value: number,
): string {
  const choices = groups.find(group => group.name === name)?.choices
  return (value && choices?.find(choice => choice.value === value)?.name) || '不限'
}
