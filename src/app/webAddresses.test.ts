/*
 * Checks which web addresses the app may show, and how an address that fell apart in a page's
 * query is joined again. Accepted addresses come back as the browser normalises them, refused ones
 * as `undefined`.
 */
import { describe, expect, it, vi } from 'vitest'
import { parseAddress } from '@/runtime/address'
import { allowedWebAddress, joinWebAddress } from './webAddresses'

// The set of hosts is built once, when the module loads, so the settings must be mocked before
// that and can't vary between tests.
vi.mock('./settings', () => ({
  settings: {
    server: 'http://localhost:5173',
    staticHost: 'https://static.clinic.cn',
    secondStaticHost: 'https://static.clinic.com',
    customerChat: 'https://chat.clinic.cn',
    webPageHosts: ['partner.cn'],
  },
}))

describe('web pages inside the app', () => {
  it.each([
    'https://static.clinic.cn/agreement.html?a=1&b=2#top',
    'https://www.partner.cn/',
    'https://PARTNER.cn:443/article',
    'http://localhost:5173/help.html',
  ])('show %s', address => {
    expect(allowedWebAddress(address)).toBe(new URL(address).href)
  })

  // A browser reads backslashes as slashes and takes what precedes "@" for a user name, so several
  // of these lead to evil.host though they name the partner. Port 8443 stays part of the host and
  // matches nothing.
  it.each([
    'http://static.clinic.cn/agreement.html',
    'http://localhost:8080/',
    'https://partner.cn.evil.host/',
    'https://partner.cn@evil.host/',
    'https://partner.cn%23@evil.host/',
    'https://partner.cn:8443/',
    'https://evil.host/?https://partner.cn/',
    'https:\\\\evil.host\\@partner.cn',
    'javascript:alert(1)//https://partner.cn/',
    'data:text/html,https://partner.cn/',
    '/agreement.html',
    '',
  ])('refuse %s', address => {
    expect(allowedWebAddress(address)).toBeUndefined()
  })

  it('have an address with its own query, encoded or not', () => {
    const address = 'https://partner.cn/p?name=%E5%BC%A0&b=1%262'
    for (const webView of [address, encodeURIComponent(address)]) {
      const { query } = parseAddress(`/pages/common/webView?webView=${webView}`)
      expect(allowedWebAddress(joinWebAddress(query))).toBe(address)
    }
    expect(joinWebAddress({ webView: 'https://partner.cn/p', type: 'article' })).toBe(
      'https://partner.cn/p?type=article',
    )
  })
})
