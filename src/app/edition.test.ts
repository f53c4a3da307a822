/*
 * Checks that setting a partner clinic's id changes headers, home page and channel together, and
 * that clearing it brings back the app's own.
 */
import { expect, it } from 'vitest'
import {
  clearCloudOrganId,
  getCloudOrganId,
  getHomePageUrl,
  setCloudOrganHeader,
  setCloudOrganId,
} from './edition'
import { globalData } from './globalData'

function headers(): Record<string, string> {
  const header = { ticket: 'T' }
  // Changes the object in place and copies its `ticket`, which must therefore be there beforehand.
  setCloudOrganHeader(header)
  return header
}

it('runs as the edition of a partner clinic until it is cleared', () => {
  setCloudOrganId('12')
  expect(headers()).toEqual({ ticket: 'T', 'cloud-organ-id': '12', 'cloud-ticket-12': 'T' })
  expect([getHomePageUrl(), globalData.platformChannel]).toEqual(['/pages/cloudOrgan/index', 23])

  clearCloudOrganId()
  expect(headers()).toEqual({ ticket: 'T' })
  expect([getHomePageUrl(), globalData.platformChannel]).toEqual(['/pages/index/index', 6])
})

it.each(['1: x', '1\r\nx', '诊所'])('takes no id that could change a header: %j', id => {
  setCloudOrganId(id)
  expect(getCloudOrganId()).toBe('')
})
