import { expect, it } from 'vitest'
import { fileReply } from './fileReply.ts'

it.each([
  ['', 200, '0123456789', null],
  ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
  ['bytes=7-', 206, '789', 'bytes 7-9/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=-3', 206, '789', 'bytes 7-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
])('answers the range "%s" with %i "%s"', async (range, status, text, contentRange) => {
  const reply = fileReply(new Blob(['0123456789'], { type: 'video/webm' }), range)
  expect(reply.status).toBe(status)
  expect(await reply.text()).toBe(text)
  expect(reply.headers.get('content-range')).toBe(contentRange)
})
