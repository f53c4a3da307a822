import type { BuyHerbDiagnosisItem, Pharmacy } from '@/server/types/buyHerb'
import { sentence } from '@/utils/text'

/** What is in a prescription, as far as the patient may know it before they buy. */
export function herbLine({
  diagnosisInfo,
  secretDiagnosisInfo,
}: Pick<BuyHerbDiagnosisItem, 'diagnosisInfo' | 'secretDiagnosisInfo'>): string {
  const { herbs = [], herbSize = 0, diagnosisTotalNum: total, hideHerbDetail } = diagnosisInfo
  if (hideHerbDetail && !total) return ''
  if (secretDiagnosisInfo?.secretPrescriptionName) return secretDiagnosisInfo.secretPrescriptionName
  if (hideHerbDetail) return sentence`共${total}剂`
  if (!herbs.length) return ''
  const others = herbSize > herbs.length ? `等${herbSize}味药材` : ''
  return `${herbs.join(' ')}${others}${total ? `，共${total}剂` : ''}`
}

/** One cost of a pharmacy, such as the medicine ("fee") or its processing ("process"). */
export function costText({ fee }: Pharmacy, id: string): string {
  const line = fee?.feeList?.find(({ feeId }) => feeId === id)
  return line?.content ? `${line.feeLabel} ¥${line.content}` : ''
}
