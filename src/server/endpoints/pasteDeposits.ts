import { get, refusing } from '../endpoint'
import type { PasteDeposit } from '../types/pasteFestival2023'

/** Whoever pays a deposit on a herbal paste gets more off its price. */
export const pasteDepositsApi = {
  canBuyActiveOrder: refusing(
    get<{ act: string; doctorId: string }, unknown>('/patientApi/activity/canBuyActiveOrder'),
    { NOT_FOR_SALE: 140020 },
  ),
  pasteReserveAndPay: refusing(
    get<{ act: string; doctorId: string; limitFee: true; fromUser: string }, PasteDeposit>(
      '/patientApi/activity/pasteReserveAndPay',
    ),
    { NO_DOCTOR: 40003 },
  ),
}
