/*
 * Checks what consultation events carry and that a failed request stops them quietly. `http.get`
 * is stubbed for each case, and the mocked `sensorTrack` records what would be sent.
 */
import { expect, it, vi } from 'vitest'
import { http } from '@/server/http'
import { trackServiceTap, trackPayment } from './consultEvents'
import { sensorTrack } from './sensor'

vi.mock('./sensor')

/**
 * Answers both requests, the relation and the service types, so it holds the fields of each.
 */
const doctor = {
  scanQrcodeRelation: '是',
  consultRelation: '否',
  serviceTypeList: ['图文问诊'],
  online: true,
}

// Only NaN turns into an empty price, so '0' must arrive as the number 0.
it.each([
  { price: undefined, sent: '' },
  { price: 'abc', sent: '' },
  { price: '0', sent: 0 },
  { price: 29.9, sent: 29.9 },
])('tells a price of $price as "$sent"', async ({ price, sent }) => {
  vi.spyOn(http, 'get').mockResolvedValue(doctor)
  await trackServiceTap(12, { type: 'charge', price })
  expect(sensorTrack).toHaveBeenLastCalledWith(
    'click_consult',
    expect.objectContaining({
      doctor_id: 12,
      price: sent,
      click_consult_type: '图文问诊',
      doctor_patient_relationship: '是',
      consult_type_list: ['图文问诊'],
    }),
  )
})

it('leaves the patient alone when the clinic knows nothing about the doctor', async () => {
  vi.spyOn(http, 'get').mockRejectedValue(new Error())
  // Would throw here if the rejection weren't caught inside `trackPayment`.
  await trackPayment('to_pay_consult', { doctor_id: 12 })
  expect(sensorTrack).not.toHaveBeenCalledWith('to_pay_consult', expect.anything())
})
