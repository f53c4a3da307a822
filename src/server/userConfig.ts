import { globalData } from '@/app/globalData'
import { endpoint } from './endpoint'
import { http } from './http'
import type { UserConfiguration } from './types/application'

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
