import { shareServices } from '@/runtime/accounts'
import { installed } from '@/runtime/device'
import { showToast } from '@/runtime/feedback'
import type { MiniProgram } from '@/runtime/phone/contract'
import { globalData } from './globalData'

export const hasWeChat = (): boolean => installed({ android: 'com.tencent.mm', ios: 'weixin://' })

/** Opens a WeChat mini program, for example the clinic's own (`globalData.originAppId`). */
export async function shareToMiniProgram(target: MiniProgram): Promise<void> {
  const services = await shareServices()
  const weixin = services.find(({ id }) => id === 'weixin')
  if (weixin) await weixin.launchMiniProgram(target)
  else showToast({ title: '请先下载并登录微信' })
}

/** Opens a page of the health mall, which is a mini program of an outside shop. */
export function toMiniProgram(path: string, id = globalData.originMallAppId): Promise<void> {
  return shareToMiniProgram({ id, path })
}

/** Opens the page of these goods in the mall. */
export const toGoods = (id: string): Promise<void> => toMiniProgram(`packages/goods/detail/index?alias=${id}`)
