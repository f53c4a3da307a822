import type { RegionSelection } from '@/components/region-picker/regionSelection'

/** In centimetres and kilograms. */
interface BodyInfo {
  height?: number | string
  weight?: number | string
}

export interface HistoryAnswer {
  /** 1: yes, 0: no, -1: not answered */
  isTrue: number
  value: string
}

/** What a patient tells about themselves before a consultation, one item at a time. */
export type IllnessItem =
  | { type: 'region'; data: Partial<RegionSelection> }
  | { type: 'bodyInfo'; data: BodyInfo }
  | { type: 'conditionReport'; data: string }
  | { type: 'historySick'; data: HistoryAnswer }
  | { type: 'historyAllergy'; data: HistoryAnswer }
  | { type: 'specialPhase'; data: string }

export const itemTitles = {
  region: '地区',
  bodyInfo: '身高体重',
  conditionReport: '病情描述',
  historySick: '是否有重大既往病史',
  historyAllergy: '是否有过敏史',
  specialPhase: '是否处在以下特殊时期',
}

export const specialPhases = ['孕期', '备孕中', '哺乳期', '围绝经期', '更年期', '非特殊时期']

export const LEAST_REPORT = 10

const needsText = { historySick: '请补充重大既往病史', historyAllergy: '请补充服过敏史' }

/** Why an item can't be taken as it is. */
export function findItemFault(item: IllnessItem): string | undefined {
  switch (item.type) {
    case 'conditionReport':
      return item.data.trim().length < LEAST_REPORT ? `病情描述请至少填写${LEAST_REPORT}个字` : undefined
    case 'historySick':
    case 'historyAllergy':
      return item.data.isTrue === 1 && !item.data.value.trim() ? needsText[item.type] : undefined
    default:
      return undefined
  }
}
