/*
 * Checks where the question page leads, both after answers and when there is nothing to ask, by
 * comparing whole addresses, including the order of their parameters.
 */
import { expect, it } from 'vitest'
import { pageAfter, pageInstead, type SheetQuery } from './nextPage'

const online: SheetQuery = { patientId: 'p1', doctorId: 'd1', msgId: 'm1', from: 'chat' }
const quick: SheetQuery = { ...online, source: 'quickOrder', topicId: 't1', orderId: 'o1' }
const photos = '/pages/secret/step/tonguePic?patientId=p1&doctorId=d1&msgId=m1&source=online'
const quickChat = '/pages/inquiry/quickOrder/quickOrderChat?patientId=p1&doctorId=d1&orderId=o1&topicId=t1'

// The reply's order o9 appears only in the video address; the quick chat keeps o1 from its own
// query. Parameters without a value, such as isVideoOrder here, don't show up.
it.each<[Parameters<typeof pageAfter>[0], SheetQuery, string | undefined]>([
  ['TO_PICTURES', online, `${photos}&from=chat&orderMode=2`],
  ['TO_CHAT', online, '/pages/inquiry/chat?patientId=p1&doctorId=d1'],
  ['TO_CHAT', quick, quickChat],
  ['TO_VIDEO', online, '/pages/videoChat/order/status?patientId=p1&doctorId=d1&orderId=o9'],
  [undefined, online, undefined],
])('after answers with %s of %o comes %s', (next, query, address) => {
  expect(pageAfter(next, query, { orderMode: 2, orderId: 'o9' })).toBe(address)
})

// An unnamed step leads to the chat here, whereas pageAfter gives no page for it.
it.each<[Parameters<typeof pageInstead>[0], SheetQuery, string | undefined]>([
  ['TO_PATIENT', online, '/pages/secret/step/patientInfo?doctorId=d1&patientId=p1&msgId=m1&from=chat'],
  ['TO_PICTURES', { ...online, isVideoOrder: 'true' }, `${photos}&isVideoOrder=true`],
  [undefined, quick, quickChat],
])('instead of questions, %s of %o leads to %s', (next, query, address) => {
  expect(pageInstead(next, query)).toBe(address)
})
