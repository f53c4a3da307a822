/*
 * Turns an extra charge into labelled rows of text, leaving out what is empty or doesn't apply
 * yet.
 */
import type { ExtraCharge } from '@/server/types/visit'
import { sentence } from '@/utils/text'

/**
 * A status of '0' counts as due like 0, while a missing one becomes NaN and counts as paid.
 */
export const isDue = ({ status }: ExtraCharge): boolean => Number(status) === 0

/**
 * With a name, '女' and no age, the result is the name followed by （女）; with none of the three, a
 * waiting notice.
 */
function patientText({ patientName = '', sexStr = '', ageStr = '' }: ExtraCharge): string {
  const about = [sexStr, ageStr].filter(Boolean).join(' ')
  if (!patientName && !about) return '待患者提交资料'
  return about ? `${patientName}（${about}）` : patientName
}

/** What the patient reads of it, row by row. */
export function factsOf(charge: ExtraCharge): [label: string, text: string | undefined][] {
  const { doctorName, typeStr, orderId, price, paidMoney, payTime, remark, refundMoney } = charge
  const paid = !isDue(charge)
  const rows: [string, string | undefined, boolean?][] = [
    ['医生', doctorName],
    ['患者', patientText(charge)],
    ['付款类型', typeStr],
    ['订单编号', orderId, paid],
    ['订单金额', sentence`${price}元`],
    ['支付金额', sentence`${paidMoney}元`, paid],
    ['支付时间', payTime, paid],
    ['备注', remark, Boolean(remark)],
    ['退款金额', sentence`${refundMoney}元`, Number(refundMoney) > 0],
  ]
  // A row without a third element is shown whenever it has text.
  return rows.filter(([, text, isShown = true]) => text && isShown).map(([label, text]) => [label, text])
}
