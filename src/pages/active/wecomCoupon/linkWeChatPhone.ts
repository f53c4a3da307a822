/*
 * Fetches a phone number code from WeChat and sends it to the clinic for the account, yielding
 * true only once the clinic has taken it. Without WeChat or a code nothing is sent.
 */
import { hasWeChat } from '@/app/miniProgram'
import { wxPhoneNumberCode } from '@/runtime/accounts'
import { hideToast, showModal, showToast } from '@/runtime/feedback'
import type { Page } from '@/runtime/pages'
import { weComCouponsApi } from '@/server/endpoints/weComCoupons'
import { http } from '@/server/http'
import { refusal, showRefusal } from '@/server/reply'

/**
 * Gives the account the phone number that the patient has at WeChat, if they agree. Says whether it has one now.
 */
export async function linkWeChatPhone(page: Page): Promise<boolean> {
  if (!hasWeChat()) {
    showToast({ title: '请先下载并登录微信' })
    return false
  }
  const code = await wxPhoneNumberCode()
  if (!code) return false

  async function link(reconfirm: true | ''): Promise<boolean> {
    try {
      await http.form(weComCouponsApi.updateWxPhone, { code, reconfirm })
      return true
    } catch (error) {
      const { name, message = '' } = refusal(error, weComCouponsApi.updateWxPhone)
      // Only a number in use is worth a question, and only once: the second round sends reconfirm
      // as true, so the same refusal then yields false instead of asking again.
      if (name !== 'IN_USE' || reconfirm) {
        showRefusal(error)
        return false
      }
      hideToast()
      const { confirm } = await showModal(page, { content: message })
      return confirm && link(true)
    }
  }
  return link('')
}
