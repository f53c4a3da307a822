/*
 * Numbers the states of a photographed prescription and writes the line that names its patient,
 * whose age arrives in months.
 */
import type { PrescriptionUploadOrder } from '@/server/types/prescriptionOrder'

/** How far a photographed prescription is. */
export const ORDER_STATUS = {
  UN_PRESCRIBE: 0,
  HAVE_BEEN_PRESCRIBING: 1,
  UN_PAY: 2,
  UN_TRANSPORT: 3,
  TRANSPORTING: 4,
  HAVE_BEEN_SIGNED: 5,
  REFUNDED: 6,
  FINISHED: 7,
} as const

function ageText(patientMonths: number): string {
  const years = Math.floor(patientMonths / 12)
  const rest = patientMonths % 12
  // Months show only below three years and when some are left: 30 months read 2岁6个月, 24 read 2岁,
  // 40 read 3岁.
  return years < 3 && rest ? `${years}岁${rest}个月` : `${years}岁`
}

/** For whom it is, for example "陈静怡 (女 32岁)". */
export const patientText = ({
  patientName,
  patientSex,
  patientMonths = 0,
}: Pick<Partial<PrescriptionUploadOrder>, 'patientName'> & {
  patientSex?: number | string
  patientMonths?: number
}): string => `${patientName ?? ''} (${Number(patientSex) === 0 ? '男' : '女'} ${ageText(patientMonths)})`
