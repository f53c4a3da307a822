import { get, post } from '../endpoint'
import type { ConsultCardCheck, ConsultCardDoctors } from '../types/consultCard'

/** Who takes the card of a partner's shop: `consultCards` has those that were sold. */
export const consultCardsApi = {
  /** code 200004: the card can't be used */
  check: post<{ productId: string; sourceOrderId: string; sourceType: 0 }, ConsultCardCheck | null>(
    '/patientApi/consult/checkSourceOrder',
  ),
  /** departments or diseases whose doctors take it */
  departments: get<{ productId: string }, { depId: string; depLabel: string }[]>(
    '/patientApi/doctor/area/taobao/department/list',
  ),
  doctors: post<
    { productId: string; diseaseType: string; pageNum: number; pageSize: number },
    ConsultCardDoctors
  >('/patientApi/doctor/area/thirdParty/doctor/list'),
}
