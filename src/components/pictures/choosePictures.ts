import { logExposure, trackApiError, trackApiSuccess } from '@/analytics/trackKit'
import { gotoAppSetting, requestAndroid, requestIOS, showPermissionHint } from '@/app/permissions'
import { globalData } from '@/app/globalData'
import { showModal } from '@/runtime/feedback'
import { chooseImage, type ChoiceFailure, type PickedFile } from '@/runtime/media'
import { topPage, type Page } from '@/runtime/pages'

/**
 * Lets the patient take or choose pictures for the clinic, as they are. Empty when there are none: why the phone refused
 * them has been said.
 */
export async function choosePictures(count = 9): Promise<PickedFile[]> {
  const page = topPage()
  logExposure('rotate-image-expose')
  if (!(await showPermissionHint())) return []
  const start = Date.now()
  try {
    const pictures = await chooseImage({ count, original: true })
    trackApiSuccess('chooseImage', Date.now() - start, pictures)
    return pictures
  } catch (failure) {
    trackApiError('chooseImage', Date.now() - start, failure)
    const { errCode } = failure as ChoiceFailure
    if (errCode) await checkPermission(page, errCode)
    return []
  }
}

const iosKinds: Partial<Record<number, 'camera' | 'album'>> = { 1: 'camera', 2: 'album', 3: 'camera' }

/** After a choice failed with this code: leads to the phone's settings when the patient keeps the source from the app. */
export async function checkPermission(page: Page | undefined, errCode: number): Promise<void> {
  if (await isOpen(errCode)) return
  const { confirm } = await showModal(page, { title: '没有开启权限', confirmText: '设置' })
  if (confirm) await gotoAppSetting()
}

async function isOpen(errCode: number): Promise<boolean> {
  if (globalData.isIos) {
    const kind = iosKinds[errCode]
    const permission = kind ? await requestIOS(kind) : 1
    return permission === 1 || permission === null
  }
  const name = errCode === 1 ? 'CAMERA' : 'READ_EXTERNAL_STORAGE'
  return (await requestAndroid(`android.permission.${name}`)) === 1
}
