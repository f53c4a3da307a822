/*
 * Gathers the patient, the doctor and the progress of an order into labelled fields, and hands
 * them to openOrderChat with a card for the same order. The chat is started without waiting for
 * it, so the caller gets nothing back.
 */
import { getQingheKeServiceUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openOrderChat } from '@/app/orderChat'
import type { VideoOrderInfo } from '@/server/types/videoOrder'
import { sentence } from '@/utils/text'

/** The customer service's chat, which already knows the consultation that the patient asks about. */
export function openOrderService(order: VideoOrderInfo): void {
  const { videoOrderId, patientInfo, doctorName, zhichiCardType } = order
  const yet = (isSo: boolean, what: string) => `${isSo ? '已' : '未'}${what}`
  // Without patientInfo the name is undefined and the line for sex and age is a single space. On
  // iOS the link is undefined too.
  const about = {
    订单患者: patientInfo?.name,
    患者信息: `${patientInfo?.sex ?? ''} ${patientInfo?.age ?? ''}`,
    医生姓名: doctorName,
    顾问姓名: order.consultantName,
    资料: yet(order.fillInformation, '填'),
    是否开方: yet(order.diagnosis, '开方'),
    是否购药: yet(order.herb, '购药'),
    咨询类型: zhichiCardType,
    订单ID: videoOrderId,
    客服平台: globalData.isIos
      ? undefined
      : getQingheKeServiceUrl(`videoConsultation/videoOrderPage?orderId=${videoOrderId}`),
  }
  void openOrderChat(order.personId, about, {
    orderId: videoOrderId,
    title: sentence`${doctorName}医生的${zhichiCardType}`,
    pictureUrl: order.zhichiPictureUrl,
    status: order.zhichiCardStatus,
    paidAt: order.paySuccessTime,
  })
}
