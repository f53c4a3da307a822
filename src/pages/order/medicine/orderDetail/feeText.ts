import type { ExpressTrack, OrderFee } from '@/server/types/herbOrder'

/** What a line of a paid order's price says. */
export function feeText({ feeId, content, rightType, decreasing }: OrderFee): string {
  if (feeId === 'ticket' || feeId === 'ticketConsultReserve') return `- ¥ ${content}`
  if (feeId === 'right') return ['0', '1'].includes(String(rightType)) ? `-￥${content}` : content
  return `${decreasing ? '-' : ''}￥${content}`
}

/** Within the mainland, and not carried by hand within a city, freight has its conditions. */
export const hasFreightRules = ({ areaId = '', postCompanyId }: ExpressTrack): boolean =>
  areaId !== '' && !/^(710|810|820)/.test(areaId) && areaId.length !== 8 && postCompanyId !== 'shansong'
