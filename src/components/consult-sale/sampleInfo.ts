import type { BuyPageInfo } from '@/server/types/buyPage'

/** Stands in for the clinic's reply while the page is grey. */
export const sampleInfo: BuyPageInfo = {
  doctorName: '医生姓名',
  doctorTitle: '主任医师',
  departmentName: '中医内科',
  organName: '青禾中医国医馆',
  consultStatus: true,
  consultFee: 80,
  chargeOriginalOrderPrice: 80,
  chargeTicketStatus: 0,
  phoneStatus: true,
  phoneFee: 120,
  chargePhoneOriginalOrderPrice: 120,
  chargePhoneTicketStatus: 0,
  bindingPhone: true,
}
