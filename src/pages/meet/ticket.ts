import type { Amount } from '@/server/types/consult'
import type { VisitTicketStatus } from '@/server/types/visit'

interface Ticket {
  status: VisitTicketStatus
  /** yuan */
  price?: Amount
}

/** What the row of the coupon says; nothing where no coupon can be had. */
export function ticketText({ status, price = '' }: Ticket): string | undefined {
  if (status < 2) return undefined
  if (status === 2) return '点击选券'
  return status === 3 ? `-￥${price}` : ''
}

/** Whether anything is left to pay for the fee. */
export function isDue(fee: Amount, { status, price = 0 }: Ticket): boolean {
  return Number(fee) - (status > 2 ? Number(price) : 0) > 0
}
