import { codesOf } from '@/server/endpoint'
import { singlePurchaseApi } from '@/server/endpoints/singlePurchase'
import type { HerbRefusalData, PrescClickCondition } from '@/server/types/singlePurchase'

const ask = (alertTypeMsg: string, alertRightText?: string, alertLeftText?: string) => ({
  alertTypeMsg,
  alertRightText,
  alertLeftText,
})

/** What the older purchase page is told about a prescription, by kind. The page has its own words for some. */
// @force the older purchase page sells: pages/order/medicine/index?diagnosisId=single-plain, single-visit with a return visit, single-free of a free clinic
// @force it has something to say: the same with single- and a kind below, such as single-wxPresc
const conditions = {
  delPresc: ask('医生已撤回该处方'),
  expire: ask('该处方已过期，请联系医生重新开方'),
  onceLimit: ask('该处方仅可支付1次'),
  payedInOneHourP95Grey: {},
  payedOutOneHour: {},
  unableBuyPresc: {},
  unableBuySePresc: ask('该协定方暂不可购买，如需购药请复诊调方'),
  invalidArea: ask('受天气影响，您的地址暂时无法配送'),
  herbNonsupportType: ask('处方中有药材不支持当前药状，请医生调整处方'),
  pharmacyNonsupportType: ask('医生的开方设置没有药房支持，请医生调整处方'),
  customsProhibited: ask('处方中有药材无法寄往海外，请医生调整处方'),
  secret_expire: {},
  secret_unable_buy: {},
  wxPresc: ask('该处方属于您的另一个账号，是否认领？', '认领处方', '暂不认领'),
  invalidAreaHint: {},
  warning_level_popover: ask('您的地址近期#配送较慢#，是否继续购买？', '继续购买', '取消'),
  same_address_different_express: {
    ...ask('您上一单由#EMS#寄往同一地址，是否换成同一家快递？', '换成EMS', '不更换'),
    postCompany: 'ems',
  },
} satisfies Record<string, PrescClickCondition>

export type ConditionKind = keyof typeof conditions
export const conditionKinds = Object.keys(conditions) as ConditionKind[]

/** The patient hears of these when they want to pay, and may go on. */
const forPayment: readonly ConditionKind[] = [
  'invalidAreaHint',
  'warning_level_popover',
  'same_address_different_express',
]

/** Nobody may buy it, whatever they answer. */
export const isBarred = (kind?: ConditionKind): boolean => kind !== undefined && !forPayment.includes(kind)

export const conditionOf = (kind: ConditionKind | undefined, isPaying = false): PrescClickCondition =>
  kind && (isPaying || isBarred(kind))
    ? { alertType: kind, intercept: true, ...conditions[kind] }
    : { alertType: 'none', alertTypeMsg: 'none', intercept: false }

interface HerbRefusal {
  message: string
  data?: HerbRefusalData
  /** whether the patient's answer has settled it */
  isSettled?: (answer: { herbStatus?: string; pharmacyId?: string }) => boolean
}

const lacks = { unSaleHerbNames: ['远志', '龙眼肉'] }

const codes = codesOf(singlePurchaseApi.herbOrderPay)

/** Why no drug form of a prescription can be bought, by code. */
// @force it can't sell: the same with single- and a code of `herbOrderPay`, such as single-150005
export const refusals: Record<number, HerbRefusal> = {
  [codes.HERBS_MISSING]: { message: '药房缺少部分药材，请医生调整处方', data: lacks },
  [codes.NO_PHARMACY]: { message: '暂无可用药房，请联系医生' },
  [codes.FORM_OUT_OF_REACH]: {
    message: '当前地址无法配送所选药状，可改买饮片',
    isSettled: ({ herbStatus }) => herbStatus === '0',
  },
  [codes.PHARMACY_GONE]: { message: '医生选择的药房已下线，请联系医生' },
  [codes.SETTING_UNKNOWN]: { message: '药房不支持医生的开方设置，请联系医生' },
  [codes.ADDITIONS_MISSING]: {
    message: '药房缺少部分辅料，请医生调整处方',
    data: { unSaleAdditionNames: ['蜂蜜'] },
  },
  [codes.NO_PHARMACY_THERE]: { message: '该地址暂无可用药房，请联系医生' },
  [codes.OUT_OF_REACH]: {
    message: '当前地址超出配送范围',
    data: {
      interceptInfoMap: {
        alertMsg: '青禾大药房的代煎中药#送不到您的地址#，您可以：',
        alertLeftMsgBig: '购买饮片',
        alertLeftMsgSmall: '自己煎煮',
        alertRightMsgBig: '更换药房',
        alertRightMsgSmall: '仍为代煎',
        alertType: 'change_pharmacy',
      },
      pharmacyVOS: [{ pharmacyId: 'xinglin' }],
    },
    isSettled: ({ herbStatus }) => Boolean(herbStatus),
  },
  [codes.PHARMACY_GONE_THERE]: { message: '该地址的药房已下线，请联系医生' },
  [codes.SETTING_UNKNOWN_THERE]: { message: '该地址的药房不支持医生的开方设置，请联系医生' },
  [codes.ANOTHER_PHARMACY]: {
    message: '医生选择的药房暂时缺药，杏林堂药房可以配齐',
    data: { pharmacyId: 'xinglin' },
    isSettled: ({ pharmacyId }) => Boolean(pharmacyId),
  },
}

/** Is said by the order: the return visit that goes with it can't be had any more. */
export const { VISIT_TAKEN } = codes
export const refusalCodes = [...Object.keys(refusals).map(Number), VISIT_TAKEN]
