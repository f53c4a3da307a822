/*
 * Checks the three functions that choose the next page: after a reservation, after a payment and
 * for a consultation under way. The whole address is compared, so the order of the query
 * parameters counts as well as the page.
 */
import { expect, it } from 'vitest'
import { pageAfterPayment, pageOfReservation, pageUnderWay } from './nextPage'

const order = { patientId: 'p1', orderId: 'o1', doctorId: 'd1' }

// With useOldVersion the service and consultMode decide alone; otherwise needSendInquiry is asked
// before patientProfileFinished, as the fourth row shows with both set.
it.each([
  ['video', { useOldVersion: true }, 'videoChat/order/status'],
  ['charge', { useOldVersion: true }, 'secret/step/patientInfo'],
  ['chargePhone', { useOldVersion: true, consultMode: 2 }, 'inquiry/chat'],
  ['video', { needSendInquiry: true, patientProfileFinished: true }, 'consult/patientInfo'],
  ['video', { patientProfileFinished: true }, 'videoChat/order/status'],
  ['meet', { patientProfileFinished: true }, 'inquiry/chat'],
  ['charge', {}, 'consult/completePatientInfo'],
])('leads from a reservation: %s %o to %s', (orderType, result, page) => {
  // The two doctor ids differ on purpose: the address must carry d1 from the result, not the one
  // in the request.
  const address = pageOfReservation(
    { doctorId: 'asked', patientId: 'p1', orderType },
    { doctorId: 'd1', orderId: 'o1', ...result },
  )
  const isVideo = orderType === 'video'
  expect(address).toBe(
    `/pages/${page}?doctorId=d1&patientId=p1&orderId=o1&type=${orderType}&isVideoOrder=${isVideo}`,
  )
})

// An undefined answer stands for a payment without the clinic's reply, where only video goes to
// the older intake.
it.each([
  ['charge', undefined, 'inquiry/chat', ''],
  ['video', undefined, 'secret/step/patientInfo', '&fromPage=isVideoOrder'],
  ['video', { needSendInquiry: true, patientProfileFinished: true }, 'consult/patientInfo', ''],
  ['video', { patientProfileFinished: true }, 'videoChat/order/status', ''],
  ['chargePhone', { patientProfileFinished: true }, 'inquiry/chat', ''],
  ['chargePhone', {}, 'consult/completePatientInfo', '&type=chargePhone'],
] as const)('leads from a payment: %s %o to %s', (type, answer, page, more) => {
  expect(pageAfterPayment(order, type, answer)).toBe(
    `/pages/${page}?patientId=p1&orderId=o1&doctorId=d1${more}`,
  )
})

it.each([
  ['CHAT_PAGE', '/pages/inquiry/chat?patientId=p1&orderId=o1&doctorId=d1'],
  ['VIDEO_DETAIL_PAGE', '/pages/videoChat/order/status?patientId=p1&orderId=o1&doctorId=d1'],
  ['INQUIRY_PAGE', '/pages/consult/patientInfo?patientId=p1&orderId=o1&doctorId=d1&snapshotId=s1'],
  ['PROFILE_PAGE', '/pages/consult/completePatientInfo?patientId=p1&orderId=o1&doctorId=d1&type=charge'],
  ['TOMORROWS_PAGE', undefined],
])('goes on with a consultation under way: %s', (jumpPage, address) => {
  // Every row gets a snapshotId, yet only INQUIRY_PAGE passes it on. An unknown jumpPage matches
  // no case and gives undefined.
  const jump = { jumpPage, pageParam: { orderId: 'o1', snapshotId: 's1' } }
  expect(pageUnderWay(jump, order, 'charge')).toBe(address)
})
