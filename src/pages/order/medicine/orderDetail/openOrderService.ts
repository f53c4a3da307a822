import { getQingheKeServiceUrl, sobotUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openWebPage } from '@/app/webPages'
import { appointmentHerbApi } from '@/server/endpoints/appointmentHerb'
import { http } from '@/server/http'
import { getAgeString } from '@/utils/patientText'

/** The customer service's chat, which already knows the order that the patient asks about. */
export async function openOrderService(orderId: string, isHere: () => boolean): Promise<void> {
  const card = await http.get(appointmentHerbApi.herbOrderDetailURL, { orderId }).catch(() => undefined)
  if (!card || !isHere()) return
  const { patientNickName, patientName, patientSex = '', patientAge } = card.patientInfo ?? {}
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
  const goods = {
    name: `${card.doctorName}医生的${card.zhichiCardType}`,
    pictureUrl: encodeURIComponent(card.zhichiPictureUrl ?? ''),
  }
  await openWebPage(
    sobotUrl(card.personId, {
      source: 10,
      params: JSON.stringify(about),
      order_url: '暂无',
      order_status: 0,
      goods_count: 1,
      total_fee: '',
      status_custom: card.zhichiCardOrderStatus,
      order_code: card.orderId,
      create_time: card.zhichiPaySuccessTime,
      goods: JSON.stringify([goods]),
    }),
  )
}
