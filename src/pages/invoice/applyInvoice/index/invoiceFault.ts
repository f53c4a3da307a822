/*
 * Checks an invoice application in a fixed order, title, then the number that goes with the title
 * type, then email, and returns the message of the first fault or undefined.
 */
import type { InvoiceApplication, InvoiceForm } from '@/server/types/invoice'
import { isIDCard } from '@/utils/idCard'
import { isEmail } from '@/utils/validator'
import { COMPANY } from './titleTypes'

/** The first thing that is missing or wrong. */
export function invoiceFault(
  { titleType, title, companyTaxNumber, idCardNumber, email }: InvoiceApplication,
  { needIdCardNumber, needEmail }: InvoiceForm,
): string | undefined {
  if (!title) return '请填写发票抬头'
  if (titleType === COMPANY) {
    if (!companyTaxNumber) return '请填写税号'
    if (companyTaxNumber.length !== 18) return '税号有误，请检查'
  } else if (needIdCardNumber) {
    if (!idCardNumber) return '请填写身份证号'
    if (!isIDCard(idCardNumber)) return '身份证号有误，请检查'
  }
  if (needEmail && !email) return '请填写邮箱'
  // An address that nobody demanded is still checked once it is filled in.
  if (email && !isEmail(email)) return '邮箱有误，请检查'
}
