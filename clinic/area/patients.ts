import { chatTriageApi } from '@/server/endpoints/chatTriage'
import { inquirySheetApi } from '@/server/endpoints/inquirySheet'
import { organDutyApi } from '@/server/endpoints/organDuty'
import { patientCouponApi } from '@/server/endpoints/patientCoupon'
import { patientFormApi } from '@/server/endpoints/patientForm'
import type { PatientInfoForm, PhoneChange, ReadinessType, SmsCodeRequest } from '@/server/types/patient'
import type { PatientRecord } from '@/store/patient'
import { ID_CARD_TYPE, isIDCard } from '@/utils/idCard'
import { getAgeString } from '@/utils/patientText'
import { formateDate } from '@/utils/time'
import { newAccount, type Account } from '../people/accounts.ts'
import { area, refuse, type State } from '../clinic.ts'
import { placesOf } from '../doctors/officeHours.ts'
import { portraitOf } from '../pictures/addresses.ts'

type Derived = 'sexStr' | 'ageMonths' | 'ageStr' | 'headUrl' | 'encryptedIdCard' | 'profileType'

export interface Patient extends Omit<PatientRecord, Derived> {
  /** whose account looks after them */
  personId: string
  /** how often name, sex or birth date were changed */
  changes: number
}

declare module '../clinic.ts' {
  interface State {
    /** by id */
    patients: Record<string, Patient>
    /** sent and not yet used, by phone number */
    smsCodes: Record<string, string>
  }
}

/** What every SMS says: nobody here has a phone that could receive another one. */
const SMS_CODE = '1234'
const MOST_PATIENTS = 50
const MOST_CHANGES = 3

export const patientsOf = (state: State, { personId }: Account): Patient[] =>
  Object.values(state.patients).filter(patient => patient.personId === personId)

/** One of the account's own patients. */
export const patientOf = (state: State, account: Account, id = ''): Patient =>
  patientsOf(state, account).find(({ patientId }) => patientId === id) ?? refuse(40010, '患者不存在')

function monthsSince(birthday: string): number {
  if (!birthday) return 0
  const [year, month] = birthday.split('.').map(Number)
  const now = new Date()
  return 12 * (now.getFullYear() - year) + now.getMonth() + 1 - month
}

/** A patient as the app's lists show them. */
export function patientRecord(patient: Patient): PatientRecord {
  const { patientId, nickName: name, sex, idCard, birthday, guardian } = patient
  const ageMonths = monthsSince(birthday)
  return {
    ...patient,
    sexStr: sex ? '女' : '男',
    ageMonths,
    ageStr: birthday && getAgeString(ageMonths),
    headUrl: portraitOf({
      name,
      sex: sex ? 'female' : 'male',
      age: Math.floor(ageMonths / 12),
      role: 'patient',
    }),
    // Whoever has only paid so far is known by no name.
    profileType: name ? 1 : 0,
    idCard: mask(idCard),
    encryptedIdCard: idCard && `sealed-${patientId}`,
    guardian: guardian && { ...guardian, idCard: mask(guardian.idCard) },
  }
}

const mask = (number: string) => number.replace(/^(.{3}).+(.{4})$/, '$1***********$2')

/** A number that comes back as it was shown, or not at all, is still the former one. */
const unmask = (number = '', former = '') => (!number || number.includes('*') ? former : number)

/** The registry of this clinic's world: a number that it knows belongs to one name. */
function checkIdentity(state: State, name: string, number: string, idCardType?: number): void {
  const owner = Object.values(state.patients).find(patient => patient.idCard === number)
  const isNumber = idCardType === ID_CARD_TYPE.PASSPORT ? number.length > 5 : isIDCard(number)
  if (!isNumber || (owner && owner.nickName !== name)) refuse(40014, '姓名与证件号不匹配')
}

/** `expected`: somebody who is to come in person, and whom the place wants to reach. */
function readinessOf(state: State, account: Account, expected?: Patient): ReadinessType {
  const patients = patientsOf(state, account)
  if (!patients.some(({ nickName }) => nickName)) {
    if (account.phoneNumber) return '2'
    return patients.length ? '1' : '4'
  }
  if (!account.phoneNumber) return '3'
  return expected && !expected.phoneNumber ? '5' : '0'
}

/** The number of another account goes to whoever confirms that they want it. */
export function askForTaken(state: State, account: Account, phoneNumber: string, isConfirmed = false): void {
  const isTaken = Object.values(state.accounts).some(
    other => other.phoneNumber === phoneNumber && other.personId !== account.personId,
  )
  if (isTaken && !isConfirmed)
    refuse(110016, '该手机号已被使用，是否确认修改，修改后该手机号将更新为您的手机号')
}

function sendCode({ account, body, state }: { account: Account; body: SmsCodeRequest; state: State }) {
  const { phoneNumber, confirm } = body
  askForTaken(state, account, phoneNumber, confirm)
  state.smsCodes[phoneNumber] = SMS_CODE
}

function useCode(state: State, { phoneNumber, verifyCode }: PhoneChange): void {
  if (!verifyCode || state.smsCodes[phoneNumber] !== verifyCode) refuse(40011, '验证码错误，请重新输入')
  delete state.smsCodes[phoneNumber]
}

function bindPhone(state: State, account: Account, change: PhoneChange): void {
  useCode(state, change)
  givePhone(state, account, change.phoneNumber)
}

/** Whoever proves a number takes it over. */
export function givePhone(state: State, account: Account, phoneNumber: string): void {
  for (const other of Object.values(state.accounts)) {
    if (other.phoneNumber === phoneNumber) other.phoneNumber = ''
  }
  account.phoneNumber = phoneNumber
  // It counts for whoever has no other one.
  for (const patient of patientsOf(state, account)) patient.phoneNumber ||= phoneNumber
}

const newPatient = ({ personId, phoneNumber }: Account): Patient => ({
  patientId: '',
  personId,
  changes: 0,
  nickName: '',
  sex: 0,
  birthday: '',
  phoneNumber,
  idCardType: ID_CARD_TYPE.IDENTITY_CARD,
  idCard: '',
  certificationFinished: false,
  areaCode: '',
  height: '',
  weight: '',
  anamnesis: '',
  allergicHistory: '',
})

/** A place for somebody who pays before telling who the patient is. */
export function addUnnamedPatient(state: State, account: Account, patientId = nextPatientId(state)): Patient {
  return (state.patients[patientId] = { ...newPatient(account), patientId })
}

const nextPatientId = (state: State) => `p${1001 + Object.keys(state.patients).length}`

/** Forms send only what they ask for; the rest stays as it is known. */
export function savePatient(state: State, account: Account, form: PatientInfoForm, former?: Patient): string {
  const known = former ?? newPatient(account)
  const { nickName, phoneNumber, verifyCode, guardian } = form
  const birthday = form.birthday.replaceAll('-', '.')
  const sex = Number(form.sex) ? 1 : 0
  if (!nickName || !birthday) refuse(40010, '请完善患者信息')

  const idCard = unmask(form.idCard, known.idCard)
  if (idCard) checkIdentity(state, nickName, idCard, form.idCardType)

  const isSame = nickName === known.nickName && sex === known.sex && birthday === known.birthday
  const changes = known.changes + (former && !isSame ? 1 : 0)
  if (changes > MOST_CHANGES) refuse(40012, '该患者信息修改次数已达上限')

  // Some forms prove the number first: the code counts for the patient too.
  const isProven = phoneNumber === account.phoneNumber
  if (phoneNumber && verifyCode && !isProven) bindPhone(state, account, { phoneNumber, verifyCode })

  const patientId = known.patientId || nextPatientId(state)
  state.patients[patientId] = {
    ...known,
    patientId,
    changes,
    nickName,
    sex,
    birthday,
    idCard,
    phoneNumber: known.phoneNumber || account.phoneNumber,
    idCardType: form.idCardType ?? known.idCardType,
    certificationFinished: known.certificationFinished || Boolean(idCard && form.skipCertification === false),
    areaCode: form.areaCode ?? known.areaCode,
    height: form.height ?? known.height,
    weight: form.weight ?? known.weight,
    anamnesis: form.anamnesis ?? known.anamnesis,
    allergicHistory: form.allergyHistory ?? known.allergicHistory,
    guardian: guardian
      ? { ...guardian, idCard: unmask(guardian.idCard, known.guardian?.idCard) }
      : known.guardian,
  }
  return patientId
}

/** The people for whom an account consults doctors, and its phone number. */
export default area(clinic => {
  clinic.seed('smsCodes', () => ({}))
  clinic.seed('patients', seed)

  clinic.get(patientCouponApi.getAllPatientList, ({ account, state }) => ({
    patientList: patientsOf(state, account).map(patientRecord),
    personId: account.personId,
    phoneNumber: account.phoneNumber,
  }))

  clinic.get(chatTriageApi.jumpToWhere, ({ account, query, state }) => {
    const patients = patientsOf(state, account)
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

  clinic.post(chatTriageApi.addPatient, ({ account, body, state }) => {
    // A studio visit completes a patient who is known already, and a lost answer lets people save somebody twice.
    const isSame = ({ idCard }: Patient) => Boolean(idCard) && idCard === body.idCard
    const former = body.patientId
      ? patientOf(state, account, body.patientId)
      : patientsOf(state, account).find(isSame)
    if (!former && patientsOf(state, account).length >= MOST_PATIENTS) refuse(40013, '最多添加50位患者')
    const patientId = savePatient(state, account, body, former)
    return { patientId, type: readinessOf(state, account) }
  })

  clinic.post(patientCouponApi.editPatientInfo, ({ account, body, state }) => {
    const patientId = savePatient(state, account, body, patientOf(state, account, body.patientId))
    return { patientId, type: readinessOf(state, account) }
  })

  clinic.get(
    patientCouponApi.isLimit,
    ({ account, query, state }) => patientOf(state, account, query.patientId).changes < MOST_CHANGES,
  )

  clinic.get(patientFormApi.hasConsultPhone, ({ account }) => Boolean(account.phoneNumber))
  clinic.post(chatTriageApi.getSmsCode, sendCode)
  clinic.post(chatTriageApi.editSendSmsCode, sendCode)
  clinic.post(chatTriageApi.editPatientPhone, ({ account, body, state }) => bindPhone(state, account, body))

  clinic.post(chatTriageApi.editPatientIdCardAndPhone, ({ account, body, state }) => {
    const patient = patientOf(state, account, body.patientId)
    useCode(state, body)
    patient.phoneNumber = body.phoneNumber
    account.phoneNumber ||= body.phoneNumber
  })

  clinic.post(patientCouponApi.triagePhoneSmsCode, ({ account, body, state }) =>
    sendCode({ account, body: { phoneNumber: body.telPhone }, state }),
  )
  clinic.post(patientCouponApi.updateTriagePhone, ({ account, body, state }) => {
    const { triagePhone, verifyCode } = body
    useCode(state, { phoneNumber: triagePhone, verifyCode })
    account.triagePhone = triagePhone
  })

  clinic.post(organDutyApi.editPatientIdCard, ({ account, body, state }) => {
    const patient = patientOf(state, account, body.patientId)
    checkIdentity(state, patient.nickName, body.idCard)
    patient.idCard = body.idCard
  })

  clinic.post(patientCouponApi.checkValidIdCardInfo, ({ body, state }) =>
    checkIdentity(state, body.idName, body.idCard),
  )

  clinic.get(inquirySheetApi.meetPatientInfo, ({ account, query, state }) => {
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

  clinic.post(inquirySheetApi.submitMeetPatientInfo, ({ account, body, state }) => {
    patientOf(state, account, body.patientId).phoneNumber ||= body.patientMobile
  })
})

function seed(): Record<string, Patient> {
  const family = newPatient({ ...newAccount('10001'), phoneNumber: '13810012345' })
  const monthsAgo = (months: number) => {
    const now = new Date()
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
  return Object.fromEntries(patients.map(patient => [patient.patientId, patient]))
}
