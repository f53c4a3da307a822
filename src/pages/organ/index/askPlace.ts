import { globalData } from '@/app/globalData'
import { getLocationFn } from '@/app/location'
import { gotoAppSetting } from '@/app/permissions'
import { showModal } from '@/runtime/feedback'
import type { Page } from '@/runtime/pages'

async function isLocated(): Promise<boolean> {
  await getLocationFn()
  return Object.keys(globalData.local).length > 0
}

/** Whether the patient's place is known, if need be once they have allowed it in the phone's settings. */
export async function askPlace(page: Page): Promise<boolean> {
  if (await isLocated()) return true
  const { confirm } = await showModal(page, {
    title: '温馨提示',
    content: '为了给您提供定位和导航服务，请授权地理位置访问权限',
    confirmText: '设置',
  })
  if (!confirm) return false
  const { authSetting } = await gotoAppSetting()
  return Boolean(authSetting['scope.userLocation']) && isLocated()
}
