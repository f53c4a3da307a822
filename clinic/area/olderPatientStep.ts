/*
 * Shows and saves the first page of the older form, which tells who the patient is and what hurts.
 * Reading and saving both start from `dueWith`, which finds the paid order of this account and
 * doctor whose form is still due. Saving updates the patient first, then ties the order and its
 * inquiry to that patient, and finally notes the step as done along with the complaint. The
 * questions about medicine and pastes get fixed answers and keep nothing.
 */
import { getAreaData } from '@/app/regions/regions'
import { stepRefusals } from '@/server/endpoints/olderIntake'
import { olderPatientStepApi } from '@/server/endpoints/olderPatientStep'
import { area, refuse, type State } from '../clinic.ts'
import type { ConsultOrder } from '../consultations/consults.ts'
import { inquiryFor } from '../consultations/inquiries.ts'
import type { Account } from '../people/accounts.ts'
import { patientRecord, savePatient } from '../people/patients.ts'

/** The order whose patient is still to be told of. One that nobody has a name for takes any of the account's patients. */
function dueWith(state: State, account: Account, doctorId: string, patientId: string): ConsultOrder {
  const due = Object.values(state.consultOrders).filter(
    order =>
      order.personId === account.personId &&
      order.doctorId === doctorId &&
      order.status === 'paid' &&
      order.formDue,
  )
  // An order for the very patient wins over one whose patient has no name yet. If p1002 is sent
  // and the only due order hangs on a nameless patient, that order is found, and `updateInfo` then
  // moves it to p1002.
  return (
    due.find(order => order.patientId === patientId) ??
    due.find(order => !state.patients[order.patientId].nickName) ??
    refuse(stepRefusals.TO_CHAT, '问诊资料已提交')
  )
}

/** The first page of the older form: who is ill, and what hurts. */
export default area(clinic => {
  clinic.get(olderPatientStepApi.selfMsg, async ({ account, query, state }) => {
    const order = dueWith(state, account, query.doctorId ?? '', query.patientId ?? '')
    // An empty id in the query falls back to the order's patient, who may still be nameless; the
    // sex is then left blank as well, so that no default looks like an answer.
    const patient = patientRecord(state.patients[query.patientId || order.patientId])
    // The form knows only the province, so the first part of the area code is turned into its
    // name: of 110000-110100-110105 only 110000 is looked up.
    const { provs_data } = await getAreaData()
    return {
      patientId: patient.patientId,
      patientName: patient.nickName,
      patientSex: patient.nickName ? String(patient.sex) : '',
      patientMonths: patient.ageMonths,
      patientMobile: account.phoneNumber,
      patientArea: provs_data.find(({ value }) => value === patient.areaCode.split('-')[0])?.text,
      patientHeight: patient.height,
      patientWeight: patient.weight,
      disease: inquiryFor(state, account, order).answers.conditionReport,
      patientAllergy: patient.allergicHistory,
      patientSickHistory: patient.anamnesis,
      idCard: patient.idCard,
      birthday: patient.birthday,
      guardianInfo: patient.guardian,
      certificationFinished: patient.certificationFinished,
      canEditPatientInfo: false,
    }
  })

  clinic.post(olderPatientStepApi.updateInfo, async ({ account, body, state }) => {
    const { doctorId, patientId, patientName: nickName = '', patientSex, birthday = '', guardian } = body
    const order = dueWith(state, account, doctorId, patientId)
    const { provs_data } = await getAreaData()
    // An unknown province becomes an empty text. Every code starts with that, so the test for
    // `areaCode` below then keeps the former area. With 110000 a former 110000-110100-110105 keeps
    // its city and district; another province replaces the whole code.
    const province = provs_data.find(({ text }) => text === body.patientArea)?.value ?? ''
    const former = state.patients[patientId] ?? refuse(40010, '患者不存在')
    const form = {
      nickName,
      sex: Number(patientSex),
      birthday,
      idCard: body.idCard,
      idCardType: body.idCardType,
      skipCertification: !body.idCard,
      guardian,
      height: body.patientHeight,
      weight: body.patientWeight,
      areaCode: former.areaCode.startsWith(province) ? former.areaCode : province,
      allergyHistory: body.patientAllergy,
      anamnesis: body.patientSickHistory,
    }
    // Saving comes before the order is touched: if it refuses the form, order and inquiry stay
    // with their former patient.
    savePatient(state, account, form, former)
    order.patientId = patientId
    const inquiry = inquiryFor(state, account, order)
    // The inquiry has to name the same patient as the order, which may have stood for a nameless
    // one until now.
    inquiry.patientId = patientId
    inquiry.steps.push('done')
    // Only these two answers are replaced; others already in the inquiry stay.
    Object.assign(inquiry.answers, { conditionReport: body.disease, specialPhase: body.specialPhase })
    return { msgId: body.msgId, autoSend: true }
  })

  // Nobody here has had medicine or paste yet that a doctor would ask about.
  clinic.get(olderPatientStepApi.feedBackContent, () => ({ questionList: [] }))
  clinic.get(olderPatientStepApi.getPasteAskInfo, () => ({ showPasteQuestion: false }))
  clinic.post(olderPatientStepApi.submitPasteAskInfo, () => undefined)
})
