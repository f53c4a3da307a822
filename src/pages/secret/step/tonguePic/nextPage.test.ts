/*
 * Checks which page follows the pictures for a text, a quick and a video consultation.
 */
import { expect, it } from 'vitest'
import { pageAfter, type PictureQuery } from './nextPage'

const online: PictureQuery = { msgId: 'm1', patientId: 'p1', doctorId: 'd1', isVideoOrder: false }
const quick = { ...online, source: 'quickOrder', topicId: 't1' }
const video = { ...online, isVideoOrder: true, orderId: 'o1' }

// TO_QUESTIONS leads to three different pages: the sheet online, the quick chat for a quick order,
// the order's status for video. TO_LOGIN gives no page.
it.each<[Parameters<typeof pageAfter>[0], PictureQuery, string | undefined]>([
  ['TO_CHAT', online, '/pages/inquiry/chat?patientId=p1&doctorId=d1&msgId=m1'],
  ['TO_QUESTIONS', online, '/pages/secret/step/sheet?patientId=p1&doctorId=d1&msgId=m1'],
  ['TO_PATIENT', online, '/pages/secret/step/patientInfo?patientId=p1&doctorId=d1&msgId=m1'],
  ['TO_LOGIN', online, undefined],
  [
    'TO_QUESTIONS',
    quick,
    '/pages/inquiry/quickOrder/quickOrderChat?patientId=p1&doctorId=d1&orderId=o2&topicId=t1',
  ],
  ['TO_QUESTIONS', video, '/pages/videoChat/order/status?patientId=p1&doctorId=d1&orderId=o2'],
])('after %s of %o comes %s', (next, query, address) => {
  // The order passed here is o2, and it wins over the o1 in the video query.
  expect(pageAfter(next, query, 'o2')).toBe(address)
})
