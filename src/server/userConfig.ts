import { globalData, type Guidance } from '@/app/globalData'
import { storage } from '@/runtime/storage'
import { endpoint } from './endpoint'
import { http } from './http'
import type { UserConfiguration } from './types/application'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** what pages that open before the next answer need of it */
    globalData: { guidance?: Guidance }
  }
}

interface Device {
  /** push client id */
  token?: string
  deviceId: string
  clientType: number
}

const getUserConfiguration = endpoint<Device | void, UserConfiguration>(
  '/patientApi/userCenter/getUserConfiguration',
)

export function thisDevice(): Device {
  const { token, mid, isIos } = globalData
  return { token, deviceId: mid, clientType: isIos ? 7 : 6 }
}

/** What the clinic set for this patient: `fetchUserConfig(thisDevice())` where it depends on the phone. */
export const fetchUserConfig = (device?: Device) => http.get(getUserConfiguration, device)

/** Keeps the triage's settings for the pages that offer it, also beyond this run. */
export function keepGuidance(guidance?: Guidance): void {
  globalData.guidance = guidance
  storage.set('globalData', { guidance })
}
