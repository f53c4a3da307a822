/*
 * Checks where orderPage leads for each state of a consultation, first by the status alone, then
 * for the older form, where the mocked answer of the clinic decides.
 */
import { expect, it, vi } from 'vitest'
import { http } from '@/server/http'
import type { ConsultingVideo } from '@/server/types/consultingVideo'
import { orderPage } from './orderPage'

/**
 * needProfile is off unless asked for, and matters only together with useOldVersion.
 */
const order = (status: ConsultingVideo['patientInquiryStatusVO'], needProfile = false): ConsultingVideo => ({
  orderId: 'o1',
  doctorId: 'd1',
  patientId: 'p1',
  needProfile,
  patientInquiryStatusVO: status,
  videoStatusText: '',
  videoTimeText: '',
  btnText: '',
  doctorName: '',
  doctorTitle: '',
  patientName: '',
  mobile: '',
})
/**
 * Spies on the same http.get each time, so the latest answer replaces the one before.
 */
const refuses = (code: number) => vi.spyOn(http, 'get').mockRejectedValue({ data: { code, data: null } })

// No row needs a mocked request: even the one with useOldVersion gets its status page before
// anything is asked, since needProfile is false.
it.each([
  ['the form', { needFillInquiry: true, patientProfileFinished: true }, '/pages/consult/patientInfo'],
  ['nothing', { needFillInquiry: true, fillInquiryFinished: true }, '/pages/videoChat/order/status'],
  ['nothing', { patientProfileFinished: true }, '/pages/videoChat/order/status'],
  ['who the patient is', {}, '/pages/consult/completePatientInfo'],
  ['nothing', { useOldVersion: true }, '/pages/videoChat/order/status'],
])('leads on where %s is missing', async (_, status, route) => {
  const page = await orderPage(order(status))
  expect(page).toMatch(new RegExp(`^${route}\\?.*doctorId=d1`))
  expect(page).toContain('orderId=o1')
})

it('lets the clinic name what the older form lacks', async () => {
  const older = order({ useOldVersion: true }, true)
  refuses(140011)
  await expect(orderPage(older)).resolves.toBe(
    '/pages/secret/step/tonguePic?isVideoOrder=true&doctorId=d1&patientId=p1&orderId=o1&msgId=',
  )
  // A code that names no step must come through as an error, not end on the status page.
  refuses(140099)
  await expect(orderPage(older)).rejects.toMatchObject({ data: { code: 140099 } })
  vi.spyOn(http, 'get').mockResolvedValue(null)
  await expect(orderPage(older)).resolves.toContain('/pages/videoChat/order/status?')
})
