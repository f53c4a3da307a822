import { sensorUtilFactory } from '@/analytics/sensorUtilFactory'
import { useChat } from '../chat'

/** Lets the events of the page that books say where the patient came from. */
export function useBookingArea() {
  const chat = useChat()
  const area = chat.isReadOnly ? '问诊详情页' : '对话页'
  return (): void => sensorUtilFactory.setPreClickArea(`${area}点击立即预约`, true)
}
