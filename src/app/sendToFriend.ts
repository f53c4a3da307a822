import { shareServices } from '@/runtime/accounts'
import { showToast } from '@/runtime/feedback'
import type { ShareCard } from '@/runtime/pages'
import { globalData } from './globalData'
import { settings } from './settings'

/** Sends a page of the app to somebody at WeChat. Whoever changes their mind hears nothing more of it. */
export async function sendToFriend({ title, desc, path = '', imageUrl }: ShareCard): Promise<void> {
  const weixin = (await shareServices()).find(({ id }) => id === 'weixin')
  if (!weixin) return showToast({ title: '请先安装微信' })
  const miniProgram = { id: globalData.originAppId, path }
  await weixin
    .send({ title, summary: desc, imageUrl, miniProgram, webUrl: settings.server })
    .catch(() => undefined)
}
