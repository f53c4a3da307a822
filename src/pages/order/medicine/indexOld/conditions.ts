import type { HerbRefusalName } from '@/server/endpoints/singlePurchase'
import type { HerbRefusalData, PharmacyWarning, PrescClickCondition } from '@/server/types/singlePurchase'

/** What the patient reads, and which answers they have. What an answer does follows from the kind and its words. */
export interface Notice {
  /** the clinic's kind, or "refused" with a way to another drug form or pharmacy */
  kind: string
  text: string
  right?: string
  left?: string
  /** Only an answer closes it. */
  binding?: boolean
  /** for the statistics; without one it isn't counted */
  name?: string
  /** what the pharmacy lacks */
  missing?: string[]
}

const KNOWN = '我知道了'
const ASK = '咨询医生'

/** Words of the app's own. Without a text the clinic's is read. */
const words: Partial<Record<string, Pick<Notice, 'right' | 'left'> & { text?: string }>> = {
  delPresc: { text: '医生已撤回该整体治疗方案,暂时无法支付', right: ASK },
  herbNonsupportType: { right: ASK },
  pharmacyNonsupportType: { right: ASK },
  customsProhibited: { right: ASK, left: '取消' },
  unableBuySePresc: { right: '复诊调方', left: '取消' },
  unableBuyPresc: {
    text: '医生已设置该处方不可支付，如需支付请联系客服',
    right: '致电客服',
    left: '取消',
  },
  onceLimit: {
    text: '医生已设置该处方仅可支付1次，如需重复支付，请与医生联系复诊调方。',
    right: '复诊调方',
  },
  payedInOneHourP95Grey: {
    text: '该处方您刚刚已购买过，请勿重复购买! 如有需要，请咨询您的医生',
  },
  payedOutOneHour: { text: '该处方您刚刚已购买过，请勿重复购买! 如有需要，请咨询您的医生' },
  invalidAreaHint: { text: '等待顺丰调配', right: '等待顺丰调配', left: '更换快递' },
  secret_expire: { text: '您的医生修改了处方，确认后将为您展示最新处方' },
  secret_unable_buy: { text: '医生设置此处方不可购买，请咨询医生或购买其它处方', right: ASK, left: '取消' },
}

const wordedByClinic = ['warning_level_popover', 'same_address_different_express', 'wxPresc']
const bindingKinds = ['same_address_different_express', 'wxPresc']
/** What the patient has uploaded themselves no doctor can be asked about. */
const plainForOwn = ['expire', 'onceLimit', 'delPresc']

const labels: Partial<Record<string, string>> = {
  delPresc: '处方撤回',
  expire: '处方已过期',
  unableBuyPresc: '医生下线',
  onceLimit: '仅可购买一次',
  invalidArea: '极端天气当前地址不可配送',
  customsProhibited: '海外不支持该药材',
  herbNonsupportType: '药材不支持当前药态',
  pharmacyNonsupportType: '药房不支持医生开方设置',
  SETTING_UNKNOWN: '药房不支持医生开方设置',
  HERBS_MISSING: '药房缺药',
  OUT_OF_REACH: '地址超出配送范围',
  NO_PHARMACY: '无可用药房',
  ANOTHER_PHARMACY: '系统推荐药房',
  PHARMACY_GONE: '药房已下线',
}

/** What stands in the way of a purchase, or is to be known before it. */
export function conditionNotice(condition: PrescClickCondition, isOwn: boolean): Notice {
  const { alertType: kind = '', alertTypeMsg = '' } = condition
  const notice = { kind, text: alertTypeMsg, right: KNOWN, name: labels[kind] }
  if (isOwn && plainForOwn.includes(kind)) return notice
  if (!wordedByClinic.includes(kind)) return { ...notice, ...words[kind] }
  const { alertRightText: right = KNOWN, alertLeftText: left } = condition
  return { ...notice, right, left, binding: bindingKinds.includes(kind) }
}

/** The clinic doesn't sell the prescription, or a drug form, and the page answers that itself. */
export interface HerbRefusal {
  name: HerbRefusalName
  message?: string
  data?: HerbRefusalData
}

export interface Refused extends Notice {
  /** where the medicine can be had */
  pharmacyId: string
  /** takes the notice's place */
  warning?: PharmacyWarning
}

/** Why a prescription can't be had as it is, and what else the patient can do. */
export function refusalNotice({ name, message = '', data = {} }: HerbRefusal, isOwn: boolean): Refused {
  const { interceptInfoMap, pharmacyVOS, pharmacyId, unSaleAdditionNames, unSaleHerbNames } = data
  const isMissing = name === 'HERBS_MISSING'
  const missing = isMissing ? (unSaleAdditionNames ?? unSaleHerbNames) : undefined
  const label = isMissing && unSaleAdditionNames ? '辅料缺药' : labels[name]
  const notice = { kind: '', text: message, pharmacyId: '', name: label, missing }
  if (name === 'NOT_YOURS')
    return { ...notice, text: '该处方不属于您，暂不可查看', right: KNOWN, binding: true }
  if (name === 'ANOTHER_PHARMACY') {
    const right = isOwn ? KNOWN : '去购买'
    return { ...notice, kind: 'refused', right, left: '我再想想', pharmacyId: pharmacyId ?? '' }
  }
  if (name !== 'FORM_OUT_OF_REACH' && name !== 'OUT_OF_REACH')
    return { ...notice, right: isOwn ? KNOWN : ASK }
  const warning = Object.keys(interceptInfoMap ?? {}).length ? interceptInfoMap : undefined
  return {
    ...notice,
    kind: 'refused',
    right: isOwn ? KNOWN : '我再想想',
    left: '我要买饮片',
    warning,
    pharmacyId: (warning && pharmacyVOS?.[0]?.pharmacyId) ?? '',
  }
}
