import { openFile } from './files'
import { frameWidth } from './layout'
import { watchPages } from './pages'
import type {
  AppLink,
  Contact,
  Permission,
  PermissionKind,
  Place,
  Platform,
  Position,
  PushEvents,
} from './phone/contract'
import { phone } from './phone/phone'
import { fail, quiet, type Result } from './result'
import { version } from '../../package.json'

export interface SystemInfo {
  platform: Platform
  /** name and version, for example "iOS 17.5" */
  system: string
  osVersion: string
  brand: string
  model: string
  /** of the app as it was installed */
  version: string
  deviceId: string
  /** lengths in pixels */
  statusBarHeight: number
  windowWidth: number
  windowHeight: number
  screenHeight: number
  safeArea: { left: number; top: number; right: number; bottom: number; width: number; height: number }
  safeAreaInsets: { left: number; top: number; right: number; bottom: number }
}

/** Sizes are those of the moment. */
export function systemInfo(): SystemInfo {
  const { platform, brand, model, osVersion, deviceId } = phone().device
  const width = frameWidth()
  const height = window.innerHeight
  const top = inset('--safe-top')
  const bottom = inset('--safe-bottom')
  return {
    platform,
    system: `${platform === 'ios' ? 'iOS' : 'Android'} ${osVersion}`,
    osVersion,
    brand,
    model,
    version,
    deviceId,
    statusBarHeight: top,
    windowWidth: width,
    windowHeight: height,
    screenHeight: height,
    safeArea: { left: 0, top, right: width, bottom: height - bottom, width, height: height - top - bottom },
    safeAreaInsets: { left: 0, top, right: 0, bottom },
  }
}

/** What the phone's own bars cover, as the theme takes it from the browser. */
function inset(name: string): number {
  return parseFloat(getComputedStyle(document.documentElement).getPropertyValue(name)) || 0
}

export const installed = (app: AppLink): boolean => phone().installed(app)
/** The store that an Android app came from, or "". */
export const channel = (): string => phone().device.channel
export const bundleId = (): string => phone().device.bundleId
export const idfa = (): string => phone().device.idfa

export const oaid = (): Promise<Result & { oaid: string }> =>
  identifier('getOAID', 'oaid', phone().device.oaid)
export const pushClient = (): Promise<Result & { clientId: string }> =>
  identifier('getPushClientId', 'clientId', phone().device.pushClientId)

function identifier<Name extends string>(call: string, name: Name, id: string) {
  const answer = id
    ? Promise.resolve({ [name]: id, errMsg: `${call}:ok` } as Result & Record<Name, string>)
    : Promise.reject(fail(call, 'the phone has none'))
  return quiet(answer)
}

/** The payload is a record on iOS and JSON text on Android. */
export const onPush = <Name extends keyof PushEvents>(
  name: Name,
  listener: (event: PushEvents[Name]) => void,
): (() => void) => phone().onPush(name, listener)
export const autoNotify = (on: boolean): void => phone().announceMessages(on)
export const setAppBadge = (count: number): void => phone().setBadge(count)

/** Version of the page resources that are running: a hot package raises it. */
export const resourceVersion = (): Promise<string> => phone().resourceVersion()
export const restart = (): void => phone().restart()
export const quit = (): void => phone().quit()
export const openURL = (link: string): Promise<void> => phone().openLink(link)
export const openLocation = (place: Place): Promise<void> => phone().openMap(place)
export const dial = (phoneNumber: string): Promise<void> => phone().dial(phoneNumber)

/** One long buzz, on a phone that can. */
export function vibrate(): void {
  if (navigator.vibrate) navigator.vibrate(400)
}

/** Rejects when the patient keeps the app from their contacts, or doesn't save the new one. */
export function addContact(contact: Contact): Promise<Result> {
  return quiet(saveContact(contact))
}

async function saveContact(contact: Contact): Promise<Result> {
  if ((await phone().askPermission('contact')) !== 'granted') throw fail('addPhoneContact', 'auth deny')
  if (!(await phone().addContact(contact))) throw fail('addPhoneContact', 'cancel')
  return { errMsg: 'addPhoneContact:ok' }
}

/** Puts a text on the clipboard, and shows nothing. */
export function copy(text: string): Promise<Result> {
  return quiet(fillClipboard(text))
}

async function fillClipboard(text: string): Promise<Result> {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    throw fail('setClipboardData', 'not allowed')
  }
  return { errMsg: 'setClipboardData:ok' }
}

/** Replaces the page resources by those of a package. They count from the next start on. */
export function install(path: string, { force = false } = {}): Promise<Result> {
  return quiet(
    openFile('install', path)
      .then(file => phone().installPackage(file, force))
      .then(
        () => ({ errMsg: 'install:ok' }),
        error => Promise.reject(fail('install', error instanceof Error ? error.message : 'the file is gone')),
      ),
  )
}

/** What `index.html` shows while the app's code is on its way ends with the first page's drawing. */
export function closeSplash(): void {
  const stop = watchPages({
    ready() {
      document.getElementById('splash')?.remove()
      stop()
    },
  })
}

/** Not every browser can, and the app stands in any window. */
export function lockPortrait(): void {
  if (screen.orientation) void screen.orientation.lock?.('portrait-primary').catch(() => undefined)
}

/** What iOS answers to the question for a permission: each kind has numbers of its own. */
const iosStatuses: Partial<Record<PermissionKind, Record<Permission, number>>> = {
  push: { ask: 0, denied: 0, granted: 7 },
  location: { ask: 0, denied: 2, granted: 4 },
  locationServices: { ask: 1, denied: 0, granted: 1 },
  record: { ask: 1970168948, denied: 0, granted: 1735552628 },
}

export function iosStatus(kind: PermissionKind): number {
  const status = iosStatuses[kind] ?? { ask: 0, denied: 2, granted: 3 }
  return status[phone().permission(kind)]
}

const androidPermissions: Record<string, PermissionKind> = {
  'android.permission.CAMERA': 'camera',
  'android.permission.RECORD_AUDIO': 'record',
  'android.permission.READ_EXTERNAL_STORAGE': 'album',
}

export interface AndroidAnswer {
  granted: string[]
  /** refused this time: the phone may ask again */
  denied: string[]
  deniedForever: string[]
}

/** Asks for what isn't decided yet, one after the other. Rejects with a code and a message on an unknown name. */
export async function androidRequest(names: string[]): Promise<AndroidAnswer> {
  const unknown = names.find(name => !Object.hasOwn(androidPermissions, name))
  if (unknown !== undefined) throw { code: 1, message: `There is no permission "${unknown}".` }
  const answer: AndroidAnswer = { granted: [], denied: [], deniedForever: [] }
  const lists = { granted: answer.granted, refused: answer.denied, denied: answer.deniedForever }
  for (const name of names) lists[await phone().askPermission(androidPermissions[name])].push(name)
  return answer
}

/** Whether the app may do it right now, without a question to the patient. */
export function allowed(kind: PermissionKind): boolean {
  if (kind === 'location' && phone().permission('locationServices') === 'denied') return false
  return phone().permission(kind) === 'granted'
}

export const scopes = {
  'scope.userLocation': 'location',
  'scope.record': 'record',
  'scope.userInfo': 'profile',
} satisfies Record<string, PermissionKind>

/** What the patient has allowed so far, by scope. */
export function grantedScopes(): Record<string, boolean> {
  return Object.fromEntries(Object.entries(scopes).map(([scope, kind]) => [scope, allowed(kind)]))
}

/** Opens the phone's settings for this app, and resolves on return with what is allowed then. */
export async function appSettings(): Promise<{ authSetting: Record<string, boolean> }> {
  await phone().openSettings('app')
  return { authSetting: grantedScopes() }
}

export const notifySettings = (): Promise<void> => phone().openSettings('notifications')

/** Longitude and latitude in the system gcj02, that of the Chinese map services. */
export function position(): Promise<Result & Position> {
  return quiet(locate())
}

async function locate(): Promise<Result & Position> {
  const off = phone().permission('locationServices') === 'denied'
  if (off || (await phone().askPermission('location')) !== 'granted') throw fail('getLocation', 'auth deny')
  const place = await phone().position()
  if (!place) throw fail('getLocation', 'no position')
  return { ...place, errMsg: 'getLocation:ok' }
}
