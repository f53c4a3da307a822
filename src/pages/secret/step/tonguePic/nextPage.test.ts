import { expect, it } from 'vitest'
import { pageAfter, type PictureQuery } from './nextPage'

const online: PictureQuery = { msgId: 'm1', patientId: 'p1', doctorId: 'd1', isVideoOrder: false }
const quick = { ...online, source: 'quickOrder', topicId: 't1' }
const video = { ...online, isVideoOrder: true, orderId: 'o1' }

it.each<[number, PictureQuery, string | undefined]>([
  [140001, online, '/pages/inquiry/chat?patientId=p1&doctorId=d1&msgId=m1'],
  [140010, online, '/pages/secret/step/sheet?patientId=p1&doctorId=d1&msgId=m1'],
  [140009, online, '/pages/secret/step/patientInfo?patientId=p1&doctorId=d1&msgId=m1'],
  [-1, online, undefined],
  [140010, quick, '/pages/inquiry/quickOrder/quickOrderChat?patientId=p1&doctorId=d1&orderId=o2&topicId=t1'],
  [140010, video, '/pages/videoChat/order/status?patientId=p1&doctorId=d1&orderId=o2'],
])('after code %i of %o comes %s', (code, query, address) => {
  expect(pageAfter(code, query, 'o2')).toBe(address)
})
