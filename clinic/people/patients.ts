import { codesOf } from '@/server/endpoint'
import { patientsApi } from '@/server/endpoints/patients'
import type { PatientInfoForm, PhoneChange } from '@/server/types/patient'
import type { PatientRecord } from '@/store/patient'
import { ID_CARD_TYPE, isIDCard } from '@/utils/idCard'
import { getAgeString } from '@/utils/patientText'
import { refuse, type State } from '../clinic.ts'
import { portraitOf } from '../pictures/addresses.ts'
import type { Account } from './accounts.ts'

const { IN_USE } = codesOf(patientsApi.getSmsCode)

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

export const MOST_CHANGES = 3

export const patientsOf = (state: State, { personId }: Account): Patient[] =>
  Object.values(state.patients).filter(patient => patient.personId === personId)

/** One of the account's own patients. */
export const patientOf = (state: State, account: Account, id = ''): Patient =>
  patientsOf(state, account).find(({ patientId }) => patientId === id) ?? refuse(40010, '患者不存在')

export function monthsSince(birthday: string): number {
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
export function checkIdentity(state: State, name: string, number: string, idCardType?: number): void {
  const owner = Object.values(state.patients).find(patient => patient.idCard === number)
  const isNumber = idCardType === ID_CARD_TYPE.PASSPORT ? number.length > 5 : isIDCard(number)
  if (!isNumber || (owner && owner.nickName !== name)) refuse(40014, '姓名与证件号不匹配')
}

/** The number of another account goes to whoever confirms that they want it. */
export function askForTaken(state: State, account: Account, phoneNumber: string, isConfirmed = false): void {
  const isTaken = Object.values(state.accounts).some(
    other => other.phoneNumber === phoneNumber && other.personId !== account.personId,
  )
  if (isTaken && !isConfirmed)
    refuse(IN_USE, '该手机号已被使用，是否确认修改，修改后该手机号将更新为您的手机号')
}

export function useCode(state: State, { phoneNumber, verifyCode }: PhoneChange): void {
  if (!verifyCode || state.smsCodes[phoneNumber] !== verifyCode) refuse(40011, '验证码错误，请重新输入')
  delete state.smsCodes[phoneNumber]
}

export function bindPhone(state: State, account: Account, change: PhoneChange): void {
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

export const newPatient = ({ personId, phoneNumber }: Account): Patient => ({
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

const nextPatientId = (state: State) =>
  `p${1 + Math.max(1000, ...Object.keys(state.patients).map(id => Number(id.slice(1)) || 0))}`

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
