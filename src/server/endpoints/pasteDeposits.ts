import { get } from '../endpoint'
import type { PasteDeposit } from '../types/pasteFestival2023'

/** Whoever pays a deposit on a herbal paste gets more off its price. */
export const pasteDepositsApi = {
  canBuyActiveOrder: get<{ act: string; doctorId: string }, unknown>(
    '/patientApi/activity/canBuyActiveOrder',
  ),
  pasteReserveAndPay: get<{ act: string; doctorId: string; limitFee: true; fromUser: string }, PasteDeposit>(
    '/patientApi/activity/pasteReserveAndPay',
  ),
}
