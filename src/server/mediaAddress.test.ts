/*
 * Checks which stored addresses are given the ticket and which come back untouched or empty, using
 * made-up hosts and a fixed ticket.
 */
import { expect, it, vi } from 'vitest'
import { mediaAddress } from './mediaAddress'

vi.mock('@/app/ticket', () => ({ getTicket: () => 'secret' }))
vi.mock('@/app/settings', () => ({
  settings: {
    server: 'https://clinic.cn',
    staticHost: 'https://static.clinic.cn',
    secondStaticHost: 'https://static.clinic.com',
  },
}))

// Whole origins are compared: a longer host, a clinic name before the @ or plain http doesn't
// match. What can't be parsed yields an empty address.
it.each([
  ['/voice/1.mp3', 'https://clinic.cn/voice/1.mp3?ticket=secret&system=6'],
  ['https://static.clinic.cn/film.mp4', 'https://static.clinic.cn/film.mp4?ticket=secret&system=6'],
  ['https://clinic.cn.evil.host/1.mp3', 'https://clinic.cn.evil.host/1.mp3'],
  ['https://clinic.cn@evil.host/1.mp3', 'https://clinic.cn@evil.host/1.mp3'],
  ['http://clinic.cn/1.mp3', 'http://clinic.cn/1.mp3'],
  ['file:own/1.mp4', 'file:own/1.mp4'],
  ['https://', ''],
])('the ticket goes with %s to the clinic alone', (stored, address) => {
  expect(mediaAddress(stored)).toBe(address)
})
