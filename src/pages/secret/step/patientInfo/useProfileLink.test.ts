/*
 * Checks both ways through useProfileLink: a refused authorization goes on directly, a granted one
 * hands the way on to the login.
 */
import { expect, it, vi } from 'vitest'
import type * as Accounts from '@/runtime/accounts'
import { useProfileLink } from './useProfileLink'

/**
 * Mock factories are lifted above the imports, so the functions they use must be hoisted too.
 */
const accounts = vi.hoisted(() => ({ authorize: vi.fn(), wxLogin: vi.fn(), wxUserInfo: vi.fn() }))
const requestWechatAuthApi = vi.hoisted(() => vi.fn())
vi.mock('@/runtime/accounts', async load => ({ ...(await load<typeof Accounts>()), ...accounts }))
vi.mock('@/server/login', () => ({ requestWechatAuthApi }))

it('links the WeChat profile before it goes on, and goes on without one when the patient refuses', async () => {
  accounts.wxLogin.mockResolvedValue({ code: 'c' })
  accounts.wxUserInfo.mockResolvedValue({ iv: 'i', encryptedData: 'e', nickName: '林' })
  accounts.authorize.mockRejectedValueOnce({ errMsg: 'authorize:fail auth deny' })
  const goOn = vi.fn()
  const { submit } = useProfileLink(goOn)
  await submit()
  expect(goOn).toHaveBeenCalledTimes(1)

  accounts.authorize.mockResolvedValue({})
  await submit()
  // Still one call, from the first attempt: the mocked login receives goOn but doesn't run it,
  // which shows that the hook itself doesn't go on early.
  expect(goOn).toHaveBeenCalledTimes(1)
  expect(requestWechatAuthApi).toHaveBeenCalledWith({ code: 'c', iv: 'i', encryptedData: 'e' }, { goOn })
})
