import { getQingheKeServiceUrl } from '@/app/customerService'
import { globalData } from '@/app/globalData'
import { openOrderChat } from '@/app/orderChat'

interface ServiceCard {
  orderId: string
  /** The clinic's staff look after it elsewhere. */
  isRegistration?: boolean
  personId?: string
  patientName?: string
  /** sex and age */
  patient: string
  doctorName?: string
  consultantName?: string
  /** whether the patient has told about themselves; missing where nobody asks for it */
  record?: '已填' | '未填'
  type?: string
  status?: string
  title: string
  pictureUrl?: string
  paidAt?: string
}

/** The customer service's chat, which already knows the visit that the patient asks about. */
export async function openVisitService(card: ServiceCard): Promise<void> {
  const { orderId, isRegistration } = card
  const hasNoPage = globalData.isIos || isRegistration
  const about = {
    订单患者: card.patientName,
    患者信息: card.patient,
    医生姓名: card.doctorName,
    顾问姓名: card.consultantName,
    资料: card.record,
    咨询类型: card.type,
    订单ID: orderId,
    客服平台: hasNoPage ? undefined : getQingheKeServiceUrl(`meetOrder/meetOrder?orderId=${orderId}`),
  }
  const { title, pictureUrl, status, paidAt } = card
  await openOrderChat(card.personId, about, { orderId, title, pictureUrl, status, paidAt })
}
