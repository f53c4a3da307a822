import { md5 } from '@/utils/md5'
import { refuse } from '../clinic.ts'
import type { Account } from '../people/accounts.ts'
import type { Settings } from '../server/settings.ts'

/** Whoever follows the clinic at WeCom has a coupon: a new member, or one of a community. By `ticketSource`. */
const texts: Partial<Record<string, string>> = {
  44: 'VITE_MEMBER_COUPON_TEXT',
  47: 'VITE_COMMUNITY_COUPON_TEXT',
}

export const isWeComCoupon = (source: string): boolean => source in texts

/** Only the page that gives it away knows how to ask for it. */
export function checkAccess(
  settings: Settings,
  { personId }: Account,
  source: string,
  access?: string,
): void {
  const text = settings[texts[source] ?? '']
  if (access !== md5(`${text}${personId}`)) refuse(40022, '领取链接无效，请从活动页面重新进入')
}
