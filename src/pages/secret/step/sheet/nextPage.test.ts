import { expect, it } from 'vitest'
import { pageAfter, pageInstead, type SheetQuery } from './nextPage'

const online: SheetQuery = { patientId: 'p1', doctorId: 'd1', msgId: 'm1', from: 'chat' }
const quick: SheetQuery = { ...online, source: 'quickOrder', topicId: 't1', orderId: 'o1' }
const photos = '/pages/secret/step/tonguePic?patientId=p1&doctorId=d1&msgId=m1&source=online'
const quickChat = '/pages/inquiry/quickOrder/quickOrderChat?patientId=p1&doctorId=d1&orderId=o1&topicId=t1'

it.each<[number, SheetQuery, string | undefined]>([
  [140011, online, `${photos}&from=chat&orderMode=2`],
  [140001, online, '/pages/inquiry/chat?patientId=p1&doctorId=d1'],
  [140001, quick, quickChat],
  [160002, online, '/pages/videoChat/order/status?patientId=p1&doctorId=d1&orderId=o9'],
  [40010, online, undefined],
])('after answers with code %i of %o comes %s', (code, query, address) => {
  expect(pageAfter(code, query, { orderMode: 2, orderId: 'o9' })).toBe(address)
})

it.each<[number, SheetQuery, string | undefined]>([
  [140009, online, '/pages/secret/step/patientInfo?doctorId=d1&patientId=p1&msgId=m1&from=chat'],
  [140011, { ...online, isVideoOrder: 'true' }, `${photos}&isVideoOrder=true`],
  [40002, quick, quickChat],
  [-1, online, undefined],
])('instead of questions, code %i of %o leads to %s', (code, query, address) => {
  expect(pageInstead(code, query)).toBe(address)
})
