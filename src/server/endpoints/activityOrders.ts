import { post } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type { ActivityOrder } from '../types/pasteFestival'

/** Activities sell by one call, whatever it is that they sell. */
export const activityOrdersApi = {
  /** code 10011: the activity is over, 140020: something else keeps the patient from buying */
  activeOrderPay: post<ActivityOrder, ConsultPayResult>('/patientApi/activity/activeOrderPay'),
}
