import { get, post, refusing } from '../endpoint'
import type { ConsultCardCheck, ConsultCardDoctors } from '../types/consultCard'

/** Who takes the card of a partner's shop: `consultCards` has those that were sold. */
export const consultCardsApi = {
  check: refusing(
    post<{ productId: string; sourceOrderId: string; sourceType: 0 }, ConsultCardCheck | null>(
      '/patientApi/consult/checkSourceOrder',
    ),
    {
      /** The card can't be used. */
      INVALID: 200004,
    },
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
