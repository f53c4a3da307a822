/*
 * Builds a stack of pages, leaves the form for the chat and compares the routes that remain.
 */
import { expect, it } from 'vitest'
import { definePages, getCurrentPages, navigateTo, reLaunch } from '@/runtime/pages'
import { leaveForm } from './leaveForm'

const [doctor, status, sheet, photos, confirm, chat] = [
  'pages/doctorDetail/newDoctorDetail',
  'pages/videoChat/order/status',
  'pages/consult/patientInfo',
  'pages/consult/photos',
  'pages/consult/confirmPage',
  'pages/inquiry/chat',
] as const
definePages(
  [doctor, status, sheet, photos, confirm, chat].map(path => ({ path })),
  async () => () => null,
)

// In the second case doctor, at index 1, is the nearest page below the top that isn't a form page:
// 4 - 1 - 1 = 2 pages go. The last two differ by doctorId: a chat with d1 is returned to despite
// its topicId, one with d2 stays below a new chat.
it.each([
  [
    [doctor, sheet, photos, confirm],
    [doctor, chat],
  ],
  [
    [sheet, doctor, sheet, confirm],
    [sheet, doctor, chat],
  ],
  [[status, sheet, confirm], [chat]],
  [[confirm], [chat]],
  [
    [doctor, `${chat}?doctorId=d1&topicId=t1`, sheet, confirm],
    [doctor, chat],
  ],
  [
    [`${chat}?doctorId=d2`, sheet, confirm],
    [chat, chat],
  ],
])('leads from %o to %o', async ([first, ...others], left) => {
  await reLaunch(first)
  for (const page of others) await navigateTo(page)
  await leaveForm(chat, { doctorId: 'd1' })
  expect(getCurrentPages().map(({ route }) => route)).toEqual(left)
})
