import { firstFault, type Fault } from '@/components/form/useFault'
import type { PatientInfoForm, StudioVisitForm } from '@/server/types/patient'
import { genPerInfoByIDCard } from '@/utils/idCard'
import { today, zeroSize, type DateRecord } from '@/utils/time'
import { isTellphone } from '@/utils/validator'

/** A patient as they are typed in. */
export interface PatientForm {
  /** missing for a new patient */
  patientId?: string
  nickName: string
  /** 0: male, 1: female; missing until it is chosen */
  sex?: 0 | 1
  /** for example "2019.03.07" */
  birthday: string
  ageMonths: number
  idCard: string
  phoneNumber: string
  verifyCode: string
}

export const blankForm = (): PatientForm => ({
  patientId: undefined,
  nickName: '',
  sex: undefined,
  birthday: '',
  ageMonths: 0,
  idCard: '',
  phoneNumber: '',
  verifyCode: '',
})

/** What a form asks for beside name, sex and birth date. */
export interface Needs {
  phone?: boolean
  idCard?: boolean
  /** The name is taken as it stands. */
  isNameKnown?: boolean
}

/** A middle dot belongs to many names, other marks to none. */
export const hasMarks = (name: string): boolean => marks.test(name)
const marks = /[`~!@#$%^&*()_\-+=<>?:"{}|,.\\/;'[\]！￥…（）—《》？：“”【】、；‘’，。]/

/** The number of any certificate, as far as its form tells. */
export const isDocumentNumber = (text: string): boolean =>
  /^([A-Za-z\d]{8,10}|[A-Za-z\d]{15}|[A-Za-z\d]{18})$/.test(text)

/** The first thing that keeps a form from being saved, with the field that it is about. */
export function findFault(
  form: PatientForm,
  agreed: boolean,
  { phone, idCard, isNameKnown }: Needs = {},
): Fault<keyof PatientForm> | undefined {
  return firstFault<keyof PatientForm>(
    [!form.nickName.trim(), '请输入姓名', 'nickName'],
    [!isNameKnown && hasMarks(form.nickName), '请输入正确姓名', 'nickName'],
    [form.sex === undefined, '请选择性别', 'sex'],
    [!form.birthday, '请选择出生日期', 'birthday'],
    [phone && !isTellphone(form.phoneNumber), '请输入正确格式的手机号', 'phoneNumber'],
    [phone && !form.verifyCode, '请输入验证码', 'verifyCode'],
    [idCard && !form.idCard, '请填写身份证', 'idCard', 2000],
    [idCard && !isDocumentNumber(form.idCard), '身份证不合法', 'idCard', 2000],
    [!agreed, '请先阅读并同意相关协议'],
  )
}

/** A birth date as forms keep it, with the age that follows from it; the day of the month doesn't count. */
export function bornOn(
  { year, month, day }: DateRecord,
  now = today(),
): Pick<PatientForm, 'birthday' | 'ageMonths'> {
  return {
    birthday: [year, zeroSize(month), zeroSize(day)].join('.'),
    ageMonths: 12 * (now.year - year) + now.month - month,
  }
}

/** What the number of an identity card says of its owner. */
export function provenBy(
  idCard: string,
): (Pick<PatientForm, 'birthday' | 'ageMonths'> & { sex: 0 | 1 }) | undefined {
  const person = genPerInfoByIDCard(idCard)
  return person && { ...bornOn(person), sex: person.sex ? 0 : 1 }
}

/** What the wheels start from; zeros for none. */
export function dateOf(birthday: string): DateRecord {
  const [year, month = 0, day = 0] = birthday.split(/\D/).map(Number)
  return { year, month, day }
}

/** What the clinic is sent to create or change a patient. */
export function toRequest(form: PatientForm, source: string, ifHasPhoneNumber: boolean): PatientInfoForm {
  const { ageMonths, sex = 0, birthday, ...fields } = form
  return {
    ...fields,
    sex,
    age: ageMonths,
    year: Math.floor(ageMonths / 12),
    month: ageMonths % 12,
    birthday: birthday.replaceAll('.', '-'),
    ifHasPhoneNumber,
    ifEditPatient: true,
    source,
  }
}

/** What a doctor's studio is told of a visitor. The rest is asked there. */
export function toStudioVisit(form: PatientForm, doctorId: string): StudioVisitForm {
  return {
    doctorId,
    patientId: form.patientId ?? '',
    patientName: form.nickName,
    patientSex: form.sex ?? 0,
    patientMonths: form.ageMonths,
    patientMobile: form.phoneNumber,
    patientArea: '暂未填写',
    patientHeight: '暂未填写',
    patientWeight: '暂未填写',
    disease: '',
    hasConfirmPatientAgreement: true,
  }
}
