/*
 * Declares what can be asked and done about an order of medicine after payment: its details, its
 * post, a changed address, shipping in batches and a request for speed. `getHerbBatchShipInfoList`
 * answers a `BatchProposal` or undefined, and `confirmHerbBatchShip` takes that same type back
 * together with the order, so there is nothing to confirm without a proposal.
 */
import { get, post } from '../endpoint'
import type {
  BatchProposal,
  HerbOrderDetail,
  HerbOrderPostInfo,
  OneParcel,
  OrderServiceCard,
  RecommendGoods,
} from '../types/herbOrder'

/**
 * For calls that concern the order as a whole; those that take the full `OneParcel` are typed
 * apart.
 */
type OneOrder = Pick<OneParcel, 'orderId'>

/** Paid medicine on its way home, and what patients do about it meanwhile. */
export const herbOrdersApi = {
  getRecommendGoods: get<{ doctorId: string; disease?: string }, RecommendGoods | undefined>(
    '/bff/youzan/getRecommendGoods',
  ),
  confirmHerbBatchShip: post<{ orderId: string; herbBatchShipData: BatchProposal }, unknown>(
    '/patientApi/herbOrder/confirmHerbBatchShip',
  ),
  getHerbBatchShipInfoList: get<OneOrder, BatchProposal | undefined>(
    '/patientApi/herbOrder/getHerbBatchShipInfoList',
  ),
  getHerbOrderChangeAddressStatus: get<OneParcel, unknown>(
    '/patientApi/herbOrder/getHerbOrderChangeAddressStatus',
  ),
  herbOrderDetail: get<OneOrder, OrderServiceCard | undefined>('/patientApi/herbOrder/getHerbOrderDetail'),
  getHerbOrderPostInfo: get<OneParcel, HerbOrderPostInfo>('/patientApi/herbOrder/getHerbOrderPostInfo'),
  /** Without `deliver` it only says what asking for speed would mean. */
  deliver: post<OneOrder & { deliver: boolean }, string>('/patientApi/herbOrder/postUrgeDeliver'),
  getNewOrderDetail: get<OneParcel, HerbOrderDetail>('/patientApi/v2/herbOrder/getHerbOrderDetail'),
}
