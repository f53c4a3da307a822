/*
 * Builds the record of one past consultation from the state, without changing it. The sheet is
 * found by the order's id, but prescriptions are matched by doctor, patient and time. The time
 * runs from the order's creation, inclusive, to endedAt, exclusive; without endedAt it stays open.
 * Withdrawn prescriptions are left out.
 */
import type { MedicalRecord } from '@/server/types/personal'
import { formateDate } from '@/utils/time'
import type { State } from '../clinic.ts'
import { doctorOf } from '../doctors/doctor.ts'
import type { Prescription } from '../herbs/prescription.ts'
import { consultNames, type ConsultOrder } from './consults.ts'

/** What the doctor has prescribed since a consultation was paid. */
export const prescribedIn = (
  state: State,
  { doctorId, patientId, createdAt, endedAt = Infinity }: ConsultOrder,
): Prescription[] =>
  Object.values(state.prescriptions).filter(
    each =>
      each.doctorId === doctorId &&
      each.patientId === patientId &&
      each.createdAt >= createdAt &&
      each.createdAt < endedAt &&
      !each.withdrawn,
  )

/** What patients read of a consultation later: what they told, and what the doctor prescribed. */
export function recordOf(state: State, order: ConsultOrder): MedicalRecord {
  const { orderId, doctorId, orderType, createdAt } = order
  // Undefined when no sheet was ever begun for this order; the snapshot is then undefined too.
  const inquiry = state.inquiries[orderId]
  // Inside diagnosisList, orderId is the prescription's own and hides the consultation's: it
  // decides hasPaid and becomes herbOrderId.
  return {
    orderId,
    doctorId,
    cardTitleText: `${doctorOf(state, doctorId).name}医生 ${consultNames[orderType]}`,
    dateTime: formateDate(createdAt, 'm'),
    snapshot: inquiry && {
      snapshotId: orderId,
      snapshotTitle: '问诊单',
      inquirySymptom: inquiry.answers.conditionReport,
    },
    skipPrescriptionInfoPageLinkText: '查看问诊单',
    diagnosisList: prescribedIn(state, order).map(({ diagnosisId, disease, symptom, orderId, expired }) => ({
      diagnosisId,
      diagnosisTitle: '治疗方案',
      diagnosisStr: `${disease}；${symptom}`,
      hasPaid: Boolean(orderId),
      herbOrderId: orderId,
      expire: expired,
      doctorId,
    })),
  }
}
