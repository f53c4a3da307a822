/*
 * Mounts the login sheet with the accounts, the server and parts of the phone mocked, and checks
 * which accounts it offers and how a login with Apple runs to its end. place has to set up the
 * phone before it mounts the sheet, and the tests then work on the buttons in the document. The
 * app and its visibility are shared by the tests, so they are reset after each one.
 */
import { createPinia } from 'pinia'
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref, type App } from 'vue'
import { globalData } from '@/app/globalData'
import { oauth } from '@/runtime/accounts'
import { installed, systemInfo } from '@/runtime/device'
import { feedback, hideToast } from '@/runtime/feedback'
import { storage } from '@/runtime/storage'
import { requestWechatAuthApi } from '@/server/login'
import LoginPopover from './LoginPopover.vue'

vi.mock('@/runtime/accounts', () => ({ oauth: vi.fn(), oauthLogout: vi.fn() }))
// Everything but installed stays real, because place builds on the real systemInfo.
vi.mock('@/runtime/device', async load => ({ ...(await load<object>()), installed: vi.fn() }))
vi.mock('@/server/login')
vi.mock('@/server/push', () => ({ NotificationManager: { uploadPushToken: vi.fn() } }))

let app: App
const visible = ref(true)
const authorized = vi.fn()

async function place(osVersion: string, hasWeChat = true) {
  // An empty version stands for Android, any other for an iPhone.
  globalData.isIos = osVersion !== ''
  globalData.systemInfo = { ...systemInfo(), osVersion }
  vi.mocked(installed).mockReturnValue(hasWeChat)
  app = createApp(() =>
    h(LoginPopover, {
      visible: visible.value,
      'onUpdate:visible': (now: boolean) => (visible.value = now),
      onAuthorized: authorized,
    }),
  ).use(createPinia())
  app.mount(document.body.appendChild(document.createElement('div')))
  await nextTick()
}

/**
 * In document order, so index 1 is Apple's button when both accounts are offered.
 */
const ways = () => [...document.querySelectorAll<HTMLElement>('button[class*=way]')]

afterEach(() => {
  app.unmount()
  document.body.innerHTML = ''
  // The login with Apple leaves this false, and the ref outlives the app.
  visible.value = true
  hideToast()
})

// In the last row iOS 9.3.5 gets no button for Apple, so WeChat is offered although it isn't
// installed.
it.each([
  { phone: 'Android', osVersion: '', hasWeChat: false, offers: ['微信账号登录'] },
  { phone: 'an iPhone', osVersion: '17.5', hasWeChat: true, offers: ['微信账号登录', '苹果账号登录'] },
  { phone: 'an iPhone without WeChat', osVersion: '17.5', hasWeChat: false, offers: ['苹果账号登录'] },
  { phone: 'an old iPhone', osVersion: '9.3.5', hasWeChat: false, offers: ['微信账号登录'] },
])('offers $offers on $phone', async ({ osVersion, hasWeChat, offers }) => {
  await place(osVersion, hasWeChat)
  expect(ways().map(way => way.textContent.trim())).toEqual(offers)
})

it('logs in with Apple once the patient has agreed, and closes', async () => {
  vi.mocked(oauth).mockResolvedValue({ code: 'c', identityToken: 'i', errMsg: 'login:ok' })
  // Plays a login that succeeds. entered comes first, the callback in which useSignIn stores
  // userType, then goOn hands over the ticket.
  vi.mocked(requestWechatAuthApi).mockImplementation((_, following) => {
    following?.entered?.()
    following?.goOn?.('T1')
  })
  await place('17.5')
  const apple = ways()[1]
  apple.click()
  expect(feedback.toast?.title).toBe('请先勾选用户协议及隐私政策')

  document.querySelector('input')?.click()
  apple.click()
  // The login runs through promises, so the test waits for the ticket before it looks at the rest.
  await vi.waitFor(() => expect(authorized).toHaveBeenCalledExactlyOnceWith('T1'))
  const proof = { code: 'c', idToken: 'i', appStore: 'market_apple' }
  // Exactly one call also shows that the tap before agreeing sent nothing.
  expect(requestWechatAuthApi).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining(proof),
    expect.anything(),
  )
  expect(storage.get('userType')).toBe('apple')
  expect(visible.value).toBe(false)
})
