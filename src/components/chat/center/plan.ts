import type { ChatMessage } from '@/server/types/chat'
import type { PlanMeta, PlanSummary } from '@/server/types/chatCards'
import { parseJson } from '@/utils/text'
import { metaOf } from '../chatConstants'
import { personLine, sexOf } from './personLine'

export interface Plan {
  title: string
  /** when, as a text */
  time?: string
  /** what it is for, a line each */
  lines: string[]
  /** where there are several */
  prescriptions: { title?: string; text: string; isWithdrawn: boolean }[]
  isAgreed: boolean
  isPaid: boolean
  isWithdrawn: boolean
}

/** The clinic writes what is true in more than one way. */
export const isSet = (flag: unknown): boolean => flag === true || Number(flag) > 0

const oneLine = (text: string) => text.replace(/[\r\n]+/g, '')

/** What the patient suffers from, and what the doctor calls it. */
const diagnosisOf = ({ disease, diagnosis }: Partial<PlanSummary>): string =>
  disease && diagnosis ? `${oneLine(disease)}；${oneLine(diagnosis)}` : ''

/** A quick consultation leaves a record where others have the plan's name. */
function titleOf(clientMeta = ''): string {
  const record = parseJson<{ title?: string }>(clientMeta)
  return record ? (record.title ?? '治疗方案') : ['治疗方案', clientMeta].filter(Boolean).join('-')
}

/** What a treatment plan says, whichever way the clinic has written it. */
export function planOf({ clientMeta, clientMetaNew, msgPayload = {} }: ChatMessage): Plan {
  const meta = metaOf<PlanMeta>(clientMetaNew)
  const { prescMsgVo = {}, multiDiagnosis, diagnosisCount, prescMsgList = [], charged, deleted } = msgPayload
  const isAgreed = meta.source === 1
  const common = { time: meta.dt || prescMsgVo.time, isAgreed }
  if (isSet(multiDiagnosis)) {
    return {
      ...common,
      title: meta.title || `治疗方案-${diagnosisCount ?? prescMsgList.length}个处方`,
      lines: [],
      prescriptions: prescMsgList.map(each => ({
        title: each.diagnosisTitle,
        text: each.multiItem || linesOf(each).join(' | '),
        isWithdrawn: isSet(each.deleted),
      })),
      isPaid: isSet(charged),
      isWithdrawn: isSet(deleted),
    }
  }
  return {
    ...common,
    title: (isAgreed && meta.title) || titleOf(clientMeta),
    lines: meta.item1 ? [meta.item1, meta.item2 ?? ''].filter(Boolean) : linesOf(prescMsgVo),
    prescriptions: [],
    isPaid: isSet(prescMsgVo.charged),
    isWithdrawn: isSet(prescMsgVo.deleted),
  }
}

function linesOf(plan: Partial<PlanSummary>): string[] {
  const { patientName, patientSex, patientAge } = plan
  const person = patientName ? personLine(patientName, sexOf(patientSex), patientAge) : ''
  return [person, diagnosisOf(plan)].filter(Boolean)
}
