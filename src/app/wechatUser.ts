import { authSettings, wxUserInfo } from '@/runtime/accounts'
import type { Profile } from '@/runtime/phone/contract'

/** Name and picture of the patient at WeChat, if they have allowed it before. Nobody is asked. */
export async function getUserInfo(): Promise<Partial<Profile>> {
  const { authSetting } = await authSettings()
  return authSetting['scope.userInfo'] ? wxUserInfo() : {}
}
