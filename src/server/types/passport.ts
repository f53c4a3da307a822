/** How the clinic reaches a device. */
export interface DeviceRecord {
  deviceId: string
  /** whether the patient allows notifications */
  notifyAuthorized: boolean
  /** push client id; false when the phone gave none */
  token: string | false
}

/** What a platform's sign-in gave, with what the clinic wants to know about the device. */
export interface LoginParams extends Partial<DeviceRecord> {
  /** authorization code */
  code: string
  /** identity token of Sign in with Apple */
  idToken?: string
  iv?: string
  encryptedData?: string
  /** the store that the app came from */
  appStore?: string
  /** true: the patient returns to the page where the login began */
  reload?: boolean
  /** the clinic edition's id */
  cloudOrganId?: string
}

export interface TicketRequest {
  /** 6: the app, 7: Sign in with Apple, 23: a clinic edition */
  clientType: 6 | 7 | 23
  params: LoginParams
  /** on iOS */
  bundleId: string
}
