/*
 * Checks the two texts that present a doctor's services. Both tables work by difference: a row
 * names just the fields it changes, these are spread over a complete base record, and so each row
 * shows what its change does to the text.
 */
import { expect, it } from 'vitest'
import type { DoctorServiceData, DoctorServiceEntry } from '@/server/types/doctorProfile'
import { priceText, recommendation } from './serviceTexts'

/**
 * A charge takes its status from reserveOrderText, which is left out here. The other status texts
 * are ignored for this type, so the price shows.
 */
const consultation: DoctorServiceEntry = {
  serviceType: 'charge',
  serviceName: '图文问诊',
  serviceDescText: '',
  logo: '',
  buttonText: '去问诊',
  open: true,
  disabled: false,
  servicePrice: '80',
  virtualText: '次',
  appointmentStatusText: '近期有号',
  questionStatusText: '剩余2次',
  appendOccupiedText: '今日已约满',
}

it.each<[Partial<DoctorServiceEntry>, string]>([
  [{}, '¥80/次'],
  [{ virtualText: '' }, '¥80'],
  [{ servicePrice: '' }, ''],
  [{ serviceType: 'video', reserveOrderText: '今天可约' }, '今天可约'],
  [{ serviceType: 'appointment', reserveOrderText: '今天可约' }, '近期有号'],
  [{ serviceType: 'followUp' }, '剩余2次'],
  [{ reserveOrderText: '今天可约', open: false }, '今日已约满'],
])('tells what matters about a service: %j %s', (difference, text) => {
  expect(priceText({ ...consultation, ...difference })).toBe(text)
})

// 50 patients are still too few, 51 are enough. The limit for praise applies to the rounded
// figure: 96.95% becomes 97% and is told, 96.94% stays below.
it.each<[Partial<DoctorServiceData>, string]>([
  [{ serviceSum: 50 }, ''],
  [{ serviceSum: 51 }, '医生累计接诊患者51人次，满意度97%'],
  [{ serviceSum: 12_345, satisfactionLevel: '96.94%' }, '医生累计接诊患者1.2万人次'],
  [{ serviceSum: 51, satisfactionLevel: '暂无' }, '医生累计接诊患者51人次'],
  [{ serviceSum: 51, hideServiceCount: true }, ''],
])('recommends a doctor by good figures only: %j %s', (difference, text) => {
  const info = { entryServices: [], showService: true, satisfactionLevel: '96.95%' }
  expect(recommendation({ ...info, ...difference })).toBe(text)
})
