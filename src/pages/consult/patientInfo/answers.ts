import type { HistoryAnswer, IllnessItem } from '@/components/illness-item/illnessItems'
import { blankGuardian, blankRealName, type RealName } from '@/components/patient/realName'
import type { ConsultStep, PatientBaseInfo, PatientInquiryInfo } from '@/server/types/inquiry'

/** What the patient tells in one step. */
export type Answer =
  IllnessItem | { type: 'patientInfo'; data: RealName } | { type: 'phoneInfo'; data: string }

export const isIllnessItem = (answer: Answer): answer is IllnessItem =>
  answer.type !== 'patientInfo' && answer.type !== 'phoneInfo'

/** The answers so far, or what the clinic knows already, by step. */
export type Answers = { [Type in Answer['type']]: Extract<Answer, { type: Type }> }

/** The steps after the first one, in the order of the page. */
export const laterSteps = [
  'region',
  'bodyInfo',
  'phoneInfo',
  'conditionReport',
  'historySick',
  'historyAllergy',
  'specialPhase',
] as const

const NONE = '无'

/** A step that is open hasn't been answered, whatever the clinic has of earlier times. */
function historyOf(text = '', step: ConsultStep, progress: readonly ConsultStep[]): HistoryAnswer {
  const value = text === NONE ? '' : text
  const isAnswered = progress.includes(step) && progress.at(-1) !== step
  return { value, isTrue: isAnswered ? Number(Boolean(value)) : -1 }
}

/** A step that the patient changes has an answer, also one that the clinic knew without asking. */
export function answeredItem(item: IllnessItem): IllnessItem {
  if (item.type !== 'historySick' && item.type !== 'historyAllergy') return item
  const { value, isTrue } = item.data
  return { ...item, data: { value, isTrue: isTrue === -1 ? Number(Boolean(value)) : isTrue } }
}

function personOf(info: PatientBaseInfo): RealName {
  const { patientName = '', idCardType, idCard = '', patientSex: sex, patientBirthday = '', guardian } = info
  const blank = blankRealName()
  return {
    nickName: patientName,
    idCardType: idCardType ?? blank.idCardType,
    idCard,
    sex,
    birthday: patientBirthday,
    guardian: { ...blankGuardian(), ...guardian },
  }
}

/** Of somebody new the clinic knows nothing: what they have typed in stays. */
export function answersOf(info: PatientBaseInfo, former?: Answers): Answers {
  const { progress = [], area = '', height, weight } = info
  const [prov, city, dist] = area.split('-').filter(Boolean)
  const known = info.profileType === 1 ? personOf(info) : undefined
  const { historySick, historyAllergy } = info
  return {
    patientInfo: { type: 'patientInfo', data: known ?? former?.patientInfo.data ?? blankRealName() },
    region: { type: 'region', data: { prov, city, dist } },
    bodyInfo: { type: 'bodyInfo', data: { height, weight } },
    phoneInfo: { type: 'phoneInfo', data: info.consultPhone ?? '' },
    conditionReport: { type: 'conditionReport', data: info.conditionReport ?? '' },
    historySick: { type: 'historySick', data: historyOf(historySick, 'historySick', progress) },
    historyAllergy: { type: 'historyAllergy', data: historyOf(historyAllergy, 'historyAllergy', progress) },
    specialPhase: { type: 'specialPhase', data: info.specialPhase ?? '' },
  }
}

/** What the clinic is told of a step. Person and phone have gone there by their own ways. */
export function fieldsOf(answer: Answer): Partial<PatientBaseInfo> {
  switch (answer.type) {
    case 'region': {
      const { prov, city, dist } = answer.data
      return { area: [prov, city, dist].filter(Boolean).join('-') }
    }
    case 'bodyInfo':
      return { height: Number(answer.data.height), weight: Number(answer.data.weight) }
    case 'historySick':
    case 'historyAllergy':
      return { [answer.type]: answer.data.isTrue ? answer.data.value : '' }
    case 'conditionReport':
    case 'specialPhase':
      return { [answer.type]: answer.data }
    default:
      return {}
  }
}

/** What the consultation asks for after this page. */
export function nextPage({ selfInquiryPageVo, consultPicVO }: PatientInquiryInfo) {
  if (selfInquiryPageVo?.needStep) return 'pages/consult/consultProblem'
  return consultPicVO?.needStep ? 'pages/consult/photos' : 'pages/consult/confirmPage'
}
