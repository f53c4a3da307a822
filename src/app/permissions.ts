import { allowed, androidRequest, appSettings, iosStatus, notifySettings } from '@/runtime/device'
import { showModal } from '@/runtime/feedback'
import { topPage } from '@/runtime/pages'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** the patient once agreed to a reason for the camera and the album */
    permissionConfirm: boolean
  }
}

/**
 * 1 allowed, 0 refused, null not decided: the phone asks at the first use. Pages go on with 1 and null. 2 stands for a
 * phone that tells no app where it is.
 */
export type IosPermission = 1 | 0 | 2 | null

/** How iOS writes "undecided" and "allowed" for each kind. An undecided calendar or list of reminders stays so. */
const statuses = {
  location: { undecided: [0], allowed: [3, 4] },
  record: { undecided: [1970168948], allowed: [1735552628] },
  camera: { undecided: [0], allowed: [3] },
  album: { undecided: [0], allowed: [3] },
  contact: { undecided: [0], allowed: [3] },
  calendar: { undecided: [0, 1, 2, 4], allowed: [3] },
  memo: { undecided: [0, 1, 2, 4], allowed: [3] },
}

/** Reads how things stand, and never makes the phone ask. */
export async function requestIOS(kind: keyof typeof statuses | 'push'): Promise<IosPermission> {
  if (kind === 'push') return iosStatus(kind) === 0 ? 0 : 1
  if (kind === 'location' && iosStatus('locationServices') === 0) return 2
  const status = iosStatus(kind)
  if (statuses[kind].allowed.includes(status)) return 1
  return statuses[kind].undecided.includes(status) ? null : 0
}

/**
 * Asks the phone for one permission, by Android's name for it: 1 allowed, 0 refused this time, -1 refused for good, or
 * a record when the question itself failed.
 */
export async function requestAndroid(
  permission: string,
): Promise<1 | 0 | -1 | { code: number; message: string }> {
  return androidRequest([permission]).then(
    ({ granted, denied, deniedForever }) => {
      if (deniedForever.length) return -1
      return granted.length && !denied.length ? 1 : 0
    },
    (failure: { code: number; message: string }) => failure,
  )
}

/** Whether it is allowed right now. */
export const judgeIosPermission = allowed
export const gotoAppSetting = appSettings
export const goTONotificationSetting = notifySettings

/** Tells an Android patient once why the app is about to ask; iOS shows a reason of its own. */
export async function showPermissionHint(
  reason = '青禾需要获取您的相机/相册权限，以便上传您的诊疗照片给医生',
): Promise<boolean> {
  if (globalData.isIos || storage.get('permissionConfirm')) return true
  const { confirm } = await showModal(topPage(), { content: reason, confirmText: '确认' })
  if (confirm) storage.set('permissionConfirm', true)
  return confirm
}
