import type { Result } from '@/runtime/result'
import { sobotUrl } from './customerService'
import { openWebPage } from './webPages'

/** How the customer service's staff list an order. */
interface OrderCard {
  orderId?: string
  title: string
  pictureUrl?: string
  status?: string
  paidAt?: string
}

/** The customer service's chat, which already knows the order that the patient asks about: `about` says it in words. */
export function openOrderChat(
  personId: string | undefined,
  about: Record<string, string | undefined>,
  { orderId, title, pictureUrl, status, paidAt }: OrderCard,
): Promise<Result> {
  return openWebPage(
    sobotUrl(personId, {
      source: 10,
      params: JSON.stringify(about),
      order_url: '暂无',
      order_status: 0,
      goods_count: 1,
      total_fee: '',
      status_custom: status,
      order_code: orderId,
      create_time: paidAt,
      goods: JSON.stringify([{ name: title, pictureUrl }]),
    }),
  )
}
