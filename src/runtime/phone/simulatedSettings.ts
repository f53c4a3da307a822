import { version } from '../../../package.json'
import type { NetworkType, Permission, PermissionKind, Platform, Position } from './contract'

/** How the simulated phone is, and what its person will do. "ask" leaves it to whoever sits before the screen. */
export interface Settings {
  deviceId: string
  platform: Platform
  brand: string
  model: string
  osVersion: string
  /** the store that an Android app came from */
  channel: string
  /** "weixin", "alipay" */
  installed: string[]
  permissions: Partial<Record<PermissionKind, Permission>>
  /** null: the phone finds none */
  position: Position | null
  network: NetworkType
  /** its keyboard's height in pixels, while somebody writes */
  keyboard: number
  login: 'ask' | 'ok' | 'cancel' | 'fail'
  payment: 'ask' | 'success' | 'cancel' | 'fail'
  /** name of the person's account at WeChat and Apple */
  account: string
  /** what that account has at WeChat */
  phoneNumber: string
  /** of the page resources: a hot package raises it */
  resourceVersion: string
}

const models = {
  ios: { brand: 'apple', model: 'iPhone 15', osVersion: '17.5' },
  android: { brand: 'google', model: 'Pixel 8', osVersion: '14' },
}

const permissions: Settings['permissions'] = { push: 'granted', locationServices: 'granted' }

/** Apart from the app's own entries: the logout that wipes those doesn't make another phone of it. */
const storageKey = 'phone'

/** What differs from a phone as it is sold. */
let changes: Partial<Settings> = {}
try {
  changes = JSON.parse(localStorage.getItem(storageKey) ?? '{}')
} catch {
  // A browser that keeps nothing has a new phone after each reload.
}

export function settings(): Settings {
  return {
    deviceId: '',
    platform: 'android',
    ...models[changes.platform ?? 'android'],
    channel: '',
    installed: ['weixin', 'alipay'],
    position: { longitude: 116.4074, latitude: 39.9042 },
    network: 'wifi',
    keyboard: 0,
    login: 'ask',
    payment: 'ask',
    account: 'patient',
    phoneNumber: '13700137000',
    resourceVersion: version,
    ...changes,
    permissions: { ...permissions, ...changes.permissions },
  }
}

/** Changes what is named and leaves the rest. It outlives a reload. */
export function changeSettings(change: Partial<Settings>): void {
  changes = { ...changes, ...change, permissions: { ...changes.permissions, ...change.permissions } }
  try {
    localStorage.setItem(storageKey, JSON.stringify(changes))
  } catch {
    // As above.
  }
}

if (!changes.deviceId) changeSettings({ deviceId: Math.random().toString(16).slice(2).padEnd(13, '0') })
