/*
 * Keeps the patients of an account and the phone numbers of both, and tells the app what is
 * missing before a consultation. `readinessOf` sums that up in a code, which is sent again after
 * each patient is added or edited. A phone number is changed in two steps that share `smsCodes`:
 * `sendCode` files a code under the number, and a later call uses it up or refuses before anything
 * is stored. Identity cards are likewise checked before they are saved.
 */
import { patientsApi } from '@/server/endpoints/patients'
import type { ReadinessType, SmsCodeRequest } from '@/server/types/patient'
import { ID_CARD_TYPE } from '@/utils/idCard'
import { formateDate } from '@/utils/time'
import { area, refuse, type State } from '../clinic.ts'
import { placesOf } from '../doctors/officeHours.ts'
import { newAccount, type Account } from '../people/accounts.ts'
import { knownPatient } from '../people/knownPatient.ts'
import {
  type Patient,
  patientsOf,
  patientOf,
  patientRecord,
  askForTaken,
  savePatient,
  monthsSince,
  newPatient,
  MOST_CHANGES,
  checkIdentity,
  bindPhone,
  useCode,
} from '../people/patients.ts'

/** What every SMS says: nobody here has a phone that could receive another one. */
const SMS_CODE = '1234'
/**
 * The refusal in `addPatient` spells out this number in its text, so the two have to be changed
 * together.
 */
const MOST_PATIENTS = 50

/** `expected`: somebody who is to come in person, and whom the place wants to reach. */
function readinessOf(state: State, account: Account, expected?: Patient): ReadinessType {
  const patients = patientsOf(state, account)
  // A patient without a name doesn't count as told of. With nobody named, the answer is '2' if the
  // account has a phone, '1' if it has only nameless patients, and '4' if it has neither.
  if (!patients.some(({ nickName }) => nickName)) {
    if (account.phoneNumber) return '2'
    return patients.length ? '1' : '4'
  }
  if (!account.phoneNumber) return '3'
  // Reached only with a named patient and a phone on the account. '5' means that the expected
  // person has no number of their own, '0' that nothing is lacking.
  return expected && !expected.phoneNumber ? '5' : '0'
}

function sendCode({ account, body, state }: { account: Account; body: SmsCodeRequest; state: State }) {
  const { phoneNumber, confirm } = body
  // Runs before the code is filed, so a number it refuses gets none.
  askForTaken(state, account, phoneNumber, confirm)
  state.smsCodes[phoneNumber] = SMS_CODE
}

/** The people for whom an account consults doctors, and its phone number. */
export default area(clinic => {
  clinic.seed('smsCodes', () => ({}))
  clinic.seed('patients', seed)

  clinic.get(patientsApi.getAllPatientList, ({ account, state }) => ({
    patientList: patientsOf(state, account).map(patientRecord),
    personId: account.personId,
    phoneNumber: account.phoneNumber,
  }))

  clinic.get(patientsApi.jumpToWhere, ({ account, query, state }) => {
    const patients = patientsOf(state, account)
    // An absent or unknown id falls back to the account's first patient; an account without
    // patients leaves this undefined.
    const patient = patients.find(({ patientId }) => patientId === query.patientId) ?? patients[0]
    const isAppointment = query.source === 'APPOINTMENT'
    const doctor = state.doctors[query.doctorId ?? '']
    // A partner clinic registers nobody whom it can't identify.
    const identifies =
      isAppointment || (doctor && placesOf(state, doctor).some(({ kind }) => kind === 'partner'))
    return {
      type: readinessOf(state, account, isAppointment || query.patientId ? patient : undefined),
      needIdCard: identifies && patient && !patient.idCard ? '1' : '0',
      patientId: patient?.patientId ?? '',
    }
  })

  clinic.post(patientsApi.addPatient, ({ account, body, state }) => {
    // A studio visit completes a patient who is known already, and a lost answer lets people save somebody twice.
    const isSame = ({ idCard }: Patient) => Boolean(idCard) && idCard === body.idCard
    // With an id the named patient is completed; without one, the same identity card finds
    // somebody saved before, who is then updated instead of added twice.
    const former = body.patientId
      ? patientOf(state, account, body.patientId)
      : patientsOf(state, account).find(isSame)
    // The limit holds for new patients only, so a full account can still complete those it has.
    if (!former && patientsOf(state, account).length >= MOST_PATIENTS) refuse(40013, '最多添加50位患者')
    const patientId = savePatient(state, account, body, former)
    return { patientId, type: readinessOf(state, account) }
  })

  clinic.post(patientsApi.editPatientInfo, ({ account, body, state }) => {
    const patient = knownPatient(state, patientsOf(state, account), body) ?? refuse(40010, '患者不存在')
    const patientId = savePatient(state, account, body, patient)
    return { patientId, type: readinessOf(state, account) }
  })

  clinic.get(
    patientsApi.isLimit,
    ({ account, query, state }) => patientOf(state, account, query.patientId).changes < MOST_CHANGES,
  )

  clinic.get(patientsApi.hasConsultPhone, ({ account }) => Boolean(account.phoneNumber))
  clinic.post(patientsApi.fillPatientPhoneMsg, () => undefined)
  clinic.post(patientsApi.getSmsCode, sendCode)
  clinic.post(patientsApi.editSendSmsCode, sendCode)
  clinic.post(patientsApi.editPatientPhone, ({ account, body, state }) => bindPhone(state, account, body))

  clinic.post(patientsApi.editPatientIdCardAndPhone, ({ account, body, state }) => {
    const patient = patientOf(state, account, body.patientId)
    // Has to come before both assignments, so that a wrong code leaves the numbers as they were.
    useCode(state, body)
    patient.phoneNumber = body.phoneNumber
    // The account takes over this number only if it has none; an existing one stays.
    account.phoneNumber ||= body.phoneNumber
  })

  // The number has another name in this request, so it's repacked for `sendCode`; no `confirm` is
  // passed along.
  clinic.post(patientsApi.triagePhoneSmsCode, ({ account, body, state }) =>
    sendCode({ account, body: { phoneNumber: body.telPhone }, state }),
  )
  clinic.post(patientsApi.updateTriagePhone, ({ account, body, state }) => {
    const { triagePhone, verifyCode } = body
    useCode(state, { phoneNumber: triagePhone, verifyCode })
    // Kept apart from `account.phoneNumber`, which this doesn't change.
    account.triagePhone = triagePhone
  })

  clinic.post(patientsApi.editPatientIdCard, ({ account, body, state }) => {
    const patient = patientOf(state, account, body.patientId)
    // The card is checked against the name already on file, and stored only if that passes.
    checkIdentity(state, patient.nickName, body.idCard)
    patient.idCard = body.idCard
  })

  clinic.post(patientsApi.checkValidIdCardInfo, ({ body, state }) =>
    checkIdentity(state, body.idName, body.idCard),
  )

  clinic.get(patientsApi.meetPatientInfo, ({ account, query, state }) => {
    const patient = patientOf(state, account, query.patientId)
    return {
      patientId: patient.patientId,
      patientName: patient.nickName,
      patientSex: patient.sex,
      patientMonths: monthsSince(patient.birthday),
      birthday: patient.birthday,
      patientMobile: patient.phoneNumber,
      canEditPatientInfo: !patient.certificationFinished,
      patientProfileFinished: true,
      ongoingOrderId: '',
    }
  })

  clinic.post(patientsApi.submitMeetPatientInfo, ({ account, body, state }) => {
    // Fills a gap only: a number the patient already has is kept, and the one sent is dropped.
    patientOf(state, account, body.patientId).phoneNumber ||= body.patientMobile
  })
})

function seed(): Record<string, Patient> {
  // All sample patients are copied from this one, so they share the account and phone, and each
  // overrides only what differs.
  const family = newPatient({ ...newAccount('10001'), phoneNumber: '13810012345' })
  const monthsAgo = (months: number) => {
    const now = new Date()
    // `Date` carries a negative month over into earlier years. In March 2026, 29 months ago is
    // month 2 - 29 = -27, which gives 16 October 2023. So the child stays about the same age
    // whenever the clinic is seeded.
    const birth = new Date(now.getFullYear(), now.getMonth() - months, 16)
    return formateDate(birth.getTime()).replaceAll('-', '.')
  }
  const patients: Patient[] = [
    {
      ...family,
      patientId: 'p1001',
      nickName: '林淑芬',
      sex: 1,
      birthday: '1962.04.18',
      idCard: '110105196204180046',
      certificationFinished: true,
      areaCode: '110000-110100-110105',
      height: 158,
      weight: 56,
      anamnesis: '高血压十年，规律服药',
      allergicHistory: '青霉素过敏',
    },
    { ...family, patientId: 'p1002', nickName: '周明远', birthday: '1988.11.03', height: 176, weight: 71 },
    {
      ...family,
      patientId: 'p1003',
      nickName: '周小满',
      sex: 1,
      birthday: monthsAgo(29),
      guardian: {
        idName: '周明远',
        idCard: '110105198811030031',
        idCardType: ID_CARD_TYPE.IDENTITY_CARD,
        encryptedIdCard: '',
      },
    },
  ]
  // Keyed by id, because the rest of the clinic looks patients up as `state.patients[patientId]`.
  return Object.fromEntries(patients.map(patient => [patient.patientId, patient]))
}
