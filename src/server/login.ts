/** What a platform's sign-in gave, with what the clinic wants to know about the device. */
export interface LoginParams {
  /** authorization code */
  code: string
  /** identity token of Sign in with Apple */
  idToken?: string
  iv?: string
  encryptedData?: string
  /** push client id; false when the phone gave none */
  token?: string | false
  deviceId?: string
  notifyAuthorized?: boolean
  appStore?: string
  /** true: the patient returns to the page where the login began */
  reload?: boolean
}

/** Logs the patient in. Only a success is reported; a call while another login is under way is dropped. */
export function requestWechatAuthApi(
  params: LoginParams,
  onTicket: (ticket: string) => void = () => {},
): void {
  throw new Error(`Not there yet: ${Object.keys(params)} ${onTicket.length}`)
}

/** Logs the patient in silently, with the phone's own WeChat login. */
export function requestMiniAuthApi(onTicket?: (ticket: string) => void, reload = true): void {
  throw new Error(`Not there yet: ${onTicket?.length} ${reload}`)
}

/** For what follows each login, such as the person in the analytics. Returns the way to stop listening. */
export function onLogin(listener: () => void): () => void {
  throw new Error(`Not there yet: ${listener.length}`)
}

/** Tells the clinic that the patient left the app. */
export function reportOffline(): Promise<unknown> {
  throw new Error('Not there yet')
}
