import { getQingheKeServiceUrl, sobotUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openWebPage } from '@/app/webPages'
import type { VideoOrderInfo } from '@/server/types/videoOrder'

/** The customer service's chat, which already knows the consultation that the patient asks about. */
export function openOrderService(order: VideoOrderInfo): void {
  const { videoOrderId, patientInfo, doctorName, zhichiCardType } = order
  const yet = (isSo: boolean, what: string) => `${isSo ? '已' : '未'}${what}`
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
  const goods = { name: `${doctorName}医生的${zhichiCardType}`, pictureUrl: order.zhichiPictureUrl }
  const address = sobotUrl(order.personId, {
    source: 10,
    params: JSON.stringify(about),
    order_url: '暂无',
    order_status: 0,
    goods_count: 1,
    total_fee: '',
    status_custom: order.zhichiCardStatus,
    order_code: videoOrderId,
    create_time: order.paySuccessTime,
    goods: JSON.stringify([goods]),
  })
  void openWebPage(address)
}
