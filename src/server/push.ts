/** How the clinic reaches this device. */
export interface DeviceRecord {
  deviceId: string
  notifyAuthorized: boolean
  /** push client id; false when the phone gave none */
  token: string | false
}

export const NotificationManager = {
  /** Opens the page that a tapped notification names. */
  handleNotification(): void {
    throw new Error('Not there yet')
  },

  /** Follows the app to the foreground and the background. */
  onApplicationStatusChange(): void {
    throw new Error('Not there yet')
  },

  getPushToken(): Promise<string | false> {
    throw new Error('Not there yet')
  },

  getDeviceInfo(): Promise<string> {
    throw new Error('Not there yet')
  },

  /** POST /patientApi/passport/setPushToken */
  uploadPushToken(record: DeviceRecord): void {
    throw new Error(`Not there yet: ${record.deviceId}`)
  },

  /** POST /patientApi/addDeviceInfo, as a form */
  uploadDeviceId(record: DeviceRecord): void {
    throw new Error(`Not there yet: ${record.deviceId}`)
  },
}
