import { post, refusing } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { ActivityOrder } from '../types/pasteFestival'

/** Activities sell by one call, whatever it is that they sell. */
export const activityOrdersApi = {
  activeOrderPay: refusing(post<ActivityOrder, ConsultPayResult>('/patientApi/activity/activeOrderPay'), {
    OVER: 10011,
    /** Something else keeps the patient from buying. */
    NOT_FOR_SALE: 140020,
  }),
}
