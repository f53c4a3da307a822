/*
 * Checks how readLink turns a link's query into a channel, a page title and the promise of a
 * consultation, and that it leaves the same channel in globalData.
 */
import { expect, it } from 'vitest'
import { globalData } from '@/app/globalData'
import { readLink } from './festivalLink'

it.each([
  // The festival's page and that of a finished purchase are promised a free consultation in different words.
  [{ freeConsultation: '1' }, '1', { sendFreeConsult: true, channel: '' }],
  [{ freeConsultation: 'true' }, '1', { sendFreeConsult: false }],
  [{ freeConsultation: 'true' }, 'true', { sendFreeConsult: true }],
  [
    { sourceType: '4', act: 'Other' },
    '1',
    { channel: '膏方分享微信卡片', sensorPageTitle: '消息卡片', act: 'Other' },
  ],
  [{ sourceType: '23' }, '1', { channel: 'unknown', sensorPageTitle: '', act: 'PasteReserve202409' }],
] as const)('reads the link %j', (query, free, link) => {
  const channel = 'sourceType' in query ? 'unknown' : ''
  expect(readLink(query, free, channel)).toMatchObject(link)
  // The left side is read before readLink runs again, so it is what the call above left.
  expect(globalData.biz_source_terminal).toBe(readLink(query, free, channel).channel)
})
