import { shareServices } from '@/runtime/accounts'
import { showToast } from '@/runtime/feedback'
import type { ShareCard } from '@/runtime/pages'
import type { Card } from '@/runtime/phone/contract'
import { globalData } from './globalData'
import { settings } from './settings'

/** Whoever changes their mind hears nothing more of it. Yields whether WeChat was there to send it. */
async function send(card: Card): Promise<boolean> {
  const weixin = (await shareServices()).find(({ id }) => id === 'weixin')
  if (!weixin) showToast({ title: '请先安装微信' })
  await weixin?.send(card).catch(() => undefined)
  return weixin !== undefined
}

/** Sends a page of the app to somebody at WeChat. */
export function sendToFriend({ title, desc, path = '', imageUrl }: ShareCard): Promise<boolean> {
  const miniProgram = { id: globalData.originAppId, path }
  return send({ title, summary: desc, imageUrl, miniProgram, webUrl: settings.server })
}

/** Shows a web page to all of the patient's friends at WeChat. */
export const sendToMoments = (page: Pick<Card, 'title' | 'imageUrl' | 'webUrl'>): Promise<boolean> =>
  send({ ...page, to: 'moments' })
