/*
 * Sells a doctor's agreed prescription through a scripted chat instead of a consultation.
 * `chatPageInfo` delivers the whole script and the patient at once; `submitInformation` then
 * issues a prescription for that patient, which counts as bought once it has an `orderId`. Until
 * then `secretPrescStatus` finds it again and `cancelSecretPrescDiagnosis` can withdraw it.
 * Plasters go the same way, but come from `state.plasters` and have a recipe of their own.
 */
import { codesOf } from '@/server/endpoint'
import { agreedPrescriptionsApi } from '@/server/endpoints/agreedPrescriptions'
import { area, refuse } from '../clinic.ts'
import { doctorOf, portrait, type Doctor } from '../doctors/doctor.ts'
import { prescriptionsOf } from '../doctors/writings.ts'
import { prescriptionFor } from '../herbs/agreed.ts'
import { checkPlaster, plasterRecipe } from '../herbs/plasters.ts'
import { belongsTo, prescribe, prescriptionOf } from '../herbs/prescription.ts'
import { patientRecord, patientsOf } from '../people/patients.ts'

const { ASK_DOCTOR } = codesOf(agreedPrescriptionsApi.submitInformation)
const { NOT_FOR_SALE } = codesOf(agreedPrescriptionsApi.chatPageInfo)

declare module '../clinic.ts' {
  interface State {
    /** ids of agreed prescriptions that doctors have taken back */
    agreedTakenBack: string[]
  }
}

/**
 * The first entry must stay the one on pregnancy and nursing, since `chatPageInfo` cuts it off by
 * position. The ids run from `limit1` to `limit3`.
 */
const limits = ['处于孕期或哺乳期', '近期有发热或感染', '对处方中的药材过敏'].map((limitInfo, index) => ({
  limitId: `limit${index + 1}`,
  limitInfo,
}))

/** Prescriptions that doctors have agreed with the clinic. Patients buy them without a consultation. */
export default area(clinic => {
  clinic.seed('agreedTakenBack', () => [])

  // Tries a plaster with this id, then the doctor's prescription with it, then the doctor's first
  // one. It refuses only when the doctor has none, so what comes back may have another id than the
  // one asked for.
  const agreedOf = (doctor: Doctor, id: unknown) =>
    clinic.state.plasters[String(id)] ??
    prescriptionsOf(doctor).find(({ secretPrescId }) => secretPrescId === id) ??
    prescriptionsOf(doctor)[0] ??
    refuse(NOT_FOR_SALE, '该处方已下架')

  // Counts what was bought: an issued prescription without an order is left out, as is one from an
  // ordinary consultation, which has no `agreed`.
  const orders = (patientId: string) =>
    Object.values(clinic.state.prescriptions).filter(
      ({ agreed, orderId, patientId: owner }) => agreed && orderId && owner === patientId,
    )

  clinic.get(agreedPrescriptionsApi.chatPageInfo, ({ account, query, state }) => {
    const doctor = doctorOf(state, query.doctorId)
    const {
      secretPrescId,
      secretPrescName,
      secretPrescPic,
      prescTypeStr,
      diagnosis = '',
    } = agreedOf(doctor, query.secretPrescId)
    const own = patientsOf(state, account)
    // An unknown or missing patient id falls back to the account's first patient. An account
    // without patients has none, and the page is told to ask for the details.
    const chosen = own.find(({ patientId }) => patientId === query.patientId) ?? own[0]
    const patient = chosen && patientRecord(chosen)
    const orderNumber = patient ? orders(patient.patientId).length : 0
    // A prescription that was taken back still gets its page, with `delFlag` set; the refusal
    // comes with `submitInformation`. The limits depend on the patient's sex, or on the query's
    // when there is no patient yet: 0 drops the first, leaving `limit2` and `limit3`, and with no
    // sex known all three stay.
    return {
      secretPresc: {
        secretPresId: secretPrescId,
        secretPresVersion: 1,
        showBtn: orderNumber > 0,
        orderNumber,
        delFlag: state.agreedTakenBack.includes(secretPrescId),
        delFlagBtnType: 0,
      },
      patient: patient
        ? { ...patient, patientHeadUrl: patient.headUrl, changePatientAble: own.length > 1 }
        : { needFillInfo: true },
      doctor: { doctorId: doctor.doctorId, doctorName: doctor.name, doctorHeadURL: portrait(doctor) },
      fakeMessageList: [
        {
          from: 'doctor',
          content: `您好，我是${doctor.name}。您想购买的是「${secretPrescName}」，适用于${diagnosis}。`,
        },
        { from: 'doctor', type: 'pic', content: secretPrescPic },
        { from: 'doctor', content: '请确认您的患者信息及身体状况。' },
      ],
      afterConfirmFakeMessageList: [
        { from: 'patient', content: '以上信息我已确认' },
        {
          from: 'doctor',
          content: `好的，处方已为您开好，请按说明${prescTypeStr === '贴剂' ? '贴敷' : '服用'}。`,
        },
      ],
      limits: Number(patient?.sex ?? query.sex) === 0 ? limits.slice(1) : limits,
      bianBingList: diagnosis.split('，'),
    }
  })

  clinic.get(agreedPrescriptionsApi.secretPrescInfo, ({ query, state }) => {
    const { secretPrescId = '' } = query
    // Plasters are looked up first, because for anything else the doctor is read from the second
    // part of the id.
    const { secretPrescName, effect } =
      state.plasters[secretPrescId] ?? agreedOf(doctorOf(state, secretPrescId.split('-')[1]), secretPrescId)
    return { name: secretPrescName, version: '1', status: '在售', number: 1, effect }
  })

  clinic.get(agreedPrescriptionsApi.secretPrescStatus, ({ query, state }) => {
    // The latest prescription that was issued to this patient but neither bought nor withdrawn, so
    // that the purchase can go on with it. Without one the answer is empty.
    const issued = Object.values(state.prescriptions).findLast(
      ({ agreed, patientId, orderId, withdrawn }) =>
        agreed === query.secretPrescId && patientId === query.patientId && !orderId && !withdrawn,
    )
    return issued && { diagnosisId: issued.diagnosisId }
  })

  clinic.post(agreedPrescriptionsApi.submitInformation, ({ account, body, state }) => {
    const doctor = doctorOf(state, body.doctorId)
    const offer = agreedOf(doctor, body.secretPrescId)
    // Taken from the offer and not from the body, because `agreedOf` may have fallen back to
    // another prescription; the checks below must be about the one that is issued.
    const { secretPrescId } = offer
    if (state.agreedTakenBack.includes(secretPrescId)) refuse(ASK_DOCTOR, '医生已停售此处方，请咨询医生')
    const plaster = state.plasters[secretPrescId]
    // Runs before `prescribe`, so that a plaster that fails its check leaves no prescription
    // behind.
    if (plaster) checkPlaster(state, secretPrescId)
    const patient = patientsOf(state, account).find(({ patientId }) => patientId === body.patientId)
    // A patient who isn't the account's is refused while the argument is still being put together,
    // so nothing has been stored by then. For a plaster its recipe is spread last and overrides
    // the general one.
    return {
      diagnosisId: prescribe(state, {
        doctorId: doctor.doctorId,
        patientId: patient?.patientId ?? refuse(40010, '请先添加就诊人'),
        ...prescriptionFor(offer),
        ...(plaster && plasterRecipe(plaster)),
      }),
    }
  })
  clinic.get(agreedPrescriptionsApi.cancelSecretPrescDiagnosis, ({ account, query, state }) => {
    const prescription = prescriptionOf(state, query.diagnosisId)
    // Ownership is checked first, so a stranger learns nothing about whether the prescription was
    // bought.
    if (!belongsTo(state, account, prescription)) refuse(40010, '处方不存在')
    if (prescription.orderId) refuse(150012, '处方已购买，不能取消')
    // It is marked and not deleted: the record stays, and `secretPrescStatus` passes over it.
    prescription.withdrawn = true
  })
})
