import { globalData, type Guidance } from '@/app/globalData'
import { storage } from '@/runtime/storage'
import { configurationApi } from './endpoints/configuration'
import { http } from './http'
import type { AskingDevice } from './types/application'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** what pages that open before the next answer need of it */
    globalData: { guidance?: Guidance }
  }
}

export function thisDevice(): AskingDevice {
  const { token, mid, isIos } = globalData
  return { token, deviceId: mid, clientType: isIos ? 7 : 6 }
}

/** What the clinic set for this patient: `fetchUserConfig(thisDevice())` where it depends on the phone. */
export const fetchUserConfig = (device?: AskingDevice) =>
  http.get(configurationApi.getUserConfiguration, device)

/** Keeps the triage's settings for the pages that offer it, also beyond this run. */
export function keepGuidance(guidance?: Guidance): void {
  globalData.guidance = guidance
  storage.set('globalData', { guidance })
}
