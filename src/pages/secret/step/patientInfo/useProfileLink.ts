import { authorize, wxLogin, wxUserInfo } from '@/runtime/accounts'
import { showLoading } from '@/runtime/feedback'
import { useSubmit } from '@/runtime/use/useSubmit'
import { requestWechatAuthApi } from '@/server/login'

/** Links the patient's WeChat profile with the account, then goes on. Without a profile it goes on all the same. */
export function useProfileLink(goOn: () => void) {
  return useSubmit(async () => {
    const proof = await askForProfile().catch(() => undefined)
    if (!proof) return goOn()
    // The login ends the mask, whatever its outcome.
    showLoading({ title: '正在关联账号', mask: true })
    requestWechatAuthApi(proof, { goOn })
  })
}

async function askForProfile() {
  await authorize('scope.userInfo')
  const { code } = await wxLogin()
  const { iv, encryptedData } = await wxUserInfo()
  return code ? { code, iv, encryptedData } : undefined
}
