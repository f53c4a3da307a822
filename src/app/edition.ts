import { pageAddress, type PageAddress } from '@/runtime/address'
import { storage } from '@/runtime/storage'
import { globalData } from './globalData'

declare module '@/runtime/storage' {
  interface StorageKeys {
    cloudOrganId: string
  }
}

/** How the clinic's server knows what sends a request: the app itself, or the app as the edition of a partner clinic. */
const APP_CHANNEL = 6
const EDITION_CHANNEL = 23

let cloudOrganId = ''

/** Id of the partner clinic whose edition the app runs as; the empty text when it is the clinic's own app. */
export function getCloudOrganId(): string {
  return cloudOrganId
}

/** The id comes from outside and becomes part of a header's name: one with other characters is none. */
export function readCloudOrganId(text = ''): string {
  return /^[\w-]+$/.test(text) ? text : ''
}

export function setCloudOrganId(id: string): void {
  cloudOrganId = readCloudOrganId(id)
  storage.set('cloudOrganId', cloudOrganId)
  globalData.platformChannel = cloudOrganId ? EDITION_CHANNEL : APP_CHANNEL
}

export function clearCloudOrganId(): void {
  cloudOrganId = ''
  storage.remove('cloudOrganId')
  globalData.platformChannel = APP_CHANNEL
}

/** Tells the server which clinic's patient asks. */
export function setCloudOrganHeader(header: Record<string, string>): void {
  if (!cloudOrganId) return
  header['cloud-organ-id'] = cloudOrganId
  header[`cloud-ticket-${cloudOrganId}`] = header.ticket
}

export function getHomePageUrl(): PageAddress {
  return pageAddress(cloudOrganId ? 'pages/cloudOrgan/index' : 'pages/index/index')
}
