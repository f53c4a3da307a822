import { dial } from '@/runtime/device'
import { showModal } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'
import { settings } from './settings'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** the patient once agreed to phone calls out of the app */
    phonePrompt: boolean
  }
}

/** Calls a number, the customer service unless another is given. An Android patient is told once why. */
export async function makePhoneCall(phoneNumber = settings.hotline): Promise<void> {
  if (!globalData.isIos && !storage.get('phonePrompt')) {
    const content = '青禾需要获取您的电话权限，以便拨打电话联系客服'
    const { confirm } = await showModal(topPage(), { content })
    if (!confirm) return
    storage.set('phonePrompt', true)
  }
  await dial(phoneNumber)
}
