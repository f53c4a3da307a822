import { ref } from 'vue'
import { globalData } from '@/app/globalData'
import { oauth, oauthLogout } from '@/runtime/accounts'
import { channel } from '@/runtime/device'
import { hideToast, showLoading } from '@/runtime/feedback'
import type { LoginService } from '@/runtime/phone/contract'
import { storage } from '@/runtime/storage'
import { useSubmit } from '@/runtime/use/useSubmit'
import { requestWechatAuthApi } from '@/server/login'
import { NotificationManager } from '@/server/push'
import { acceptedVersion, keepAgreement } from '@/store/consent'

declare module '@/runtime/storage' {
  interface StorageKeys {
    /** the account with which the patient logged in: a logout ends that of Apple too */
    userType: LoginService
  }
}

/** Until the login: whoever closes its sheet and opens it again needn't agree again. */
export const hasAgreed = ref(false)

/** Logs the patient in with their account at WeChat or Apple. Whoever changes their mind can choose again. */
export function useSignIn(onTicket: (ticket: string) => void) {
  return useSubmit(async (service: LoginService) => {
    const account = await authorize(service).catch((failure: unknown) => console.debug(failure))
    if (!account) return
    const { token, mid, authoried = false, isIos } = globalData
    const params = {
      code: account.code,
      idToken: account.identityToken,
      token: token || (false as const),
      deviceId: mid,
      notifyAuthorized: authoried,
      appStore: isIos ? 'market_apple' : channel().trim() || 'market_qinghe',
    }
    const terms = acceptedVersion()
    // What an earlier attempt failed for would stand beside the mask.
    hideToast()
    // The login ends the mask, whatever its outcome.
    showLoading({ title: '正在登录..', mask: true })
    const entered = () => {
      hasAgreed.value = false
      // They have ticked them just now: the next start needn't ask.
      if (terms) keepAgreement(terms)
      storage.set('userType', service)
      NotificationManager.uploadPushToken(params)
    }
    requestWechatAuthApi(params, { entered, goOn: onTicket })
  })
}

async function authorize(service: LoginService) {
  // Otherwise Apple gives the former patient's account without a question.
  if (service === 'apple') await oauthLogout(service)
  return oauth(service)
}
