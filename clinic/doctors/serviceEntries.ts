/*
 * Lists what can be bought from a doctor: three kinds of consultation in a fixed order, then
 * registration at a hospital. Entries that aren't available stay in the list, disabled and with a
 * text that says why; only a doctor who offers no services at all gets an empty list.
 */
import type { ConsultType } from '@/server/types/consult'
import type { DoctorServiceEntry } from '@/server/types/doctorProfile'
import type { State } from '../clinic.ts'
import { pictureOf } from '../pictures/addresses.ts'
import { canRegister, registrationSite } from './cards.ts'
import { offersServices, priceOf, type Doctor } from './doctor.ts'

const consultations: Record<ConsultType, [name: string, text: string, unit: string, button: string]> = {
  charge: ['图文问诊', '图文沟通，48小时内不限次数', '次', '去问诊'],
  chargePhone: ['电话问诊', '与医生一对一通话，说得更清楚', '10分钟', '去预约'],
  video: ['视频问诊', '面对面望诊，如同在诊室', '15分钟', '去预约'],
}

function consultationOf(doctor: Doctor, serviceType: ConsultType): DoctorServiceEntry {
  const [serviceName, serviceDescText, virtualText, buttonText] = consultations[serviceType]
  const price = priceOf(doctor, serviceType)
  // Compared with undefined because 0 is a valid price: a free doctor is open, shows "0" and gets
  // the text for free consultations. Without a price, a reason in closed turns the button to "暂停"
  // and is shown itself.
  const open = price !== undefined
  const reason = doctor.closed?.[serviceType]
  return {
    serviceType,
    serviceName,
    serviceDescText,
    logo: pictureOf('sign', serviceName),
    labelText: open && serviceType === 'charge' ? '开药方便' : '',
    buttonText: open ? buttonText : reason ? '暂停' : '未开通',
    open,
    disabled: !open,
    servicePrice: String(price ?? ''),
    virtualText,
    reserveOrderText: price === 0 ? '免费义诊' : '',
    appendOccupiedText: reason ?? '暂未开通',
  }
}

function registrationOf(state: State, doctor: Doctor): DoctorServiceEntry {
  // If registration isn't possible, a doctor with hours counts as booked up, one without as not
  // taking part.
  const open = canRegister(state, doctor)
  return {
    serviceType: 'appointment',
    serviceName: '预约挂号',
    serviceDescText: '线下门诊，提前锁定号源',
    logo: pictureOf('sign', '预约挂号'),
    buttonText: open ? '去挂号' : '未开通',
    open,
    disabled: !open,
    servicePrice: '',
    appointmentStatusText: '近期有号',
    appendOccupiedText: doctor.hours.length ? '近期约满' : '暂未开通',
    externalJumpUrl: registrationSite(state, doctor),
  }
}

/** What a patient can buy from the doctor. */
export function serviceEntriesOf(state: State, doctor: Doctor): DoctorServiceEntry[] {
  if (!offersServices(doctor)) return []
  const kinds = ['charge', 'chargePhone', 'video'] as const
  return [...kinds.map(kind => consultationOf(doctor, kind)), registrationOf(state, doctor)]
}
