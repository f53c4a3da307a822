/*
 * Turns a patient's record into an editable sheet, finds what keeps that sheet from being saved,
 * and builds the request from it. Missing fields become blanks, except `sex`, which stays
 * undefined until it is chosen. `toRequest` checks nothing itself, so `findFault` has to come
 * first.
 */
import { firstFault, type Fault } from '@/components/form/useFault'
import { hasMarks } from '@/components/patient/patientForm'
import {
  ageOf,
  blankGuardian,
  blankRealName,
  needsGuardian,
  type RealName,
} from '@/components/patient/realName'
import type { PatientInfoForm } from '@/server/types/patient'
import type { PatientRecord } from '@/store/patient'
import { isTellphone } from '@/utils/validator'

/** All that a patient's record holds, as it is typed in. */
export interface PatientSheet extends RealName {
  phoneNumber: string
  verifyCode: string
  /** codes of province, city and district, joined by "-" */
  areaCode: string
  /** in cm and kg */
  height: number | string
  weight: number | string
  anamnesis: string
  allergicHistory: string
}

export function sheetOf(patient?: PatientRecord): PatientSheet {
  const { phoneNumber = '', height = '', weight = '', anamnesis = '', allergicHistory = '' } = patient ?? {}
  const blank = blankRealName()
  return {
    nickName: patient?.nickName ?? '',
    idCardType: patient?.idCardType ?? blank.idCardType,
    idCard: patient?.idCard ?? '',
    sex: patient?.sex,
    birthday: patient?.birthday ?? '',
    guardian: { ...blankGuardian(), ...patient?.guardian },
    phoneNumber,
    verifyCode: '',
    // Old records may hold something else.
    areaCode: typeof patient?.areaCode === 'string' ? patient.areaCode : '',
    height,
    weight,
    anamnesis,
    allergicHistory,
  }
}

/** The first thing that keeps the sheet from being saved. */
export function findFault(
  sheet: PatientSheet,
  { asksPhone, agreed }: { asksPhone: boolean; agreed: boolean },
): Fault<keyof PatientSheet> | undefined {
  const { nickName, idCard, sex, birthday, guardian, phoneNumber, verifyCode } = sheet
  // While this is false the guardian rows below can't fail, whatever guardian the sheet still
  // holds.
  const child = needsGuardian(sheet)
  // The order of the rows is the order in which the patient is told. All conditions are worked out
  // before the call, so `hasMarks` also runs on an empty name and must cope with it. The last row
  // names no field, because `agreed` isn't part of the sheet.
  return firstFault<keyof PatientSheet>(
    [!nickName, '请输入姓名', 'nickName'],
    [hasMarks(nickName), '请输入正确姓名', 'nickName'],
    [!idCard, '请输入证件号', 'idCard'],
    [sex === undefined, '请选择性别', 'sex'],
    [!birthday, '请选择出生日期', 'birthday'],
    [child && !guardian.idName, '请输入监护人姓名', 'guardian'],
    [child && !guardian.idCard, '请输入监护人身份证号', 'guardian'],
    [asksPhone && !isTellphone(phoneNumber), '请输入正确格式的手机号', 'phoneNumber'],
    [asksPhone && verifyCode.length !== 4, '请输入四位数验证码', 'verifyCode'],
    [!agreed, '请先阅读并同意《法律声明与隐私政策》'],
  )
}

/** What the clinic is sent; `former` is the record that is changed. */
export function toRequest(sheet: PatientSheet, former?: PatientRecord): PatientInfoForm {
  // The fallback 0 matters only to a caller that skips `findFault`, which stops an undefined
  // `sex`.
  const { nickName, idCardType, idCard, sex = 0, birthday, guardian } = sheet
  const { areaCode, height, weight, anamnesis, allergicHistory } = sheet
  // `encryptedIdCard` belongs to the number in the record, which may be masked, as in 110***0028.
  // It is sent only while `idCard` is unchanged; once another number is typed, or when there is no
  // `former`, it goes out empty. Dots in the birth date become dashes: 2021.03.16 is sent as
  // 2021-03-16.
  return {
    nickName,
    age: ageOf(sheet),
    birthday: birthday.replaceAll('.', '-'),
    sex,
    idCardType,
    idCard,
    encryptedIdCard: idCard === former?.idCard ? former.encryptedIdCard : '',
    skipCertification: false,
    height,
    weight,
    areaCode,
    anamnesis,
    allergyHistory: allergicHistory,
    guardian: needsGuardian(sheet) ? guardian : undefined,
  }
}
