import { judgeIosPermission } from '@/app/permissions'

/** Whether the phone lets the app do it; missing where it doesn't say. */
export interface Permissions {
  notification?: boolean
  location?: boolean
  camera?: boolean
  album?: boolean
  record?: boolean
}

export const readPermissions = (): Permissions => ({
  notification: judgeIosPermission('push'),
  location: judgeIosPermission('location'),
  camera: judgeIosPermission('camera'),
  album: judgeIosPermission('album'),
  record: judgeIosPermission('record'),
})
