/*
 * Builds the rows of the care after a purchase, with the weekly number of questions filled in.
 * Without content, or without that number, the row says 0.
 */
import type { IconName } from '@/components/icon/icons'
import type { DiagnosisServiceContent } from '@/server/types/herbCare'

interface Service {
  /**
   * Names the service, not its place: the rows begin with 2, 4, 3, 1, so don't sort by it.
   */
  id: number
  icon: IconName
  title: string
  text: string
}

/**
 * Shared by rows 5 and 9; a change here shows in both.
 */
const privileges = '心客服优先服务、VIP 免预约复诊通道'

/** What may belong to the care after a purchase, in the order in which patients read it. */
export const services = ({ questionTimesPerWeek = 0 }: DiagnosisServiceContent = {}): Service[] => [
  { id: 2, icon: 'edit', title: '用药效果追踪管理', text: '定期监控用药效果，不佳时由医生提供指导' },
  { id: 4, icon: 'bell', title: '服药提醒', text: '每日定时提醒您遵医嘱服药' },
  { id: 3, icon: 'bowl', title: '煎药及保存须知', text: '专业医师撰写，煎药知识全覆盖' },
  { id: 1, icon: 'chat', title: '诊后提问', text: `每7天拥有${questionTimesPerWeek} 次诊后提问次数` },
  { id: 5, icon: 'service', title: '特权服务', text: privileges },
  { id: 7, icon: 'phone', title: '可申请 1 次紧急回呼', text: '申请后，医生将在方便时立即回电' },
  { id: 6, icon: 'calendar', title: 'VIP 免预约', text: 'VIP 免预约复诊通道' },
  { id: 8, icon: 'service', title: '专属客服特权', text: '专属客服全程一对一跟踪、VIP 免预约复诊通道' },
  { id: 9, icon: 'service', title: '特权服务', text: privileges },
]
