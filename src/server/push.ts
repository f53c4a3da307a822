import { globalData } from '@/app/globalData'
import { openLink } from '@/app/openPage'
import { getTicket } from '@/app/ticket'
import { onAppHide, onAppShow } from '@/runtime/application'
import { autoNotify, idfa, onPush, pushClient, setAppBadge } from '@/runtime/device'
import { moveFrom } from '@/runtime/pages'
import { md5 } from '@/utils/md5'
import { jsonOrText } from '@/utils/text'
import { accountsApi } from './endpoints/accounts'
import { http } from './http'
import type { DeviceRecord } from './types/passport'

/** The page that a notification names; "" when it names none. */
function pageOf(payload: unknown): string {
  // A record on iOS, JSON text on Android.
  const content = typeof payload === 'string' ? jsonOrText(payload) : payload
  const named = typeof content === 'object' && content !== null && 'pagePath' in content
  return named ? String(content.pagePath) : ''
}

/** How the clinic reaches a patient who isn't looking at the app. */
export const NotificationManager = {
  handleNotification(): void {
    onPush('click', ({ payload }) => {
      setAppBadge(globalData.isIos ? 0 : -1)
      const page = pageOf(payload)
      if (page && getTicket()) void moveFrom('patient', () => openLink(page))
    })
    // Who is looking at the app sees the news there.
    onPush('receive', () => {
      if (globalData.ApplicationStateActive) autoNotify(false)
    })
  },

  onApplicationStatusChange(): void {
    onAppShow(() => {
      globalData.ApplicationStateActive = true
      setAppBadge(0)
    })
    onAppHide(() => {
      globalData.ApplicationStateActive = false
      autoNotify(true)
    })
  },

  /** The push client id; false when the phone gives none. */
  getPushToken(): Promise<string | false> {
    return pushClient().then(
      ({ clientId }) => clientId,
      () => false,
    )
  },

  /** iOS names the device itself; an Android device gets a new name at every launch. */
  getDeviceInfo(): string {
    return globalData.isIos ? idfa() : md5(`${globalData.systemInfo?.model ?? ''}${Date.now()}`)
  },

  uploadDeviceId(record: DeviceRecord): void {
    void http.form(accountsApi.addDeviceInfo, record, { silent: true })
  },

  /** Also after each login, with the login's own parameters: only the device's part of them goes out. */
  uploadPushToken({ deviceId, notifyAuthorized, token }: DeviceRecord): void {
    void http.post(accountsApi.setPushToken, { deviceId, notifyAuthorized, token }, { silent: true })
  },
}
