import { expect, it } from 'vitest'
import { conditionNotice, refusalNotice, type HerbRefusal, type Refused } from './conditions'

const KNOWN = '我知道了'

it.each([
  // the clinic's words, or the app's own
  [{ alertType: 'invalidArea', alertTypeMsg: '停运' }, false, ['停运', KNOWN, undefined]],
  [{ alertType: 'secret_unable_buy' }, false, [expect.stringContaining('不可购买'), '咨询医生', '取消']],
  // the clinic's buttons: an empty one stays away
  [{ alertType: 'wxPresc', alertRightText: '认领', alertLeftText: '不' }, false, ['', '认领', '不']],
  [{ alertType: 'warning_level_popover', alertRightText: '' }, false, ['', '', undefined]],
  // what patients have uploaded themselves no doctor can be asked about
  [{ alertType: 'onceLimit', alertTypeMsg: '一次' }, true, ['一次', KNOWN, undefined]],
  // a kind that the app doesn't know still says something
  [{ alertType: 'new', alertTypeMsg: '暂停' }, false, ['暂停', KNOWN, undefined]],
])('says of %o (own: %s): %o', (condition, isOwn, words) => {
  const { text, right, left } = conditionNotice(condition, isOwn)
  expect([text, right, left]).toEqual(words)
})

it.each<[HerbRefusal, Partial<Refused>]>([
  [{ name: 'NO_PHARMACY' }, { kind: '', right: '咨询医生', name: '无可用药房' }],
  [
    { name: 'HERBS_MISSING', data: { unSaleHerbNames: ['远志'], unSaleAdditionNames: ['蜂蜜'] } },
    { name: '辅料缺药', missing: ['蜂蜜'] },
  ],
  [
    { name: 'OUT_OF_REACH', data: { interceptInfoMap: {} } },
    { left: '我要买饮片', warning: undefined },
  ],
  [
    {
      name: 'OUT_OF_REACH',
      data: { interceptInfoMap: { alertMsg: '远' }, pharmacyVOS: [{ pharmacyId: 'x' }] },
    },
    { warning: { alertMsg: '远' }, pharmacyId: 'x' },
  ],
  [
    { name: 'ANOTHER_PHARMACY', data: { pharmacyId: 'y' } },
    { kind: 'refused', right: '去购买', pharmacyId: 'y' },
  ],
])('answers the refusal %o with %o', (reply, notice) => {
  expect(refusalNotice(reply, false)).toMatchObject(notice)
})
