import { firstFault, type Fault } from '@/components/form/useFault'
import { bornOn, dateOf } from '@/components/patient/patientForm'
import { isWrongNumber, needsGuardian, type RealName } from '@/components/patient/realName'
import { isTellphone } from '@/utils/validator'

/** Whoever isn't certified says who they are; a new patient is created by name; of others the clinic knows it. */
export type Layout = 'realName' | 'new' | 'known'

/** What the patient tells on this page. */
export interface Told {
  person: RealName
  phoneNumber: string
  verifyCode: string
  height: string
  weight: string
  province: string
  disease: string
  specialPhase: string
  allergy: string
  sickHistory: string
}

export interface Situation {
  layout: Layout
  isStudio: boolean
  /** the clinic has the patient's phone number */
  hasPhone: boolean
  /** the patient may be pregnant */
  mayBeSpecial: boolean
  /** allergies and earlier illnesses must be told */
  needsHistory: boolean
  agreed: boolean
  /** what was told last time, as long as nobody has said that it still holds */
  lastDisease?: string
  /** the days of a paste are asked for and not chosen */
  lacksDays: boolean
}

/** From fourteen to sixty years, in months. */
export const mayBeSpecial = (sex: number | string | undefined, months: number): boolean =>
  Number(sex) === 1 && months >= 168 && months <= 731

export const monthsOf = ({ birthday }: RealName): number =>
  birthday ? Math.max(0, bornOn(dateOf(birthday)).ageMonths) : 0

function findPersonFault(
  { person, phoneNumber, verifyCode }: Told,
  { layout, hasPhone }: Situation,
): Fault<string> | undefined {
  const isRealName = layout === 'realName'
  return firstFault<string>(
    [!person.nickName, '请输入姓名', 'nickName'],
    [isRealName && !person.idCard, '请输入身份证号', 'idCard'],
    [isRealName && isWrongNumber(person), '请输入正确的身份证号', 'idCard'],
    [person.sex === undefined, '请选择性别', 'sex'],
    [!person.birthday, '请选择生日', 'birthday'],
    [
      isRealName && needsGuardian(person) && !(person.guardian.idName && person.guardian.idCard),
      '请填写监护人信息',
      'guardian',
    ],
    [!hasPhone && !isTellphone(phoneNumber), '请输入正确格式的手机号', 'phoneNumber'],
    [!hasPhone && !verifyCode, '请输入验证码', 'verifyCode'],
  )
}

/** What keeps the page from being sent, or "unchanged": the illness is told in the same words as last time. */
export function findObstacle(told: Told, situation: Situation): Fault<string> | 'unchanged' | undefined {
  const { height, weight, province, disease, specialPhase, allergy, sickHistory } = told
  const { layout, isStudio, hasPhone, agreed, lastDisease, lacksDays, needsHistory } = situation
  const fault =
    (layout === 'known' ? undefined : findPersonFault(told, situation)) ??
    firstFault<string>(
      [!hasPhone && !told.phoneNumber, '请添加手机号', 'phoneNumber'],
      [!hasPhone && !isTellphone(told.phoneNumber), '请输入正确格式的手机号', 'phoneNumber'],
      [!hasPhone && !told.verifyCode, '请输入验证码', 'verifyCode'],
      [!province, '请选择省份', 'province'],
      [!disease.trim(), '请输入病情描述'],
      [situation.mayBeSpecial && !isStudio && !specialPhase, '请选择是否特殊时期'],
      [!agreed, '请先阅读并同意相关协议'],
    )
  if (fault) return fault
  if (disease.trim() === lastDisease) return 'unchanged'
  const wantsHistory = needsHistory && !isStudio
  return firstFault<string>(
    [lacksDays, '请选择膏方服用天数'],
    [!height, '请输入患者身高', 'height'],
    [!Number(height), '请输入正确的身高', 'height'],
    [!weight, '请输入患者体重', 'weight'],
    [!Number(weight), '请输入正确的体重', 'weight'],
    [wantsHistory && !allergy.trim(), '请输入过敏史'],
    [wantsHistory && !sickHistory.trim(), '请输入既往病史'],
  )
}
