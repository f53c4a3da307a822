/*
 * Turns an order's flags into the row of buttons below it, in a fixed order, and pairs each text
 * with the caller's handler.
 */
import type { HerbOrderDetail } from '@/server/types/herbOrder'
import { statusOf } from './orderStatus'

export interface FooterButton {
  text: string
  act: () => void
  /** It has been done. */
  isOver?: boolean
}

type Act = 'divide' | 'buyAgain' | 'contact' | 'urge' | 'track' | 'redirect' | 'invoice'

/** What the clinic lets the patient do with an order, the most wanted first. */
export function footerButtons(
  order: HerbOrderDetail,
  invoiceText: string | undefined,
  acts: Record<Act, () => void>,
): FooterButton[] {
  const { canBatchShipInfo, showPurchaseAgain, contactDoctorInfo, modifyAddressInfo } =
    order.buttonInfoVO ?? {}
  const contact = contactDoctorInfo?.showButton && contactDoctorInfo.buttonText
  // The contact button alone is returned here, so even an invoice text passed in is not shown.
  if (contact && isKunming(order)) return [{ text: contact, act: acts.contact }]
  // Zero counts as under way: an unknown status gives reached 0, while 退款中 and 已退款 give undefined.
  const isUnderWay = statusOf(order.herbOrderInfo?.orderStatus).reached !== undefined
  // A false, undefined or empty text drops its row below, so a condition and its label share one
  // expression.
  const offered: [text: string | false | undefined, act: Act][] = [
    [canBatchShipInfo?.showButton && '分批发货', 'divide'],
    [showPurchaseAgain?.showButton && showPurchaseAgain.buttonText, 'buyAgain'],
    [contact, 'contact'],
    [isUnderWay && order.expressTrack?.showUrgeDeliverButton && '加急调配', 'urge'],
    ['物流详情', 'track'],
    [modifyAddressInfo?.showButton && '修改地址', 'redirect'],
    [invoiceText, 'invoice'],
  ]
  const isUrged = !order.expressTrack?.canUrgeDeliverButton
  return offered.flatMap(([text, act]) =>
    text ? [{ text, act: acts[act], isOver: act === 'urge' && isUrged }] : [],
  )
}

/** Paid by the insurance of Kunming, which follows the order itself. */
export const isKunming = ({ prescriptionInfo }: HerbOrderDetail): boolean =>
  prescriptionInfo?.medicalInsuranceSource === 'kmyb'
