/*
 * Checks which footer buttons appear, and in what order, by joining their texts with spaces.
 */
import { expect, it } from 'vitest'
import type { HerbOrderDetail } from '@/server/types/herbOrder'
import { footerButtons } from './footerButtons'

const act = () => {}
const acts = { divide: act, buyAgain: act, contact: act, urge: act, track: act, redirect: act, invoice: act }
const shown = { showButton: true }
/**
 * No showPurchaseAgain here, so 再次购药 is missing from the expected texts.
 */
const order = (orderStatus: string, medicalInsuranceSource?: string): HerbOrderDetail => ({
  herbOrderInfo: { orderStatus },
  prescriptionInfo: { medicalInsuranceSource },
  expressTrack: { showUrgeDeliverButton: true },
  buttonInfoVO: {
    canBatchShipInfo: shown,
    contactDoctorInfo: { ...shown, buttonText: '联系医生' },
    modifyAddressInfo: shown,
  },
})

// A refund has no step reached, which removes 加急调配; kmyb leaves the contact button alone; an empty
// order still offers 物流详情.
it.each([
  [order('已接单'), '申请开票', '分批发货 联系医生 加急调配 物流详情 修改地址 申请开票'],
  [order('退款中'), undefined, '分批发货 联系医生 物流详情 修改地址'],
  [order('已接单', 'kmyb'), '申请开票', '联系医生'],
  [{}, undefined, '物流详情'],
])('offers what the clinic allows', (detail, invoice, texts) => {
  expect(
    footerButtons(detail, invoice, acts)
      .map(({ text }) => text)
      .join(' '),
  ).toBe(texts)
})
