/*
 * Holds the wording and buttons of what the clinic says about buying a plan, keyed by kind, and
 * builds a complete alert from a kind. The table is the single source of the kinds: the type and
 * the list at run time both derive from its keys, so a new entry extends both. The two helpers
 * above the table supply the buttons and the intercept flag that several entries share.
 */
import type { HerbOrderAlert } from '@/server/types/buyHerb'

const back = { alertLeftButton: '返回', intercept: true }
const decide = (left: string, right: string) => ({
  alertLeftButton: left,
  alertRightButton: right,
  intercept: true,
})

/** What the clinic has to say about a plan, by kind. */
// @force the clinic has something to say about medicine: pages/order/medicine/index?diagnosisId=DOCTOR_OFFLINE, or another kind below
const alerts = {
  NO_ADDR: { alertMsg: '请先添加收货地址，再确认费用', alertLeftButton: '添加地址', intercept: true },
  MULTI_DIAGNOSIS_PART_CAN_BUY: {
    alertMsg: '其中一张处方暂时无法购买，您可以先购买其他处方',
    alertLeftButton: '购买其他处方',
  },
  MULTI_DIAGNOSIS_PART_REMAIN_TO_BUY: {
    alertMsg: '方案中有处方已经购买，是否继续购买剩余处方？',
    ...decide('暂不购买', '继续购买'),
  },
  BY_OTHER_PERSON_DIAGNOSIS_PHONE: {
    alertMsg: '该处方的就诊人手机号与您的不一致，是否继续购买？',
    ...decide('返回', '继续购买'),
  },
  BY_OTHER_PERSON_DIAGNOSIS_NAME: {
    alertMsg: '该处方的就诊人不是您，是否继续购买？',
    ...decide('返回', '继续购买'),
  },
  DIAGNOSIS_CLAIM: { alertMsg: '该处方还没有就诊人，是否认领？', ...decide('返回', '认领处方') },
  DIAGNOSIS_CLAIM_PHONE: {
    alertMsg: '该处方留的是您的手机号，是否认领？',
    ...decide('返回', '认领处方'),
  },
  DIAGNOSIS_CLAIM_NAME: { alertMsg: '该处方开给与您同名的就诊人，是否认领？', ...decide('返回', '认领处方') },
  DIAGNOSIS_NOT_BELONG_TO_YOU: { alertMsg: '该处方不属于您，无法购买', ...back },
  CHANGE_SELF_DECOCT_TYPE: {
    alertMsg: '您的地区暂不支持代煎，是否改为自煎？',
    ...decide('暂不更改', '改为自煎'),
  },
  DOCTOR_OFFLINE: { alertMsg: '医生已停诊，该处方暂时无法购买', ...back },
  DIAGNOSIS_WITHDRAW: { alertMsg: '医生已撤回该处方', ...back },
  DIAGNOSIS_EXPIRED: { alertMsg: '该处方已过期，请联系医生重新开方', ...back },
  DIAGNOSIS_NOT_CLAIMED: { alertMsg: '该处方还没有被就诊人认领', ...back },
  SECRET_DIAGNOSIS_UNABLE_BUY: { alertMsg: '该协定方已下架', ...back },
  SECRET_DIAGNOSIS_UPGRADE: {
    alertMsg: '该协定方已升级，请重新确认',
    alertLeftButton: '查看新方',
    alertContent: { toUpdateSecretPrescriptionId: 'sp1' },
    intercept: true,
  },
  DIAGNOSIS_ONCE_PAY: {
    alertMsg: '该处方只能购买一次，如需再次购买请联系医生',
    ...decide('返回', '联系医生'),
  },
  NO_PHARMACY_WHEN_DOCTOR_OPEN_FOLLOW_SELECTED_PHARMACY_SETTING: {
    alertMsg: '医生指定的药房暂时缺药，可请医生调整处方',
    ...decide('返回', '请医生调整'),
  },
  NO_PHARMACY_OTHER: {
    alertMsg: '暂时没有药房能配齐药材，可请医生调整处方',
    ...decide('返回', '请医生调整'),
  },
  PHARMACY_CHANGED: { alertMsg: '药材价格有更新，已为您重新计算费用' },
} satisfies Record<string, HerbOrderAlert>

/**
 * This stays a union of the literal keys because the table is checked with `satisfies`; annotating
 * it as a Record by string would widen it to string.
 */
export type AlertKind = keyof typeof alerts
export const alertKinds = Object.keys(alerts) as AlertKind[]

/**
 * The entry is spread last, so a field of its own would win over the two set here.
 * PHARMACY_CHANGED, for instance, comes out with its message but without buttons or intercept.
 */
export const alertOf = (kind: AlertKind): HerbOrderAlert => ({
  alertType: kind,
  alertName: alerts[kind].alertMsg,
  ...alerts[kind],
})
