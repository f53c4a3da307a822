import { get, post } from '../endpoint'
import type { ConsultPayResult } from '../types/consult'
import type {
  ActivityOrder,
  PasteConsultation,
  PasteConsultationRequest,
  PasteReservation,
  PasteReservationRequest,
  PasteReserveSuccess,
} from '../types/pasteFestival'

/** The festivals of herbal pastes: who takes part, what they sell, and what patients have of it. */
export const activityApi = {
  /** code 10011: the activity is over, 140020: something else keeps the patient from buying */
  activeOrderPay: post<ActivityOrder, ConsultPayResult>('/patientApi/activity/activeOrderPay'),
  /** code 140022: the doctor doesn't take part */
  gaoFangJieApi2024: get<PasteReservationRequest, PasteReservation>(
    '/patientApi/activity/pasteReservePage2024',
  ),
  gaofangjieFinishReserve2024: get<Omit<PasteReservationRequest, 'fromReminder'>, PasteReserveSuccess>(
    '/patientApi/activity/pasteReserveSuccessPage2024',
  ),
  /** code 140021: the patient's orders say more, 40019: the festival is over */
  pasteConsultJudge2024: get<PasteConsultationRequest, PasteConsultation>(
    '/patientApi/activity/pasteConsultJudge2024',
  ),
}
