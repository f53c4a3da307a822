import { regionNames } from '@/app/regions/addressRegion'
import { getAreaData } from '@/app/regions/regions'
import type { InquiryMaterial } from '@/server/types/inquiry'
import type { Clinic, State } from '../clinic.ts'
import { patientRecord } from '../people/patients.ts'
import { consultNames } from './consults.ts'
import type { Inquiry } from './inquiries.ts'
import { answeredCount } from './questions.ts'

/** What a patient has told for one consultation, as both sides read it. */
export async function materialOf(state: State, inquiry: Inquiry): Promise<InquiryMaterial> {
  const { patientId, inquiryType, answers, pictures } = inquiry
  const { nickName, sexStr, ageStr, height, weight, areaCode, anamnesis, allergicHistory } = patientRecord(
    state.patients[patientId],
  )
  const [province, city] = regionNames(await getAreaData(), areaCode.split('-'))
  return {
    patientVO: {
      patientName: nickName,
      patientSex: sexStr,
      patientAge: ageStr,
      patientHeight: Number(height) || undefined,
      patientWeight: Number(weight) || undefined,
      // A city that is a province of its own is named once.
      patientArea: city?.startsWith(province ?? '') ? city : `${province ?? ''}${city ?? ''}`,
    },
    orderTypeLabel: consultNames[inquiryType],
    specialPhase: answers.specialPhase,
    conditionReport: answers.conditionReport,
    patientSickHistory: anamnesis,
    patientAllergy: allergicHistory,
    requireQuestions: true,
    answerQuestionNum: answeredCount(inquiry),
    requireDiagnosisPictures: true,
    diagnosisPictures: Object.values(pictures).flat(),
  }
}

/** The doctor gets it: the patient may talk now, and reads in the chat what the doctor knows. */
export async function handOver({ state, conversations }: Clinic, inquiry: Inquiry): Promise<void> {
  const { orderId, inquiryType } = inquiry
  const isNew = !inquiry.sentAt
  inquiry.sentAt = Date.now()
  state.consultOrders[orderId].formDue = false
  if (!isNew) return
  conversations.hear(inquiry, {
    msgType: 'MsgPatientInfoSnapshot',
    clientMeta: JSON.stringify({ orderTypeNew: inquiryType, snapshotId: orderId }),
    msgPayload: { newVersion: true, ...(await materialOf(state, inquiry)) },
  })
}
