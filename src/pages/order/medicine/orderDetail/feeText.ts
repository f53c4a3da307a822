import type { OrderFee } from '@/server/types/herbOrder'

/** What a line of a paid order's price says. */
export function feeText({ feeId, content, rightType, decreasing }: OrderFee): string {
  if (feeId === 'ticket' || feeId === 'ticketConsultReserve') return `- ¥ ${content}`
  if (feeId === 'right') return ['0', '1'].includes(String(rightType)) ? `-￥${content}` : content
  return `${decreasing ? '-' : ''}￥${content}`
}
