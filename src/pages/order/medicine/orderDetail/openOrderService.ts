/*
 * Opens the customer service chat about an order, after fetching the details that the staff will
 * see. A failed request is not caught here but reaches the caller, and a patient who has left the
 * page meanwhile gets no chat.
 */
import { getQingheKeServiceUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openOrderChat } from '@/app/orderChat'
import { herbOrdersApi } from '@/server/endpoints/herbOrders'
import { http } from '@/server/http'
import { getAgeString } from '@/utils/patientText'
import { sentence } from '@/utils/text'

/** The customer service's chat, which already knows the order that the patient asks about. */
export async function openOrderService(orderId: string, isHere: () => Promise<boolean>): Promise<void> {
  // An empty reply still leaves the order's id, so the chat can open without the other details.
  const card = (await http.get(herbOrdersApi.herbOrderDetail, { orderId })) ?? { orderId }
  if (!(await isHere())) return
  const { patientNickName, patientName, patientSex = '', patientAge } = card.patientInfo ?? {}
  // The age is tested against undefined, not for truth, so an age of 0 still goes through
  // getAgeString.
  const about = {
    订单患者: patientNickName,
    处方患者: patientName,
    患者信息: `${patientSex} ${patientAge === undefined ? '' : getAgeString(patientAge)}`,
    医生姓名: card.doctorName,
    顾问姓名: card.consultantName,
    患者药房: card.pharmacyName,
    药态: card.prescTypeStr,
    订单状态: card.zhichiCrmOrderStatus,
    咨询类型: card.zhichiCardType,
    订单ID: card.orderId,
    客服平台: globalData.isIos ? undefined : getQingheKeServiceUrl(`reminder/herbOrder?orderId=${orderId}`),
  }
  await openOrderChat(card.personId, about, {
    orderId: card.orderId,
    title: sentence`${card.doctorName}医生的${card.zhichiCardType}`,
    pictureUrl: encodeURIComponent(card.zhichiPictureUrl ?? ''),
    status: card.zhichiCardOrderStatus,
    paidAt: card.zhichiPaySuccessTime,
  })
}
