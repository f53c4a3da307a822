export type Platform = 'ios' | 'android'
export type NetworkType = 'wifi' | '5g' | '4g' | '3g' | '2g' | 'none'

export type PermissionKind =
  | 'push'
  | 'location'
  /** the phone's own switch for all apps */
  | 'locationServices'
  | 'record'
  | 'camera'
  | 'album'
  | 'contact'
  | 'calendar'
  | 'memo'
  /** the patient's name and picture at WeChat */
  | 'profile'
/** ask: the phone will ask when the app first needs it */
export type Permission = 'granted' | 'denied' | 'ask'
/** refused: this time, the phone may ask again */
export type PermissionAnswer = 'granted' | 'refused' | 'denied'

export interface Device {
  platform: Platform
  brand: string
  model: string
  osVersion: string
  /** random, and the same as long as the app is installed */
  deviceId: string
  /** the store that an Android app came from, or "" */
  channel: string
  bundleId: string
  /** advertising ids, "" where the phone has none */
  idfa: string
  oaid: string
  pushClientId: string
}

export interface Position {
  longitude: number
  latitude: number
}

export interface Place extends Position {
  name?: string
  address?: string
}

export interface Contact {
  firstName: string
  mobilePhoneNumber: string
  workPhoneNumber?: string
  /** of a switchboard */
  hostNumber?: string
}

export interface AppLink {
  /** package name */
  android: string
  /** scheme, for example "weixin://" */
  ios: string
}

export interface MiniProgram {
  id: string
  path: string
}

/** What the patient sends to others through WeChat. */
export interface Card {
  title: string
  summary?: string
  imageUrl?: string
  /** opens on a tap, or the web page does */
  miniProgram?: MiniProgram
  webUrl?: string
  /** default: chat */
  to?: 'chat' | 'moments'
}

export interface Profile {
  nickName: string
  avatarUrl: string
  /** the same, for the clinic's server to check with WeChat */
  encryptedData: string
  iv: string
}

export interface Authorization {
  code: string
  /** of Sign in with Apple */
  identityToken?: string
}

export type LoginService = 'weixin' | 'apple'
export type PaymentProvider = 'wxpay' | 'alipay'
/** What WeChat Pay (a record) or Alipay (a signed text) needs to know about the order. */
export type OrderInfo = string | Record<string, string>

export interface PushEvents {
  /** the patient tapped a notification */
  click: { payload: unknown }
  /** a message arrived */
  receive: { payload: unknown }
}

declare module '../bus' {
  /** What the video-call plug-in tells. The ids are those of its login and of the call. */
  interface BusEvents {
    onCallReceived: () => void
    onCallBegin: (call: { roomID: string }) => void
    onUserReject: (user: { userID: string }) => void
    onUserLeave: (user: { userID: string }) => void
    onUserNoResponse: (user: { userID: string }) => void
    onCallCancelled: (call: { callerId: string }) => void
    onCallMediaTypeChanged: () => void
    onCallEnd: () => void
    onError: () => void
  }
}

/**
 * The video-call plug-in. It draws its screens above the app by itself, and tells on the bus what happens. Once the
 * patient is logged in, a doctor's call rings.
 */
export interface CallPlugin {
  /** In place of an earlier login. Rejects when the call service doesn't take the signature. */
  login(patient: { userId: string; signature: string; appId: number }): Promise<void>
  /** How the doctor sees the patient's name and, without a camera, the patient. */
  introduce(patient: { name: string; picture: string }): void
  /** Rings at a doctor's. Rejects with an error whose message says why it can't. */
  call(userId: string): Promise<void>
  /** Ends a call without a word, too. */
  logout(): void
}

/** What only a phone has. Nothing here shows anything of the app's own. */
export interface Phone {
  readonly device: Device
  readonly networkType: NetworkType
  /** pixels that the keyboard covers without a word to the browser; 0 on a real phone */
  readonly keyboardHeight: number
  readonly calls: CallPlugin
  onNetworkChange(listener: () => void): () => void
  /** The app went to the background or came back, through a link when there is a query. */
  onVisibility(listener: (visible: boolean, query?: Record<string, string>) => void): () => void

  installed(app: AppLink): boolean
  permission(kind: PermissionKind): Permission
  askPermission(kind: PermissionKind): Promise<PermissionAnswer>
  /** Opens the phone's own settings for this app, and resolves on return. */
  openSettings(page: 'app' | 'notifications'): Promise<void>
  /** In the coordinate system gcj02; undefined when the phone finds none. */
  position(): Promise<Position | undefined>

  login(service: LoginService): Promise<Authorization | 'cancel' | 'fail'>
  logout(service: LoginService): Promise<void>
  /** The patient's name and picture at WeChat. */
  profile(): Promise<Profile>
  /** A code by which the clinic's server learns the phone number that the patient has at WeChat, or "" if they refuse. */
  phoneNumberCode(): Promise<string>
  /** Asks which kinds of messages WeChat may send the patient, and gives those that they allow. */
  askForMessages(templateIds: string[]): Promise<string[]>
  /** "paid": another payment for the same came first, and this one took nothing. */
  pay(provider: PaymentProvider, orderInfo: OrderInfo): Promise<'success' | 'paid' | 'cancel' | 'fail'>
  launchMiniProgram(target: MiniProgram): Promise<void>
  /** Says whether the patient has sent it. */
  share(card: Card): Promise<boolean>

  dial(phoneNumber: string): Promise<void>
  addContact(contact: Contact): Promise<boolean>
  openLink(link: string): Promise<void>
  openMap(place: Place): Promise<void>

  onPush<Name extends keyof PushEvents>(name: Name, listener: (event: PushEvents[Name]) => void): () => void
  /** Whether the phone itself announces messages that arrive. */
  announceMessages(on: boolean): void
  /** 0 takes the number away; -1, on Android, what the phone itself counted for a notification too. */
  setBadge(count: number): void

  resourceVersion(): Promise<string>
  installPackage(file: File, force: boolean): Promise<void>
  restart(): void
  quit(): void

  /** Notes what left the app, for whoever looks on from outside. */
  record(kind: string, detail: unknown): void
}
